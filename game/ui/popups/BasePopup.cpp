#include "game/ui/popups/BasePopup.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"

namespace Tidewell {

void BasePopup::DescribeFields(FieldList<BasePopup>& f) {
  FIELD(closeButton).Required();
  FIELD(backgroundCloseButton).Required();
  FIELD(title).Required();
  FIELD(popupBody).Required();
  FIELD(popupBodyCanvasGroup).Required();
  FIELD(defaultPopupBodyAnchoredPos).Tip("position of the body while shown");
  FIELD(showDuration).Range(0, 60).Tip("seconds");
  FIELD(showEase);
  FIELD(showPopupBodyMovement).Tip("start offset downwards, in body heights");
  FIELD(startingAlpha).Range(0, 1);
  FIELD(showAlphaEase);
  FIELD(hideDuration).Range(0, 60).Tip("seconds");
  FIELD(hideEase);
  FIELD(hidePopupBodyMovement).Tip("end offset downwards, in body heights");
  FIELD(endingAlpha).Range(0, 1);
  FIELD(hideAlphaEase);
}

void BasePopup::SetTitle(std::string text) { title->SetText(std::move(text)); }

void BasePopup::Show(std::function<void()> onClose) {
  onCloseCallback = std::move(onClose);
  Owner().SetActive(true);
  popupBodyCanvasGroup->SetAlpha(startingAlpha);
  Slide(showPopupBodyMovement, 0, showEase, 1, showAlphaEase, showDuration).OnComplete([this] {
    for (auto* button : {&closeButton, &backgroundCloseButton}) {
      _clicks += (*button)->Clicked().Subscribe([this] {
        if (onCloseCallback) onCloseCallback();
      });
    }
  });
}

void BasePopup::Hide() {
  _clicks.Clear();
  popupBodyCanvasGroup->SetAlpha(1);
  Slide(0, hidePopupBodyMovement, hideEase, endingAlpha, hideAlphaEase, hideDuration).OnComplete([this] {
    Owner().SetActive(false);
  });
}

Tween BasePopup::Slide(float from, float to, Ease ease, float alpha, Ease alphaEase, float duration) {
  _sliding.Kill();
  _fading.Kill();
  CanvasGroup& group = *popupBodyCanvasGroup;
  _fading = Tween::Value<float>(group, group.Alpha(), alpha, duration, [&group](float now) {
              group.SetAlpha(now);
            }).SetEase(alphaEase);
  RectTransform& body = *popupBody;
  const glm::vec2 below(0, -body.Height());
  _sliding = Tween::Value<glm::vec2>(body, defaultPopupBodyAnchoredPos + below * from,
                                     defaultPopupBodyAnchoredPos + below * to, duration,
                                     [&body](glm::vec2 place) { body.SetAnchoredPosition(place); })
                 .SetEase(ease);
  return _sliding;
}

}  // namespace Tidewell
