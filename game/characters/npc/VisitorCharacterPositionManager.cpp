/*
 * Searches the registered visitors one after another, so that among several matches the earliest
 * registered one wins.
 */
#include "game/characters/npc/VisitorCharacterPositionManager.h"

#include "game/characters/npc/VisitorCharacter.h"
#include "game/foundation/util/CustomRectZone.h"

namespace Tidewell {

VisitorCharacter* VisitorCharacterPositionManager::TryGetFirstCharacterInZone(
    const CustomRectZone& customRectZone, const std::function<bool(const VisitorCharacter&)>& predicate) const {
  // The predicate runs before the zone test, also for visitors outside the zone. It must not
  // register or unregister visitors, which would invalidate the iterators.
  const auto found = std::find_if(_characters.begin(), _characters.end(), [&](VisitorCharacter* character) {
    return predicate(*character) && customRectZone.IsPositionInsideRect(character->CurrentPosition());
  });
  return found != _characters.end() ? *found : nullptr;
}

}  // namespace Tidewell
