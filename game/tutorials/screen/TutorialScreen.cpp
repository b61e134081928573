/*
 * Draws the tutorial's message, pointer and refusal notice, and limits clicks through the raycast
 * filter. Show and hide calls only record what is wanted in _hasMessage and _hasPointer;
 * UpdateMessage() and UpdatePointer() combine that with _isOverPopup, so both come back by
 * themselves when the last popup closes. A tap that the filter blocks comes back as an event and
 * leads to ShowRefusal().
 */
#include "game/tutorials/screen/TutorialScreen.h"

#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/session/INonBlockingPanel.h"
#include "game/tutorials/screen/RaycastFilter.h"

namespace Tidewell {

void TutorialScreen::DescribeFields(FieldList<TutorialScreen>& f) {
  f.Base<Panel>();
  FIELD(_messageRoot).Required();
  FIELD(_messageLabel).Required();
  FIELD(_raycastFilter).Required();
  FIELD(_pointerRoot).Required();
  FIELD(_tutorialJoystick).Required();
  FIELD(_refusal).Required().Tip("answers a tap that the click limitation blocks");
  FIELD(_isAbovePopups).Tip("hides the message and the pointer while a popup is open, which they would cover");
}

void TutorialScreen::Construct(PanelHelper& panelHelper, AudioService* audioService) {
  _audioService = audioService;
  if (!_isAbovePopups) return;
  // Asks anew whether any window is open instead of counting panels, so one closing while another
  // stays open changes nothing.
  const auto update = [this, &panelHelper](const auto&) { SetOverPopup(IsAnyWindowOpen(panelHelper)); };
  _panelsChanged += panelHelper.Panels().Added().Subscribe(update);
  _panelsChanged += panelHelper.Panels().Removed().Subscribe(update);
}

void TutorialScreen::SetOverPopup(bool isOverPopup) {
  // An unchanged answer must stop here, or each further panel would replay the message's
  // animation.
  if (!IsAlive() || std::exchange(_isOverPopup, isOverPopup) == isOverPopup) return;
  UpdateMessage();
  UpdatePointer();
}

void TutorialScreen::Created() {
  HideMessage();
  HideUiPointer();
  HideTutorialJoystick();
  // Read before any pointer is shown, because ShowUiPointer() overwrites the scale. Both variants
  // derive from this value, so repeated mirroring does not add up.
  _defaultPointerScale = _pointerRoot->LocalScale();
  _reversedPointerScaleByX = _defaultPointerScale * glm::vec3(-1, 1, 1);
  _refusal->SetActive(false);
  _tapBlocked = _raycastFilter->TapBlocked().Subscribe([this] { ShowRefusal(); });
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
  const bool isShown = _hasMessage && !_isOverPopup;
  _messageRoot->SetActive(isShown);
  if (!isShown) return;
  // Without movement a text that replaces another would go unnoticed.
  Tween::KillAll(*_messageRoot);
  Tween::Scale(*_messageRoot, 1.0f, 0.3f).From(glm::vec3(0.85f)).SetEase(Ease::OutBack);
}

void TutorialScreen::ShowRefusal() {
  constexpr float DistanceToMiddle = 200, ShownSeconds = 1.6f;
  if (_audioService) _audioService->PlaySound(FeedbackSounds::Locked);
  const bool isHandBelow = _pointerRoot->LocalPosition().y < 0;  // it would cover the text
  // With the hand at y = -350 the notice goes to +200; with the hand at 0 or above it goes to
  // -200.
  _refusal->SetLocalPosition({0, isHandBelow ? DistanceToMiddle : -DistanceToMiddle, 0});
  _refusal->SetActive(true);
  // Without this, the sequence of an earlier tap would hide the notice too soon. Each tap starts
  // the full 0.25 + 1.6 seconds again.
  _hidingRefusal.Kill();
  _hidingRefusal = Sequence(*_refusal);
  _hidingRefusal.Append(Tween::Scale(*_refusal, 1.0f, 0.25f).From(glm::vec3(0.7f)).SetEase(Ease::OutBack))
      .AppendInterval(ShownSeconds)
      .AppendCallback([this] { _refusal->SetActive(false); });
}

// Leaves the raycast filter as it is, so a click limitation set earlier stays until
// HideUiPointer().
void TutorialScreen::ShowUiPointer(glm::vec3 position, bool isReversedByX) {
  _hasPointer = true;
  UpdatePointer();
  _pointerRoot->SetLocalScale(isReversedByX ? _reversedPointerScaleByX : _defaultPointerScale);
  _pointerRoot->SetPosition(position);
}

void TutorialScreen::ShowUiPointerWithClickLimitations(glm::vec3 position, const ClickArea& area, bool isReversedByX) {
  ShowUiPointer(position, isReversedByX);
  _raycastFilter->UpdateFilterArea(area, RaycastFilter::FilterMode::BlockRaycastsOutsideMask);
}

void TutorialScreen::HideUiPointer() {
  _hasPointer = false;
  UpdatePointer();
  _refusal->SetActive(false);
  _raycastFilter->ResetFilterArea();
}

}  // namespace Tidewell
