#include "game/tutorials/screen/TutorialScreen.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "game/tutorials/screen/RaycastFilter.h"

namespace Tidewell {

void TutorialScreen::DescribeFields(FieldList<TutorialScreen>& f) {
  f.Base<Panel>();
  FIELD(_messageRoot).Required();
  FIELD(_messageLabel).Required();
  FIELD(_raycastFilter).Required();
  FIELD(_pointerRoot).Required();
  FIELD(_tutorialJoystick).Required();
}

void TutorialScreen::Created() {
  HideMessage();
  HideUiPointer();
  HideTutorialJoystick();
  _defaultPointerScale = _pointerRoot->LocalScale();
  _reversedPointerScaleByX = _defaultPointerScale * glm::vec3(-1, 1, 1);
}

void TutorialScreen::ShowMessage(const std::string& text) {
  _messageRoot->SetActive(true);
  _messageLabel->SetText(text);
  // Without movement a text that replaces another would go unnoticed.
  Tween::KillAll(*_messageRoot);
  Tween::Scale(*_messageRoot, 1.0f, 0.3f).From(glm::vec3(0.85f)).SetEase(Ease::OutBack);
}

void TutorialScreen::ShowUiPointer(glm::vec3 position, bool isReversedByX) {
  _pointerRoot->SetActive(true);
  _pointerRoot->SetLocalScale(isReversedByX ? _reversedPointerScaleByX : _defaultPointerScale);
  _pointerRoot->SetPosition(position);
}

void TutorialScreen::ShowUiPointerWithClickLimitations(glm::vec3 position, const ClickArea& area, bool isReversedByX) {
  ShowUiPointer(position, isReversedByX);
  _raycastFilter->UpdateFilterArea(area, RaycastFilter::FilterMode::BlockRaycastsOutsideMask);
}

void TutorialScreen::HideUiPointer() {
  _pointerRoot->SetActive(false);
  _raycastFilter->ResetFilterArea();
}

}  // namespace Tidewell
