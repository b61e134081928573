#include "game/interactive/InteractiveComponents.h"

#include "game/interactive/Beckoning.h"
#include "game/interactive/ContainersCounter.h"
#include "game/interactive/OpenPopupZone.h"
#include "game/interactive/RisingForPlayer.h"
#include "game/interactive/ShopExitTrigger.h"

namespace Tidewell {

void AddInteractiveComponents() {
  ComponentRegister::Add<Beckoning, ContainersCounter, OpenPopupZone, RisingForPlayer, ShopExitTrigger>();
}

}  // namespace Tidewell
