#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"

namespace Tidewell {

struct FarmGalleryConfig;
class FarmGoalsConfig;
struct HotelGalleryConfig;
struct ManufacturesGroupConfig;
struct MarketGalleryConfig;
struct PlayerUpgradesConfig;
class ProductsConfig;
class PurchasableObjectsConfig;

// References to the configuration files of one farm.
struct FarmLevelConfigsData {
  DECLARE_FIELDS(FarmLevelConfigsData);
  ConfigRef<Tidewell::ProductsConfig> ProductsConfig;
  ConfigRef<Tidewell::PurchasableObjectsConfig> PurchasableObjectsConfig;
  ConfigRef<Tidewell::ManufacturesGroupConfig> ManufacturesGroupConfig;
  ConfigRef<Tidewell::FarmGalleryConfig> FarmGalleryConfig;
  ConfigRef<Tidewell::MarketGalleryConfig> MarketGalleryConfig;
  ConfigRef<Tidewell::HotelGalleryConfig> HotelGalleryConfig;
  ConfigRef<Tidewell::FarmGoalsConfig> FarmGoalsConfig;
  ConfigRef<Tidewell::PlayerUpgradesConfig> PlayerUpgradesConfig;
};

// The configurations of all farms, in play order.
struct FarmLevelsConfig {
  FIELDS(FarmLevelsConfig) { CONFIG_FIELD(FarmLevels).Required(); }
  std::vector<FarmLevelConfigsData> FarmLevels;

  // Level numbers start at 1. Logs an error and returns null for an unknown one.
  const FarmLevelConfigsData* GetFarmLevelConfigsData(int levelNumber) const;
  int FarmLevelsCount() const { return static_cast<int>(FarmLevels.size()); }
  bool HasFarmLevel(int levelNumber) const { return levelNumber >= 1 && levelNumber <= FarmLevelsCount(); }
};

}  // namespace Tidewell
