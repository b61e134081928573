/*
 * Enters the component types of the economy in the component register with a single call; no
 * component is created here.
 */
#include "game/economy/EconomyComponents.h"

#include "framework/services/audio/AudioService.h"
#include "game/ads/GameAdsBridge.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/economy/currency/CollectedCurrencyShow.h"
#include "game/economy/currency/CurrencyStack.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/MoneyStackConfig.h"

namespace Tidewell {

void AddEconomyComponents() { ComponentRegister::Add<BuffSpawnPoint, CollectedCurrencyShow, CurrencyStack>(); }

}  // namespace Tidewell
