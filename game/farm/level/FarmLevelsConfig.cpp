/*
 * Describes the config references that make up one farm and looks a farm up by its number. Farms
 * live in a vector whose order is their numbering, so inserting one in the middle renumbers those
 * after it.
 */
#include "game/farm/level/FarmLevelsConfig.h"

#include "framework/core/util/CoreLogger.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

void FarmLevelConfigsData::DescribeFields(FieldList<FarmLevelConfigsData>& f) {
  CONFIG_FIELD(ProductsConfig).Required();
  CONFIG_FIELD(PurchasableObjectsConfig).Required();
  // Only the manufactures and hotel references are optional; every other one is required of each
  // farm.
  CONFIG_FIELD(ManufacturesGroupConfig).Tip("may be left out on a farm without manufactures");
  CONFIG_FIELD(FarmGalleryConfig).Required();
  CONFIG_FIELD(MarketGalleryConfig).Required();
  CONFIG_FIELD(HotelGalleryConfig).Tip("left out for a farm without a hotel");
  CONFIG_FIELD(FarmGoalsConfig).Required();
  CONFIG_FIELD(PlayerUpgradesConfig).Required();
}

const FarmLevelConfigsData* FarmLevelsConfig::GetFarmLevelConfigsData(int levelNumber) const {
  // Numbers start at 1 and the vector at 0, so farm 3 is FarmLevels[2]. HasFarmLevel rejects 0 and
  // negatives before the cast to an unsigned index.
  if (HasFarmLevel(levelNumber)) return &FarmLevels[static_cast<std::size_t>(levelNumber) - 1];
  CoreLogger::LogError("FarmLevelsConfig",
                       Engine::Format("Cannot get farm level configs data for level number {0}", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
