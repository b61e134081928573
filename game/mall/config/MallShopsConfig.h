#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/mall/config/ShopConfigModel.h"

// Authored data of one mall's shops and of the zones (plots) in which they are built.
namespace Tidewell {

class MallEntranceSettingsData {
 public:
  FIELDS(MallEntranceSettingsData);
  int MallEntranceUnlockCost() const { return _mallEntranceUnlockCost; }
  int MallEntranceStartMoney() const { return _mallEntranceStartMoney; }
  int ExpGainedForMallUnlock() const { return _expGainedForMallUnlock; }

 private:
  int _mallEntranceUnlockCost = 100;
  int _mallEntranceStartMoney = 1000;
  int _expGainedForMallUnlock = 10;
};

class ShopExpData {
 public:
  FIELDS(ShopExpData);
  BuyShopZoneId ShopZoneId() const { return _shopZoneId; }
  int ExpGainedFromShopUnlock() const { return _expGainedFromShopUnlock; }
  float ExpMultiplierForObjectsInShop() const { return _expMultiplierForObjectsInShop; }

 private:
  BuyShopZoneId _shopZoneId = BuyShopZoneId::None;
  int _expGainedFromShopUnlock = 0;
  float _expMultiplierForObjectsInShop = 1;
};

// How popups present a kind of shop. The icon and the badge are model names.
class ShopBuyPreviewModel {
 public:
  FIELDS(ShopBuyPreviewModel);
  ShopTypes ShopType() const { return _shopType; }
  const std::string& Title() const { return _title; }
  const std::string& Icon() const { return _icon; }
  const std::string& HeaderBadge() const { return _headerBadge; }
  const Color& HeaderColor() const { return _headerColor; }
  const TemplateRef<SceneObject>& PreviewPrefab() const { return _previewPrefab; }

 private:
  ShopTypes _shopType = ShopTypes::None;
  std::string _title;
  std::string _icon;
  std::string _headerBadge;
  Color _headerColor;
  TemplateRef<SceneObject> _previewPrefab;
};

// Lookups that miss log an error and return null.
class MallShopsConfig {
 public:
  // Scales the prices of the elements of the shop that stands in the zone.
  class ShopZoneIdPriceCoefficient {
   public:
    FIELDS(ShopZoneIdPriceCoefficient);
    BuyShopZoneId ShopZoneId() const { return _shopZoneId; }
    float PriceCoef() const { return _priceCoef; }

   private:
    BuyShopZoneId _shopZoneId = BuyShopZoneId::None;
    float _priceCoef = 1;
  };

  FIELDS(MallShopsConfig);
  const MallEntranceSettingsData& MallEntranceSettings() const { return _mallEntranceSettings; }
  ShopTypes ThisMallStockType() const { return _thisMallStockType; }
  // Never holds null.
  std::vector<const ShopConfigModel*> Shops() const;

  const ShopConfigModel* TryGetShopByType(ShopTypes type) const;
  const ShopBuyPreviewModel* TryGetShopPreviewByType(ShopTypes type) const;
  const ShopExpData* TryGetShopExpData(BuyShopZoneId zoneId) const;
  // Logs an error and returns 1 if the zone has no entry.
  float GetShopPriceCoef(BuyShopZoneId shopZoneId) const;

 private:
  MallEntranceSettingsData _mallEntranceSettings;
  std::vector<ShopExpData> _shopExpData;
  std::vector<ShopZoneIdPriceCoefficient> _shopPriceCoefs;
  ShopTypes _thisMallStockType = ShopTypes::None;
  std::vector<ConfigRef<ShopConfigModel>> _shops;
  std::vector<ShopBuyPreviewModel> _shopsBuyPreviewModels;
};

class BuyShopZoneModel {
 public:
  FIELDS(BuyShopZoneModel);
  BuyShopZoneId ID() const { return _id; }
  // The zones in which a shop must stand before this one opens.
  const std::vector<BuyShopZoneId>& Blockers() const { return _blockers; }

 private:
  BuyShopZoneId _id = BuyShopZoneId::None;
  std::vector<BuyShopZoneId> _blockers;
};

class BuyShopZonesConfig {
 public:
  FIELDS(BuyShopZonesConfig);
  // Entry n is the price of a zone while n shops stand in the mall.
  const std::vector<int>& BuyCosts() const { return _buyCosts; }
  const std::vector<BuyShopZoneModel>& ZonesModels() const { return _zonesModels; }

 private:
  std::vector<int> _buyCosts;
  std::vector<BuyShopZoneModel> _zonesModels;
};

}  // namespace Tidewell
