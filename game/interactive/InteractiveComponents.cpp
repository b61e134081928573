/*
 * Registers a set of counter, animation, popup and exit components with the shared register, in a
 * single call that takes their types as template arguments.
 */
#include "game/interactive/InteractiveComponents.h"

#include "game/interactive/objects/ContainersCounter.h"
#include "game/interactive/zones/BobAnimation.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/interactive/zones/RisingForPlayer.h"
#include "game/interactive/zones/ShopExitTrigger.h"

namespace Tidewell {

void AddInteractiveComponents() {
  ComponentRegister::Add<BobAnimation, ContainersCounter, OpenPopupZone, RisingForPlayer, ShopExitTrigger>();
}

}  // namespace Tidewell
