/*
 * Declares the component that stands between a character's logic and its Animator. It implements
 * the interaction and the movement interface on one object, because both act on the same Animator.
 * The serialized fields set up the animator, while the remaining members hold the running state:
 * the current loop, the carrying flag and the fade of the carrying layer.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/characters/animation/AnimatorName.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/animation/IMovementAnimationController.h"
#include "game/characters/animation/RandomIdleAnimationStateMachineBehaviour.h"

namespace Engine {
class Animator;
}

namespace Tidewell {

class CharacterInteractionsAnimationSystem;

// Drives a human character's Animator: movement speed, the carrying layer and interaction clips.
class CharacterInteractionAnimationController : public Component,
                                                public IInteractionsAnimationController,
                                                public IMovementAnimationController {
 public:
  DECLARE_FIELDS(CharacterInteractionAnimationController);
  void Construct(CharacterInteractionsAnimationSystem& interactionsAnimationSystem);
  void Started() override;

  void ChangeCarryObjectsState(bool isCarryObject) override;
  Task<> PlayFixedTimeInteraction(const ICharacterFixedTimeInteractionData& interactionData, CancellationToken token,
                                  InteractionClipListener onInteractionClipChanged = {}) override;
  void PlayNonFixedTimeInteraction(const CharacterNonFixedTimeInteractionData& interactionData) override;
  void StopNonFixedTimeInteraction() override;
  void SetMoveSpeed(float currentSpeed) override;

 private:
  Link<Animator> _animator;
  ConfigRef<RandomIdleAnimationsConfig> _randomIdleAnimationsConfig;
  int _inHandsAnimatorLayerIndex = 1;
  // The two reference speeds are the ends of the range that SetMoveSpeed maps to 0 and 1; speeds
  // outside it are clamped.
  float _minMovementAnimationReferenceSpeed = 7;
  float _maxMovementAnimationReferenceSpeed = 12;
  AnimatorName _normalizedMovementSpeedAnimParam = "moveSpeed";

  CharacterInteractionsAnimationSystem* _interactionsAnimationSystem = nullptr;
  // Not owned, and used only for its address and as a flag that a loop is running. Two data
  // objects with equal contents count as different interactions.
  const CharacterNonFixedTimeInteractionData* _currentNonFixedTimeInteractionData = nullptr;
  Tween _inHandsLayerWeightTween;
  // Kept apart from the layer weight, which lags behind during the fade; the checks for new
  // interactions need the new state at once.
  bool _isCarryObject = false;
  RandomIdleAnimationStateMachineBehaviour _randomIdle;
  Subscription _idleEntered;
};

}  // namespace Tidewell
