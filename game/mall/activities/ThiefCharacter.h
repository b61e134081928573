#pragma once
#include "game/characters/BaseCharacter.h"

namespace Engine {
class Image;
class ProgressBar;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class AutoNavigationCharacterMover;
class CancellablePlayerTrigger;
class CurrencyStack;
class SimpleMovementAnimationController;

// The bubble over the thief, which shows how much of the catch time has passed.
class ThiefBubble : public Component {
 public:
  DECLARE_FIELDS(ThiefBubble);
  // `targetValue` is the catch time in seconds.
  void InitializeAndShow(float targetValue);
  void FillBubbleInTime(float remainingSeconds);

 private:
  Link<ProgressBar> _progressSlider;
  Link<Image> _imageIcon;
  float _targetValue = 1;
};

// The level's one thief: hidden, except during its activity.
class ThiefCharacter : public BaseCharacter {
 public:
  DECLARE_FIELDS(ThiefCharacter);
  void Construct(AudioService& audioService) { _audioService = &audioService; }
  IMovementAnimationController& MovementAnimationController() const override;
  void Initialize() override;

  // Shows the thief at `startPosition`. `targetStack` must have an AIInteractionPoint.
  void ConfigureThief(glm::vec3 startPosition, CurrencyStack& targetStack);
  // Completes on arrival. Returns normally on cancellation.
  Task<> MoveToStack(CancellationToken token, float catchSeconds);
  // Hides the thief.
  void CompleteActivity();

  ThiefBubble& Bubble() const { return *_bubble; }
  // True while the player is in the thief's trigger.
  const Property<bool>& RxIsPlayerInteracting() const { return _rxPlayerInteracting; }

 private:
  Link<SimpleMovementAnimationController> _animationController;
  Link<AutoNavigationCharacterMover> _characterMover;
  Link<CancellablePlayerTrigger> _trigger;
  Link<ThiefBubble> _bubble;
  Link<SceneObject> _stealingEffect;

  AudioService* _audioService = nullptr;
  Weak<CurrencyStack> _targetStack;
  Property<bool> _rxPlayerInteracting;
  Subscription _playerInZone;
};

}  // namespace Tidewell
