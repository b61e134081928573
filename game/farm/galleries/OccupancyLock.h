#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacterWithProductHolder;

// Reserves a work place (garden, storage, room) for one character, so that two workers do not walk to the same job. The
// player ignores reservations. The reservation is a weak reference and lapses when the character is destroyed.
class OccupancyLock {
 public:
  // MarkAsBusy logs an error and changes nothing if already reserved; MarkAsFree does so unless `character` holds the
  // reservation. `object` is used only in those messages.
  void MarkAsBusy(BaseCharacterWithProductHolder& character, const SceneObject& object);
  void MarkAsFree(const BaseCharacterWithProductHolder& character, const SceneObject& object);

  // True if unreserved, or reserved by `character`.
  bool IsFreeFor(const BaseCharacterWithProductHolder& character) const;
  // Like IsFreeFor, but always true for the player.
  bool IsOpenTo(const BaseCharacterWithProductHolder& character) const;

 private:
  Weak<BaseCharacterWithProductHolder> _occupiedByCharacter;
};

}  // namespace Tidewell
