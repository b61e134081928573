#pragma once
#include "engine/world/Template.h"
#include "game/characters/BaseCharacter.h"

namespace Tidewell {

class AnimalAnimationController;
class AnimalYardProductContainer;
class AutoNavigationCharacterMover;
class BaseBubbleView;
class NearbySound;

// The body of an animal: it walks, eats and shows two bubbles. Its AnimalContainer decides what it does.
class AnimalMoveableCharacter : public BaseCharacter {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // Instantiates and initializes a character. Null if the template is missing or is not an animal.
    AnimalMoveableCharacter* SpawnCharacter(const TemplateRef<AnimalMoveableCharacter>& source, SceneObject& spawnPoint,
                                            SceneObject& parent) const;

   private:
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(AnimalMoveableCharacter);
  void Initialize() override;
  void Dispose() override;

  // Each move walks to a point and turns to its forward direction. It ends the previous move, and returns normally if
  // it is cancelled or the character is destroyed.
  Task<> MoveToPointAsync(Ref<SceneObject> point, CancellationToken token);
  Task<> MoveToProductContainerAsync(Ref<AnimalYardProductContainer> container, CancellationToken token);
  Task<> MoveToInitialSpawnPointAsync(CancellationToken token);
  void RecalculateRote();

  // Plays the animal's call, if it has one and the player is near.
  void PlayVoice() const;

  IMovementAnimationController& MovementAnimationController() const override;
  AnimalAnimationController& AnimationController() const { return *_animationController; }
  BaseBubbleView& RequireProductBubble() const { return *_requireProductBubble; }
  BaseBubbleView& CollectResourceBubble() const { return *_collectResourceBubble; }
  float MinIdleTimeSeconds() const { return _minIdleTimeSeconds; }
  float MaxIdleTimeSeconds() const { return _maxIdleTimeSeconds; }

 private:
  Link<AnimalAnimationController> _animationController;
  Link<AutoNavigationCharacterMover> _characterMover;
  Link<BaseBubbleView> _requireProductBubble;
  Link<BaseBubbleView> _collectResourceBubble;
  float _minIdleTimeSeconds = 1;
  float _maxIdleTimeSeconds = 3;
  Link<NearbySound> _voice;

  Ref<SceneObject> _initialSpawnPoint;
  CancellationSource _routingTokenSource;
};

}  // namespace Tidewell
