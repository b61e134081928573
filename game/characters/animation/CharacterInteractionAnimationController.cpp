/*
 * Decides which animation a character may show and passes the playing of interaction clips on to
 * CharacterInteractionsAnimationSystem. Carrying has priority: it ends a looping interaction and
 * blocks new ones, except fixed-time interactions that ask to ignore it. A looping interaction is
 * remembered by the address of its data, so repeated requests do not restart it. Construct has to
 * run before any interaction is played, and Started links the random idle clips to the animator.
 */
#include "game/characters/animation/CharacterInteractionAnimationController.h"

#include "engine/motion/Animator.h"
#include "game/characters/animation/CharacterInteractionsAnimationSystem.h"

namespace Tidewell {

void CharacterInteractionAnimationController::DescribeFields(FieldList<CharacterInteractionAnimationController>& f) {
  FIELD(_animator).Required();
  FIELD(_randomIdleAnimationsConfig);
  FIELD(_inHandsAnimatorLayerIndex).Range(0, 100).Tip("animator layer of the carrying pose");
  FIELD(_minMovementAnimationReferenceSpeed).Range(0, 100).Tip("speed (units a second) at which the parameter is 0");
  FIELD(_maxMovementAnimationReferenceSpeed).Range(0, 100).Tip("speed (units a second) at which the parameter is 1");
  FIELD(_normalizedMovementSpeedAnimParam);
}

void CharacterInteractionAnimationController::Construct(
    CharacterInteractionsAnimationSystem& interactionsAnimationSystem) {
  _interactionsAnimationSystem = &interactionsAnimationSystem;
}

void CharacterInteractionAnimationController::Started() {
  // The idle data is set before the subscription, so that the first entry into the idle state
  // already finds it.
  _randomIdle.SetData(*_randomIdleAnimationsConfig);
  _idleEntered = _animator->StateEntered().Subscribe([this](const Animator::Entry& entry) {
    if (entry.State == "Idle") _randomIdle.OnStateEnter(*_animator);
  });
}

void CharacterInteractionAnimationController::ChangeCarryObjectsState(bool isCarryObject) {
  constexpr float Seconds = 0.15f;
  _isCarryObject = isCarryObject;
  // Only a looping interaction is stopped here; a fixed-time one that is already running goes on
  // to its end.
  if (isCarryObject) StopNonFixedTimeInteraction();
  // The old fade is killed before the weight is compared. If carrying starts and ends before the
  // fade has moved the weight from 0, the method returns early below, and a surviving fade would
  // still raise the layer to 1.
  _inHandsLayerWeightTween.Kill();
  const float weight = isCarryObject ? 1 : 0;
  if (_animator->LayerWeight(_inHandsAnimatorLayerIndex) == weight) return;
  _inHandsLayerWeightTween = Tween::To(
      *_animator, weight, Seconds, [this] { return _animator->LayerWeight(_inHandsAnimatorLayerIndex); },
      [this](float now) { _animator->SetLayerWeight(_inHandsAnimatorLayerIndex, now); });
}

Task<> CharacterInteractionAnimationController::PlayFixedTimeInteraction(
    const ICharacterFixedTimeInteractionData& interactionData, CancellationToken token,
    InteractionClipListener onInteractionClipChanged) {
  if (_isCarryObject && !interactionData.IgnoreCarryObjectState()) return {};
  // Both checks come before the stop below, so a refused or zero-length request leaves a running
  // loop untouched. The caller then gets an empty task and the listener is not called.
  if (interactionData.GetTotalInteractionTimeSeconds() <= 0) return {};
  StopNonFixedTimeInteraction();
  return _interactionsAnimationSystem->PlayFixedTimeInteractionFor(interactionData, *_animator, std::move(token),
                                                                   std::move(onInteractionClipChanged));
}

void CharacterInteractionAnimationController::PlayNonFixedTimeInteraction(
    const CharacterNonFixedTimeInteractionData& interactionData) {
  // Callers may repeat the same request, for instance every frame, without restarting the clip.
  if (_isCarryObject || _currentNonFixedTimeInteractionData == &interactionData) return;
  StopNonFixedTimeInteraction();
  _currentNonFixedTimeInteractionData = &interactionData;
  _interactionsAnimationSystem->PlayNoFixedTimeInteractionFor(interactionData, *_animator);
}

void CharacterInteractionAnimationController::StopNonFixedTimeInteraction() {
  if (!_currentNonFixedTimeInteractionData || !_animator) return;
  // Clearing the pointer makes a second stop do nothing. This matters because the system's stop
  // resets the animator whatever it is playing, including a later fixed-time interaction.
  _currentNonFixedTimeInteractionData = nullptr;
  _interactionsAnimationSystem->StopNonFixedTimeInteractionFor(*_animator);
}

void CharacterInteractionAnimationController::SetMoveSpeed(float currentSpeed) {
  if (!_animator) return;
  // Standing still gets its own value below the 0 to 1 range, so the animator can tell it from
  // slow walking.
  constexpr float Stands = -1;
  const float range = _maxMovementAnimationReferenceSpeed - _minMovementAnimationReferenceSpeed;
  float normalized = Stands;
  // With the default references 7 and 12, a speed of 9.5 gives 0.5, a speed of 3 is clamped to 0
  // and a speed of 20 to 1. Equal references give 0 instead of a division by zero.
  if (currentSpeed > 0)
    normalized = range == 0 ? 0 : std::clamp((currentSpeed - _minMovementAnimationReferenceSpeed) / range, 0.0f, 1.0f);
  _animator->SetFloat(_normalizedMovementSpeedAnimParam, normalized);
}

}  // namespace Tidewell
