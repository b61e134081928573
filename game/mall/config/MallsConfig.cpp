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

void MallConfigsData::DescribeFields(FieldList<MallConfigsData>& f) {
  FIELD(_buyShopZonesConfig).Required();
  FIELD(_shopsConfig).Required();
  FIELD(_shopLevelsConfig).Required();
  FIELD(_staffUpgradesConfig).Required();
  FIELD(_stockConfig);
  FIELD(_standsConfig);
  FIELD(_productsConfig).Required();
  FIELD(_playerUpgradesConfig).Required();
  FIELD(_mallGoalsConfig);
  FIELD(_managerCardsConfig).Required();
  FIELD(_visitorNeedsIconsConfig).Required();
  FIELD(_activitiesConfig).Required();
}

const BuyShopZonesConfig& MallConfigsData::BuyShopZonesConfig() const { return *_buyShopZonesConfig; }
const MallShopsConfig& MallConfigsData::ShopsConfig() const { return *_shopsConfig; }
const ShopLevelsConfig& MallConfigsData::ShopLevelsConfig() const { return *_shopLevelsConfig; }
const StaffUpgradesConfig& MallConfigsData::StaffUpgradesConfig() const { return *_staffUpgradesConfig; }
const StockConfig& MallConfigsData::StockConfig() const { return *_stockConfig; }
const StandsConfig& MallConfigsData::StandsConfig() const { return *_standsConfig; }
const ProductsConfig& MallConfigsData::ProductsConfig() const { return *_productsConfig; }
const PlayerUpgradesConfig& MallConfigsData::PlayerUpgradesConfig() const { return *_playerUpgradesConfig; }
const MallGoalsConfig& MallConfigsData::MallGoalsConfig() const { return *_mallGoalsConfig; }
const UniqueActivitiesConfig& MallConfigsData::ActivitiesConfig() const { return *_activitiesConfig; }
const ManagerCardsConfig& MallConfigsData::ManagerCardsConfig() const { return *_managerCardsConfig; }
const VisitorNeedsIconsConfig& MallConfigsData::VisitorNeedsIconsConfig() const { return *_visitorNeedsIconsConfig; }

void MallsConfig::DescribeFields(FieldList<MallsConfig>& f) { FIELD(_mallsConfigsData); }

const MallConfigsData* MallsConfig::GetMallConfigsData(int levelNumber) const {
  if (HasMallLevel(levelNumber)) return &_mallsConfigsData[static_cast<std::size_t>(levelNumber) - 1];
  CoreLogger::LogError(TypeName, Format("Cannot get mall configs data for level number {0}", levelNumber));
  return nullptr;
}

int MallZoneModel::CompareTo(const MallZoneModel* other) const {
  if (!other) return 1;
  return (LevelNumber > other->LevelNumber) - (LevelNumber < other->LevelNumber);
}

void MallLevelsConfig::DescribeFields(FieldList<MallLevelsConfig>& f) { FIELD(_mallZones); }

const MallZoneModel* MallLevelsConfig::GetMallZonesModelByLevel(int levelNumber) const {
  if (LevelsCount() < levelNumber) {
    Log::Error(Format("Level number {0} is greater the configured levels count {1}.", levelNumber, LevelsCount()));
    return nullptr;
  }
  if (levelNumber >= 1) {
    const MallZoneModel& atItsPlace = _mallZones[static_cast<std::size_t>(levelNumber) - 1];
    if (atItsPlace.LevelNumber == levelNumber) return &atItsPlace;
  }
  const auto found = std::ranges::find(_mallZones, levelNumber, &MallZoneModel::LevelNumber);
  if (found != _mallZones.end()) return &*found;
  Log::Error(Format("Level with the number {0} isn't presented in the configured levels.", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
