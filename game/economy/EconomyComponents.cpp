#include "game/economy/EconomyComponents.h"

#include "game/economy/BuffSpawnPoint.h"
#include "game/economy/CollectedCurrencyShow.h"
#include "game/economy/CurrencyStack.h"

namespace Tidewell {

void AddEconomyComponents() { ComponentRegister::Add<BuffSpawnPoint, CollectedCurrencyShow, CurrencyStack>(); }

}  // namespace Tidewell
