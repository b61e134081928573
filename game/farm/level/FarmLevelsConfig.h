#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

// References to the configuration files of one farm.
class FarmLevelConfigsData {
 public:
  FIELDS(FarmLevelConfigsData);
  const Tidewell::ProductsConfig& ProductsConfig() const { return *_productsConfig; }
  const Tidewell::PurchasableObjectsConfig& PurchasableObjectsConfig() const { return *_purchasableObjectsConfig; }
  const Tidewell::ManufacturesGroupConfig& ManufacturesGroupConfig() const { return *_manufacturesGroupConfig; }
  const Tidewell::FarmGalleryConfig& FarmGalleryConfig() const { return *_farmGalleryConfig; }
  const Tidewell::MarketGalleryConfig& MarketGalleryConfig() const { return *_marketGalleryConfig; }
  const Tidewell::HotelGalleryConfig& HotelGalleryConfig() const { return *_hotelGalleryConfig; }
  const Tidewell::FarmGoalsConfig& FarmGoalsConfig() const { return *_farmGoalsConfig; }
  const Tidewell::PlayerUpgradesConfig& PlayerUpgradesConfig() const { return *_playerUpgradesConfig; }

 private:
  ConfigRef<Tidewell::ProductsConfig> _productsConfig;
  ConfigRef<Tidewell::PurchasableObjectsConfig> _purchasableObjectsConfig;
  ConfigRef<Tidewell::ManufacturesGroupConfig> _manufacturesGroupConfig;
  ConfigRef<Tidewell::FarmGalleryConfig> _farmGalleryConfig;
  ConfigRef<Tidewell::MarketGalleryConfig> _marketGalleryConfig;
  ConfigRef<Tidewell::HotelGalleryConfig> _hotelGalleryConfig;
  ConfigRef<Tidewell::FarmGoalsConfig> _farmGoalsConfig;
  ConfigRef<Tidewell::PlayerUpgradesConfig> _playerUpgradesConfig;
};

// The configurations of all farms, in play order.
class FarmLevelsConfig {
 public:
  FIELDS(FarmLevelsConfig);

  // Level numbers start at 1. Logs an error and returns null for an unknown one.
  const FarmLevelConfigsData* GetFarmLevelConfigsData(int levelNumber) const;
  int FarmLevelsCount() const { return static_cast<int>(_farmLevels.size()); }
  bool HasFarmLevel(int levelNumber) const { return levelNumber >= 1 && levelNumber <= FarmLevelsCount(); }

 private:
  std::vector<FarmLevelConfigsData> _farmLevels;
};

}  // namespace Tidewell
