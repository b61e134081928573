#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/world/Template.h"
#include "game/Game.h"

// The configurations and layouts of all malls. A mall's level number counts from 1.
namespace Tidewell {

struct BuyShopZonesConfig;
class MallGoalsConfig;
struct MallShopsConfig;
class MallZone;
struct ManagerCardsConfig;
struct PlayerUpgradesConfig;
class ProductsConfig;
struct ShopLevelsConfig;
class StaffUpgradesConfig;
class StandsConfig;
struct StockConfig;
struct UniqueActivitiesConfig;
struct VisitorNeedsIconsConfig;
namespace Mall {
class Level;
}

// References to the configuration files of one mall.
struct MallConfigsData {
  DECLARE_FIELDS(MallConfigsData);
  ConfigRef<Tidewell::BuyShopZonesConfig> BuyShopZonesConfig;
  ConfigRef<MallShopsConfig> ShopsConfig;
  ConfigRef<Tidewell::ShopLevelsConfig> ShopLevelsConfig;
  ConfigRef<Tidewell::StaffUpgradesConfig> StaffUpgradesConfig;
  ConfigRef<Tidewell::StockConfig> StockConfig;
  ConfigRef<Tidewell::StandsConfig> StandsConfig;
  ConfigRef<Tidewell::ProductsConfig> ProductsConfig;
  ConfigRef<Tidewell::PlayerUpgradesConfig> PlayerUpgradesConfig;
  ConfigRef<Tidewell::MallGoalsConfig> MallGoalsConfig;
  ConfigRef<UniqueActivitiesConfig> ActivitiesConfig;
  ConfigRef<Tidewell::ManagerCardsConfig> ManagerCardsConfig;
  ConfigRef<Tidewell::VisitorNeedsIconsConfig> VisitorNeedsIconsConfig;
};

struct MallsConfig {
  FIELDS(MallsConfig) { CONFIG_FIELD(MallsConfigsData); }
  std::vector<MallConfigsData> MallsConfigsData;

  // Logs an error and returns null for an unknown level number.
  const MallConfigsData* GetMallConfigsData(int levelNumber) const;
  int MallsCount() const { return static_cast<int>(MallsConfigsData.size()); }
  bool HasMallLevel(int levelNumber) const { return levelNumber >= 1 && levelNumber <= MallsCount(); }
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

struct MallLevelsConfig {
  FIELDS(MallLevelsConfig) { CONFIG_FIELD(MallZones); }
  std::vector<MallZoneModel> MallZones;

  // Logs an error and returns null for an unknown level number.
  const MallZoneModel* GetMallZonesModelByLevel(int levelNumber) const;
  int LevelsCount() const { return static_cast<int>(MallZones.size()); }
};

}  // namespace Tidewell
