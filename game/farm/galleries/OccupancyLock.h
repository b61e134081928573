#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacterWithProductHolder;

// Somebody is on his way here to work, so nobody else needs to come. The player minds no such signs.
class OccupancyLock {
 public:
  // The object is the one that the log speaks of.
  void MarkAsBusy(BaseCharacterWithProductHolder& character, const SceneObject& object);
  void MarkAsFree(const BaseCharacterWithProductHolder& character, const SceneObject& object);

  // Nobody else has marked it.
  bool IsFreeFor(const BaseCharacterWithProductHolder& character) const;
  // The same, and the player may always.
  bool IsOpenTo(const BaseCharacterWithProductHolder& character) const;

 private:
  Weak<BaseCharacterWithProductHolder> _occupiedByCharacter;
};

}  // namespace Tidewell
