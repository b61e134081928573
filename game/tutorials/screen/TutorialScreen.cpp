#include "game/tutorials/screen/TutorialScreen.h"

#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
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

void TutorialScreen::Construct(TutorialPlayStateProxy& playState) {
  _playState = &playState;
  _suspensionChanged = playState.IsTutorialSuspended.Subscribe([this](bool isSuspended) {
    _isSuspended = isSuspended;
    if (_hasMessage && IsAlive()) UpdateMessage();
  });
}

void TutorialScreen::Created() {
  HideMessage();
  HideUiPointer();
  HideTutorialJoystick();
  _defaultPointerScale = _pointerRoot->LocalScale();
  _reversedPointerScaleByX = _defaultPointerScale * glm::vec3(-1, 1, 1);
}

void TutorialScreen::ShowMessage(const std::string& text) {
  _hasMessage = true;
  _messageLabel->SetText(text);
  UpdateMessage();
}

void TutorialScreen::HideMessage() {
  _hasMessage = false;
  UpdateMessage();
}

void TutorialScreen::UpdateMessage() {
  const bool isShown = _hasMessage && !_isSuspended;
  _messageRoot->SetActive(isShown);
  if (!isShown) return;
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
  SetTouchesLimited(true);
}

void TutorialScreen::HideUiPointer() {
  _pointerRoot->SetActive(false);
  _raycastFilter->ResetFilterArea();
  SetTouchesLimited(false);
}

void TutorialScreen::SetTouchesLimited(bool areLimited) {
  if (_playState) _playState->AreTouchesLimited = areLimited;
}

}  // namespace Tidewell
