/*
 * Stores a place's single reservation as a weak reference, which MarkAsBusy sets, MarkAsFree
 * clears and the two queries compare with the asking character.
 */
#include "game/farm/galleries/OccupancyLock.h"

#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

void OccupancyLock::MarkAsBusy(BaseCharacterWithProductHolder& character, const SceneObject& object) {
  // The holder is refused too, so reservations do not nest: a second call by the same character
  // logs this error.
  if (_occupiedByCharacter)
    return Log::Error("Cannot mark an object as busy cause it is already occupied by " +
                      _occupiedByCharacter->Owner().Name() + " (" + object.Path() + ")");
  _occupiedByCharacter = character;
}

void OccupancyLock::MarkAsFree(const BaseCharacterWithProductHolder& character, const SceneObject& object) {
  if (!character.IsAlive()) return;  // the reservation has lapsed, and `object` may be gone too
  // Freeing a place that nobody holds also ends here, since null differs from the address of
  // `character`.
  if (_occupiedByCharacter.Get() != &character)
    return Log::Error("Cannot mark object as free cause occupant characters do not match (" + object.Path() + ")");
  _occupiedByCharacter = nullptr;
}

bool OccupancyLock::IsFreeFor(const BaseCharacterWithProductHolder& character) const {
  return !_occupiedByCharacter || _occupiedByCharacter.Get() == &character;
}

bool OccupancyLock::IsOpenTo(const BaseCharacterWithProductHolder& character) const {
  // A failed pointer cast gives null, so characters other than the player get the answer of
  // IsFreeFor.
  return IsFreeFor(character) || dynamic_cast<const PlayerCharacter*>(&character);
}

}  // namespace Tidewell
