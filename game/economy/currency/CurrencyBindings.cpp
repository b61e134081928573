/*
 * Adds the currency components to the component register in one call, so that a caller needs to
 * know neither class.
 */
#include "game/economy/currency/CurrencyBindings.h"

#include "framework/services/audio/AudioService.h"
#include "game/ads/GameAdsBridge.h"
#include "game/economy/currency/CollectedCurrencyShow.h"
#include "game/economy/currency/CurrencyStack.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/saves/ILevelProgress.h"

namespace Tidewell {

// A further component of this area belongs in the same type list.
void AddCurrencyComponents() { ComponentRegister::Add<CollectedCurrencyShow, CurrencyStack>(); }

}  // namespace Tidewell
