#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/world/Template.h"
#include "game/Game.h"

// The configurations and layouts of all malls. A mall's level number counts from 1.
namespace Tidewell {

class BuyShopZonesConfig;
class MallGoalsConfig;
class MallShopsConfig;
class MallZone;
class ManagerCardsConfig;
class PlayerUpgradesConfig;
class ProductsConfig;
class ShopLevelsConfig;
class StaffUpgradesConfig;
class StandsConfig;
class StockConfig;
class UniqueActivitiesConfig;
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

class MallZonePrefabModel {
 public:
  FIELDS(MallZonePrefabModel);
  glm::vec3 Position() const { return _position; }
  const TemplateRef<MallZone>& Prefab() const { return _prefab; }

 private:
  glm::vec3 _position{0};
  TemplateRef<MallZone> _prefab;
};

// The layout of one mall: its environment and the zones placed in it.
class MallZoneModel {
 public:
  FIELDS(MallZoneModel);
  int LevelNumber() const { return _levelNumber; }
  const TemplateRef<Mall::Level>& Environment() const { return _environment; }
  const std::vector<MallZonePrefabModel>& Zones() const { return _zones; }
  // Orders by level number: -1, 0 or 1. Any layout is greater than null.
  int CompareTo(const MallZoneModel* other) const;

 private:
  int _levelNumber = 1;
  TemplateRef<Mall::Level> _environment;
  std::vector<MallZonePrefabModel> _zones;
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
