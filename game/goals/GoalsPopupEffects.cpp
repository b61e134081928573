/*
 * Plays the effects of GoalsPopup: one when a reward is taken, one when a level is finished. For a
 * taken reward, confetti bursts at the button while a placeholder row fills the freed space and
 * then shrinks away.
 */
#include "game/goals/GoalsPopupEffects.h"

#include "engine/motion/Tween.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/RectTransform.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/ui/animation/ConfettiBurst.h"

namespace Tidewell {

void GoalsPopupEffects::DescribeFields(FieldList<GoalsPopupEffects>& f) {
  FIELD(_list).Required().Tip("the scroll view of the rows");
  FIELD(_gapTemplate).Required().Tip("as high as a row");
  FIELD(_rewardConfetti).Required();
  FIELD(_finishConfetti).Required();
}

void GoalsPopupEffects::Construct(Container& container, AudioService& audioService) {
  _container = &container;
  _audioService = &audioService;
}

void GoalsPopupEffects::PlayRewardTaken(SceneObject& row, SceneObject& gapParent, glm::vec3 buttonPosition) {
  constexpr float OpenSeconds = 0.35f, ClosingSeconds = 0.3f;
  _rewardConfetti->Owner().SetPosition(buttonPosition);
  _rewardConfetti->Play();
  // Runs while the row still counts towards the height, so the fitter's minimum is the height
  // before the removal.
  if (auto* fitter = _list->Owner().Get<ContentFitter>()) fitter->SetSmallest(1, _list->Height());

  RectTransform* gap = _gapTemplate.Instantiate(*_container, &gapParent);
  if (!gap) return;
  // A row from another parent has no usable index here, so its gap goes first.
  gap->Owner().SetSiblingIndex(row.Parent() == &gapParent ? row.SiblingIndex() : 0);
  // Full height for 0.35 s, then down to zero over 0.3 s: the gap is gone after about 0.65 s.
  Tween::Value<float>(*gap, gap->SizeDelta().y, 0, ClosingSeconds, [gap](float height) { gap->SetHeight(height); })
      .SetDelay(OpenSeconds)
      .SetEase(Ease::InOutSine)
      .OnComplete([gap] { gap->Owner().Destroy(); });
}

void GoalsPopupEffects::PlayLevelFinished() {
  _audioService->PlaySound(FeedbackSounds::Celebration);
  _finishConfetti->Play();
}

}  // namespace Tidewell
