/*
 * Describes the set of configurations that belongs to one mall and finds configurations and
 * layouts by level number. Configurations are found purely by position in their list, whereas a
 * layout carries its own number, which is compared before the layout is returned. Both lookups log
 * an error and return null on a miss.
 */
#include "game/mall/config/MallsConfig.h"

#include "framework/core/util/CoreLogger.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/ShopLevelsConfig.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/config/StandsConfig.h"
#include "game/mall/config/VisitorNeedsIconsConfig.h"
#include "game/mall/goals/MallGoalsConfig.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {

// Defined here because the header only forward-declares the configuration types, whose full
// definitions are included above.
void MallConfigsData::DescribeFields(FieldList<MallConfigsData>& f) {
  CONFIG_FIELD(BuyShopZonesConfig).Required();
  CONFIG_FIELD(ShopsConfig).Required();
  CONFIG_FIELD(ShopLevelsConfig).Required();
  CONFIG_FIELD(StaffUpgradesConfig).Required();
  // This reference, StandsConfig and MallGoalsConfig are not marked as required, unlike the other
  // nine.
  CONFIG_FIELD(StockConfig);
  CONFIG_FIELD(StandsConfig);
  CONFIG_FIELD(ProductsConfig).Required();
  CONFIG_FIELD(PlayerUpgradesConfig).Required();
  CONFIG_FIELD(MallGoalsConfig);
  CONFIG_FIELD(ManagerCardsConfig).Required();
  CONFIG_FIELD(VisitorNeedsIconsConfig).Required();
  CONFIG_FIELD(ActivitiesConfig).Required();
}

const MallConfigsData* MallsConfig::GetMallConfigsData(int levelNumber) const {
  // Level 1 is entry 0. The range check comes first, so 0 or a negative number never reaches the
  // unsigned cast.
  if (HasMallLevel(levelNumber)) return &MallsConfigsData[static_cast<std::size_t>(levelNumber) - 1];
  CoreLogger::LogError(TypeName, Format("Cannot get mall configs data for level number {0}", levelNumber));
  return nullptr;
}

int MallZoneModel::CompareTo(const MallZoneModel* other) const {
  if (!other) return 1;
  // Subtracting the two comparisons gives the sign: 5 against 3 is 1 - 0 = 1, and equal numbers
  // give 0.
  return (LevelNumber > other->LevelNumber) - (LevelNumber < other->LevelNumber);
}

const MallZoneModel* MallLevelsConfig::GetMallZonesModelByLevel(int levelNumber) const {
  // Also keeps the index used below inside the vector.
  if (LevelsCount() < levelNumber) {
    Log::Error(Format("Level number {0} is greater the configured levels count {1}.", levelNumber, LevelsCount()));
    return nullptr;
  }
  if (levelNumber >= 1) {
    const MallZoneModel& atItsPlace = MallZones[static_cast<std::size_t>(levelNumber) - 1];
    // The position is only a first guess. With layouts listed as 2, 1, 3, a request for 1 meets 2
    // at the first place and falls through to the search, which returns the second entry.
    if (atItsPlace.LevelNumber == levelNumber) return &atItsPlace;
  }
  const auto found = std::ranges::find(MallZones, levelNumber, &MallZoneModel::LevelNumber);
  if (found != MallZones.end()) return &*found;
  Log::Error(Format("Level with the number {0} isn't presented in the configured levels.", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
