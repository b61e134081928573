#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/IKeysProviderConfig.h"
#include "game/foundation/ids/ShopTypes.h"

// Authored data of one kind of shop and of its elements. An element is identified by its type and its order id.
namespace Tidewell {

class CurrentShopProgressProfile;
class Shop;

class ShopElementBlockerModel {
 public:
  FIELDS(ShopElementBlockerModel);
  ShopElementType Type() const { return _type; }
  const std::string& OrderId() const { return _orderId; }

 private:
  ShopElementType _type = ShopElementType::None;
  std::string _orderId;
};

// One purchasable element of a shop or of the warehouse.
class ShopElementConfigModel {
 public:
  FIELDS(ShopElementConfigModel);
  const std::string& OrderId() const { return _orderId; }
  int ExpPoints() const { return _expPoints; }
  // Before the zone's coefficient.
  int Price() const { return _price; }
  // The elements that must be bought first.
  const std::vector<ShopElementBlockerModel>& Blockers() const { return _blockers; }

 private:
  std::string _orderId;
  int _expPoints = 0;
  int _price = 0;
  std::vector<ShopElementBlockerModel> _blockers;
};

// Buying the element raises the shop's visitor cap.
class VisitorsAmountConfigModel {
 public:
  FIELDS(VisitorsAmountConfigModel);
  Tidewell::ShopElementType ShopElementType() const { return _shopElementType; }
  const std::string& OrderId() const { return _orderId; }
  int IncrementVisitorsCount() const { return _incrementVisitorsCount; }

 private:
  Tidewell::ShopElementType _shopElementType = Tidewell::ShopElementType::None;
  std::string _orderId;
  int _incrementVisitorsCount = 0;
};

// The weight with which a visitor wants this many products.
class ShopProductsAmountModel {
 public:
  FIELDS(ShopProductsAmountModel);
  float Wight() const { return _wight; }
  int ProductsAmount() const { return _productsAmount; }

 private:
  float _wight = 0;
  int _productsAmount = 0;
};

// One kind of shop. Lookups that miss log an error.
class ShopConfigModel {
 public:
  FIELDS(ShopConfigModel);
  ShopTypes Type() const { return _type; }
  const TemplateRef<Shop>& Prefab() const { return _prefab; }
  const std::vector<BuyShopZoneId>& AllowedZoneIds() const { return _allowedZoneIds; }
  const std::vector<ShopProductsAmountModel>& ProductsAmountWights() const { return _productsAmountWights; }
  const std::vector<std::string>& PossibleProducts() const { return _possibleProducts; }
  // The visitor cap of the completed shop.
  int MaxVisitorsCount() const { return _maxVisitorsCount; }
  const std::vector<VisitorsAmountConfigModel>& VisitorsAmountConfig() const { return _visitorsAmountConfig; }

  // Null for a type that shops have no list of.
  const std::vector<ShopElementConfigModel>* TryGetListByType(ShopElementType type) const;
  const ShopElementConfigModel* TryGetElementModel(ShopElementType type, const std::string& orderId) const;
  std::vector<ShopElementConfigModel> GetElementModels(ShopElementType type) const;
  int GetCurrentMaxVisitorsCount(bool isFullyUpgraded, const CurrentShopProgressProfile& progressProfile) const;

  // The element types that the player pays for; staff rooms appear by themselves.
  static constexpr ShopElementType PurchasableTypes[] = {
      ShopElementType::Cashbox, ShopElementType::Container, ShopElementType::Generator,
      ShopElementType::ObjectWithIntermediateState, ShopElementType::FoodTruckConverter};

 private:
  ShopTypes _type = ShopTypes::None;
  TemplateRef<Shop> _prefab;
  int _maxVisitorsCount = 0;
  std::vector<VisitorsAmountConfigModel> _visitorsAmountConfig;
  std::vector<BuyShopZoneId> _allowedZoneIds;
  std::vector<ShopElementConfigModel> _staffRooms;
  std::vector<ShopElementConfigModel> _cashBox;
  std::vector<ShopElementConfigModel> _containers;
  std::vector<ShopElementConfigModel> _generators;
  std::vector<ShopElementConfigModel> _intermediate;
  std::vector<ShopElementConfigModel> _converters;
  std::vector<ShopProductsAmountModel> _productsAmountWights;
  std::vector<std::string> _possibleProducts;
};

class ShopConcreteElementPriceModel {
 public:
  FIELDS(ShopConcreteElementPriceModel);
  const std::string& OrderId() const { return _orderId; }
  int Price() const { return _price; }

 private:
  std::string _orderId;
  int _price = 0;
};

// A price table by element, independent of the prices in ShopConfigModel.
class ShopElementsPriceModel {
 public:
  FIELDS(ShopElementsPriceModel);
  // Logs an error and returns -1 if there is no such element.
  int GetPriceForElement(ShopElementType type, const std::string& orderId) const;

 private:
  std::vector<ShopConcreteElementPriceModel> _cashBoxes;
  std::vector<ShopConcreteElementPriceModel> _generators;
  std::vector<ShopConcreteElementPriceModel> _containers;
  std::vector<ShopConcreteElementPriceModel> _intermediateObjects;
};

// The order ids that elements may use.
class ShopElementOrderId : public IKeysProviderConfig {
 public:
  FIELDS(ShopElementOrderId);
  std::vector<std::string> GetKeys() const override { return _orderIds; }

 private:
  std::vector<std::string> _orderIds;
};

}  // namespace Tidewell
