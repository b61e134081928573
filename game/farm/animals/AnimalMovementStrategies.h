#pragma once
#include "game/Game.h"

namespace Tidewell {

class AnimalMoveableCharacter;

// One way for a walking animal to get to the next point of its path.
struct IAnimalMovementStrategy {
  virtual ~IAnimalMovementStrategy() = default;
  // Throws Cancelled if `token` is cancelled.
  virtual Task<> MoveToPointAsync(Ref<AnimalMoveableCharacter> character, Ref<SceneObject> point,
                                  CancellationToken token) = 0;
};

// Goes straight on.
class AnimalMoveStrategy : public Object, public IAnimalMovementStrategy {
 public:
  Task<> MoveToPointAsync(Ref<AnimalMoveableCharacter> character, Ref<SceneObject> point,
                          CancellationToken token) override;
};

// First stands for a random time between the character's minimum and maximum idle time.
class AnimalStandAndMoveStrategy : public Object, public IAnimalMovementStrategy {
 public:
  Task<> MoveToPointAsync(Ref<AnimalMoveableCharacter> character, Ref<SceneObject> point,
                          CancellationToken token) override;
};

}  // namespace Tidewell
