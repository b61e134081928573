/*
 * Registers the farm's water generator, its purchase area and its progress widget with
 * ComponentRegister in one call, so a new component of this feature belongs in the same list.
 */
#include "game/farm/water/WaterBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/farm/water/FarmWaterGeneratorPurchaseArea.h"
#include "game/farm/water/WaterGeneratorProgressWidget.h"

namespace Tidewell {

void AddWaterComponents() {
  ComponentRegister::Add<FarmWaterGenerator, FarmWaterGeneratorPurchaseArea, WaterGeneratorProgressWidget>();
}

}  // namespace Tidewell
