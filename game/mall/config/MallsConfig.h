#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/world/Template.h"
#include "game/Game.h"

// The configurations and layouts of all malls. A mall's level number counts from 1.
namespace Tidewell {

struct BuyShopZonesConfig;
class MallGoalsConfig;
class MallShopsConfig;
class MallZone;
class ManagerCardsConfig;
class PlayerUpgradesConfig;
class ProductsConfig;
struct ShopLevelsConfig;
class StaffUpgradesConfig;
class StandsConfig;
struct StockConfig;
struct UniqueActivitiesConfig;
class VisitorNeedsIconsConfig;
namespace Mall {
class Level;
}

// References to the configuration files of one mall.
class MallConfigsData {
 public:
  FIELDS(MallConfigsData);
  const Tidewell::BuyShopZonesConfig& BuyShopZonesConfig() const;
  const MallShopsConfig& ShopsConfig() const;
  const Tidewell::ShopLevelsConfig& ShopLevelsConfig() const;
  const Tidewell::StaffUpgradesConfig& StaffUpgradesConfig() const;
  const Tidewell::StockConfig& StockConfig() const;
  const Tidewell::StandsConfig& StandsConfig() const;
  const Tidewell::ProductsConfig& ProductsConfig() const;
  const Tidewell::PlayerUpgradesConfig& PlayerUpgradesConfig() const;
  const Tidewell::MallGoalsConfig& MallGoalsConfig() const;
  const UniqueActivitiesConfig& ActivitiesConfig() const;
  const Tidewell::ManagerCardsConfig& ManagerCardsConfig() const;
  const Tidewell::VisitorNeedsIconsConfig& VisitorNeedsIconsConfig() const;

 private:
  ConfigRef<Tidewell::BuyShopZonesConfig> _buyShopZonesConfig;
  ConfigRef<MallShopsConfig> _shopsConfig;
  ConfigRef<Tidewell::ShopLevelsConfig> _shopLevelsConfig;
  ConfigRef<Tidewell::StaffUpgradesConfig> _staffUpgradesConfig;
  ConfigRef<Tidewell::StockConfig> _stockConfig;
  ConfigRef<Tidewell::StandsConfig> _standsConfig;
  ConfigRef<Tidewell::ProductsConfig> _productsConfig;
  ConfigRef<Tidewell::PlayerUpgradesConfig> _playerUpgradesConfig;
  ConfigRef<Tidewell::MallGoalsConfig> _mallGoalsConfig;
  ConfigRef<UniqueActivitiesConfig> _activitiesConfig;
  ConfigRef<Tidewell::ManagerCardsConfig> _managerCardsConfig;
  ConfigRef<Tidewell::VisitorNeedsIconsConfig> _visitorNeedsIconsConfig;
};

class MallsConfig {
 public:
  FIELDS(MallsConfig);
  // Logs an error and returns null for an unknown level number.
  const MallConfigsData* GetMallConfigsData(int levelNumber) const;
  int MallsCount() const { return static_cast<int>(_mallsConfigsData.size()); }
  bool HasMallLevel(int levelNumber) const { return levelNumber >= 1 && levelNumber <= MallsCount(); }

 private:
  std::vector<MallConfigsData> _mallsConfigsData;
};

struct MallZonePrefabModel {
  FIELDS(MallZonePrefabModel) {
    CONFIG_FIELD(Position).Range(-1e4, 1e4);
    CONFIG_FIELD(Prefab);
  }
  glm::vec3 Position{0};
  TemplateRef<MallZone> Prefab;
};

// The layout of one mall: its environment and the zones placed in it.
struct MallZoneModel {
  FIELDS(MallZoneModel) {
    CONFIG_FIELD(LevelNumber).Range(1, 1000);
    CONFIG_FIELD(Environment);
    CONFIG_FIELD(Zones);
  }
  int LevelNumber = 1;
  TemplateRef<Mall::Level> Environment;
  std::vector<MallZonePrefabModel> Zones;

  // Orders by level number: -1, 0 or 1. Any layout is greater than null.
  int CompareTo(const MallZoneModel* other) const;
};

class MallLevelsConfig {
 public:
  FIELDS(MallLevelsConfig);
  // Logs an error and returns null for an unknown level number.
  const MallZoneModel* GetMallZonesModelByLevel(int levelNumber) const;
  int LevelsCount() const { return static_cast<int>(_mallZones.size()); }

 private:
  std::vector<MallZoneModel> _mallZones;
};

}  // namespace Tidewell
