/*
 * Shows the thief, walks him to a currency pile and reports whether the player is near him.
 * ConfigureThief must come before MoveToStack, since it sets the pile to walk to, and
 * CompleteActivity puts him away again. The catching itself is timed by the caller, which reads
 * RxIsPlayerInteracting and feeds the remaining seconds to the bubble.
 */
#include "game/mall/activities/ThiefCharacter.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/SimpleMovementAnimationController.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/activities/BaseActivityStrategy.h"

namespace Tidewell {

// ---- ThiefBubble

void ThiefBubble::DescribeFields(FieldList<ThiefBubble>& f) {
  FIELD(_progressSlider).Required();
  FIELD(_imageIcon);
}

void ThiefBubble::InitializeAndShow(float targetValue) {
  _progressSlider->SetValue(0);
  _targetValue = targetValue;
}

// Turns time left into a filled share. With a target of 5 seconds, 5 left gives 0, 2 left gives
// 0.6 and 0 left gives 1. The target must not be zero, as it is the divisor.
void ThiefBubble::FillBubbleInTime(float remainingSeconds) {
  _progressSlider->SetValue((_targetValue - remainingSeconds) / _targetValue);
}

// ---- ThiefCharacter

void ThiefCharacter::DescribeFields(FieldList<ThiefCharacter>& f) {
  f.Base<BaseCharacter>();
  FIELD(_animationController).Required();
  FIELD(_characterMover).Required();
  FIELD(_trigger).Required();
  FIELD(_bubble).Required();
  FIELD(_stealingEffect).Required().Tip("shown once the thief stands at the pile");
}

IMovementAnimationController& ThiefCharacter::MovementAnimationController() const { return *_animationController; }

void ThiefCharacter::Initialize() {
  BaseCharacter::Initialize();
  Owner().SetActive(false);
  _playerInZone = _trigger->RxIsPlayerInZone().Subscribe([this](bool isInZone) { _rxPlayerInteracting = isInZone; });
}

void ThiefCharacter::ConfigureThief(glm::vec3 startPosition, CurrencyStack& targetStack) {
  // Placed while still hidden, so he does not appear for a moment where the last activity left
  // him.
  Owner().SetPosition(startPosition);
  _targetStack = targetStack;
  _stealingEffect->SetActive(false);
  Owner().SetActive(true);
  _trigger->Owner().SetActive(true);
  _audioService->PlaySound(ActivitySounds::ThiefSneaks);
}

Task<> ThiefCharacter::MoveToStack(CancellationToken token, float catchSeconds) {
  _bubble->InitializeAndShow(catchSeconds);
  const Ref<SceneObject> point = _targetStack->AIInteractionPoint();
  co_await _characterMover->RunAsync(point->Position(), token);
  // The character may have been destroyed during the walk, so this check must come before any
  // member is used again.
  if (token.IsCancelled() || !IsAlive()) co_return;
  _stealingEffect->SetActive(true);
  // Not awaited: the caller continues on arrival while the thief is still turning.
  StartTask(RotateToDirection(point->Forward(), token));
}

void ThiefCharacter::CompleteActivity() {
  if (IsAlive()) Owner().SetActive(false);
}

}  // namespace Tidewell
