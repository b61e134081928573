#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/IKeysProviderConfig.h"
#include "game/foundation/ids/ShopTypes.h"

// Authored data of one kind of shop and of its elements. An element is identified by its type and its order id.
namespace Tidewell {

class CurrentShopProgressProfile;
class Shop;

struct ShopElementBlockerModel {
  FIELDS(ShopElementBlockerModel) {
    CONFIG_FIELD(Type).Required();
    CONFIG_FIELD(OrderId).Required();
  }
  ShopElementType Type = ShopElementType::None;
  std::string OrderId;
};

// One purchasable element of a shop or of the warehouse.
struct ShopElementConfigModel {
  FIELDS(ShopElementConfigModel) {
    CONFIG_FIELD(OrderId).Required();
    CONFIG_FIELD(ExpPoints).Range(0, 1e6);
    CONFIG_FIELD(Price).NonNegative();
    CONFIG_FIELD(Blockers).Tip("the elements that must be bought first");
  }
  std::string OrderId;
  int ExpPoints = 0;
  // Before the zone's coefficient.
  int Price = 0;
  // The elements that must be bought first.
  std::vector<ShopElementBlockerModel> Blockers;
};

// Buying the element raises the shop's visitor cap.
struct VisitorsAmountConfigModel {
  FIELDS(VisitorsAmountConfigModel) {
    CONFIG_FIELD(ShopElementType).Required();
    CONFIG_FIELD(OrderId).Required();
    CONFIG_FIELD(IncrementVisitorsCount).Range(0, 100);
  }
  Tidewell::ShopElementType ShopElementType = Tidewell::ShopElementType::None;
  std::string OrderId;
  int IncrementVisitorsCount = 0;
};

// The weight with which a visitor wants this many products.
struct ShopProductsAmountModel {
  FIELDS(ShopProductsAmountModel) {
    CONFIG_FIELD(Wight).Range(0, 1e6);
    CONFIG_FIELD(ProductsAmount).Range(0, 100);
  }
  float Wight = 0;
  int ProductsAmount = 0;
};

// One kind of shop. Lookups that miss log an error.
struct ShopConfigModel {
  DECLARE_FIELDS(ShopConfigModel);
  ShopTypes Type = ShopTypes::None;
  TemplateRef<Shop> Prefab;
  // The visitor cap of the completed shop.
  int MaxVisitorsCount = 0;
  std::vector<VisitorsAmountConfigModel> VisitorsAmountConfig;
  std::vector<BuyShopZoneId> AllowedZoneIds;
  std::vector<ShopElementConfigModel> StaffRooms;
  std::vector<ShopElementConfigModel> CashBox;
  std::vector<ShopElementConfigModel> Containers;
  std::vector<ShopElementConfigModel> Generators;
  std::vector<ShopElementConfigModel> Intermediate;
  std::vector<ShopElementConfigModel> Converters;
  std::vector<ShopProductsAmountModel> ProductsAmountWights;
  std::vector<std::string> PossibleProducts;

  // Null for a type that shops have no list of.
  const std::vector<ShopElementConfigModel>* TryGetListByType(ShopElementType type) const;
  const ShopElementConfigModel* TryGetElementModel(ShopElementType type, const std::string& orderId) const;
  std::vector<ShopElementConfigModel> GetElementModels(ShopElementType type) const;
  int GetCurrentMaxVisitorsCount(bool isFullyUpgraded, const CurrentShopProgressProfile& progressProfile) const;

  // The element types that the player pays for; staff rooms appear by themselves.
  static constexpr ShopElementType PurchasableTypes[] = {
      ShopElementType::Cashbox, ShopElementType::Container, ShopElementType::Generator,
      ShopElementType::ObjectWithIntermediateState, ShopElementType::FoodTruckConverter};
};

struct ShopConcreteElementPriceModel {
  FIELDS(ShopConcreteElementPriceModel) {
    CONFIG_FIELD(OrderId).Required();
    CONFIG_FIELD(Price).NonNegative();
  }
  std::string OrderId;
  int Price = 0;
};

// A price table by element, independent of the prices in ShopConfigModel.
struct ShopElementsPriceModel {
  FIELDS(ShopElementsPriceModel) {
    CONFIG_FIELD(CashBoxes);
    CONFIG_FIELD(Generators);
    CONFIG_FIELD(Containers);
    CONFIG_FIELD(IntermediateObjects);
  }
  std::vector<ShopConcreteElementPriceModel> CashBoxes;
  std::vector<ShopConcreteElementPriceModel> Generators;
  std::vector<ShopConcreteElementPriceModel> Containers;
  std::vector<ShopConcreteElementPriceModel> IntermediateObjects;

  // Logs an error and returns -1 if there is no such element.
  int GetPriceForElement(ShopElementType type, const std::string& orderId) const;
};

// The order ids that elements may use.
class ShopElementOrderId : public IKeysProviderConfig {
 public:
  FIELDS(ShopElementOrderId) { FIELD(_orderIds); }
  std::vector<std::string> GetKeys() const override { return _orderIds; }

 private:
  std::vector<std::string> _orderIds;
};

}  // namespace Tidewell
