#pragma once
#include "engine/data/ConfigRef.h"
#include "game/mall/config/PlotCoefficients.h"
#include "game/mall/config/ShopConfigModel.h"

// Authored data of one mall's shops and of the zones (plots) in which they are built.
namespace Tidewell {

struct MallEntranceSettingsData {
  FIELDS(MallEntranceSettingsData) {
    CONFIG_FIELD(MallEntranceUnlockCost).Range(1, 1e9);
    CONFIG_FIELD(MallEntranceStartMoney).NonNegative().Tip("lies in the pile at the entrance");
    CONFIG_FIELD(ExpGainedForMallUnlock).Range(0, 1e6);
  }
  int MallEntranceUnlockCost = 100;
  int MallEntranceStartMoney = 1000;
  int ExpGainedForMallUnlock = 10;
};

struct ShopExpData {
  FIELDS(ShopExpData) {
    CONFIG_FIELD(ShopZoneId).Required();
    CONFIG_FIELD(ExpGainedFromShopUnlock).Range(0, 1e6);
    CONFIG_FIELD(ExpMultiplierForObjectsInShop).Range(0, 1000);
  }
  BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
  int ExpGainedFromShopUnlock = 0;
  float ExpMultiplierForObjectsInShop = 1;
};

// How popups present a kind of shop. The icon and the badge are model names.
struct ShopBuyPreviewModel {
  FIELDS(ShopBuyPreviewModel) {
    CONFIG_FIELD(ShopType);
    CONFIG_FIELD(Title);
    CONFIG_FIELD(Icon).Model();
    CONFIG_FIELD(HeaderBadge).Model();
    CONFIG_FIELD(HeaderColor);
    CONFIG_FIELD(PreviewPrefab);
  }
  ShopTypes ShopType = ShopTypes::None;
  std::string Title;
  std::string Icon;
  std::string HeaderBadge;
  Color HeaderColor;
  TemplateRef<SceneObject> PreviewPrefab;
};

// Lookups that miss log an error and return null.
struct MallShopsConfig {
  // Scales the prices of the elements of the shop that stands in the zone.
  struct ShopZoneIdPriceCoefficient {
    FIELDS(ShopZoneIdPriceCoefficient) {
      CONFIG_FIELD(ShopZoneId).Required();
      CONFIG_FIELD(PriceCoef).Range(0, 1e5);
    }
    BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
    float PriceCoef = 1;
  };

  FIELDS(MallShopsConfig) {
    CONFIG_FIELD(MallEntranceSettings);
    CONFIG_FIELD(ShopExpData);
    CONFIG_FIELD(ShopPriceCoefs);
    CONFIG_FIELD(PlotCoefficients);
    CONFIG_FIELD(ThisMallStockType);
    FIELD(ShopConfigs).Name("_shops");
    CONFIG_FIELD(ShopsBuyPreviewModels);
  }
  MallEntranceSettingsData MallEntranceSettings;
  std::vector<Tidewell::ShopExpData> ShopExpData;
  std::vector<ShopZoneIdPriceCoefficient> ShopPriceCoefs;
  ConfigRef<Tidewell::PlotCoefficients> PlotCoefficients;
  ShopTypes ThisMallStockType = ShopTypes::None;
  std::vector<ConfigRef<ShopConfigModel>> ShopConfigs;
  std::vector<ShopBuyPreviewModel> ShopsBuyPreviewModels;

  // Never holds null.
  std::vector<const ShopConfigModel*> Shops() const;

  const ShopConfigModel* TryGetShopByType(ShopTypes type) const;
  const ShopBuyPreviewModel* TryGetShopPreviewByType(ShopTypes type) const;
  const Tidewell::ShopExpData* TryGetShopExpData(BuyShopZoneId zoneId) const;
  // Logs an error and returns 1 if the zone has no entry.
  float GetShopPriceCoef(BuyShopZoneId shopZoneId) const;
};

struct BuyShopZoneModel {
  FIELDS(BuyShopZoneModel) {
    FIELD(ID).Name("_id").Required();
    CONFIG_FIELD(Blockers);
  }
  BuyShopZoneId ID = BuyShopZoneId::None;
  // The zones in which a shop must stand before this one opens.
  std::vector<BuyShopZoneId> Blockers;
};

struct BuyShopZonesConfig {
  FIELDS(BuyShopZonesConfig) {
    CONFIG_FIELD(BuyCosts).Range(1, 1e9).Tip("by the number of shops that already stand");
    CONFIG_FIELD(ZonesModels);
  }
  // Entry n is the price of a zone while n shops stand in the mall.
  std::vector<int> BuyCosts;
  std::vector<BuyShopZoneModel> ZonesModels;
};

}  // namespace Tidewell
