#include "game/economy/EconomyComponents.h"

#include "framework/services/AudioService.h"
#include "game/economy/BuffSpawnPoint.h"
#include "game/economy/CollectedCurrencyShow.h"
#include "game/economy/CurrencyStack.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/foundation/GameAdsBridge.h"
#include "game/foundation/MoneyStackConfig.h"
#include "game/foundation/VibrationBridge.h"

namespace Tidewell {

void AddEconomyComponents() { ComponentRegister::Add<BuffSpawnPoint, CollectedCurrencyShow, CurrencyStack>(); }

}  // namespace Tidewell
