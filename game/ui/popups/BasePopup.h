#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Engine {
class Button;
class CanvasGroup;
class Label;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

// A popup placed in a scene and controlled by its caller. The close buttons only invoke `onClose`; they don't hide it.
class BasePopup : public Component {
 public:
  DECLARE_FIELDS(BasePopup);
  void Show(std::function<void()> onClose);
  void Hide();
  void SetTitle(std::string title);

 private:
  // Slides and fades the body. `from` and `to` are offsets below the default position, in body heights.
  Tween Slide(float from, float to, Ease ease, float alpha, Ease alphaEase, float duration);

  Link<Button> closeButton;
  Link<Button> backgroundCloseButton;
  Link<Label> title;
  Link<RectTransform> popupBody;
  Link<CanvasGroup> popupBodyCanvasGroup;
  glm::vec2 defaultPopupBodyAnchoredPos{0};
  float showDuration = 0.3f;
  Ease showEase = Ease::OutBack;
  float showPopupBodyMovement = 0.5f;
  float startingAlpha = 0;
  Ease showAlphaEase = Ease::OutQuad;
  float hideDuration = 0.2f;
  Ease hideEase = Ease::InQuad;
  float hidePopupBodyMovement = 0.5f;
  float endingAlpha = 0;
  Ease hideAlphaEase = Ease::InQuad;
  std::function<void()> onCloseCallback;
  Subscriptions _clicks;
  Tween _sliding, _fading;
};

}  // namespace Tidewell
