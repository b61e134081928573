#pragma once
#include "engine/world/SceneObject.h"
#include "game/Game.h"

// Authored records that join the order id of a configured element to its objects in the template of a shop or of the
// warehouse. The linked classes must be complete where a record's owner defines its field list.
namespace Tidewell {

class BaseShopObject;
class OldPurchaseArea;

struct OldBaseShopElementMappingModel {
  FIELDS(OldBaseShopElementMappingModel) {
    CONFIG_FIELD(OrderId).Required().Tip("the element's order id in the configuration");
  }
  std::string OrderId;
};

class OldBasePurchasableShopElementMappingModel : public OldBaseShopElementMappingModel {
 public:
  DECLARE_FIELDS(OldBasePurchasableShopElementMappingModel);
  OldPurchaseArea& PurchaseArea() const { return *_purchaseArea; }

 private:
  Link<OldPurchaseArea> _purchaseArea;
};

// A purchasable element whose object the shop initializes and animates through IShopObject.
template <class T>
concept IShopObjectElementMappingModel = requires(const T& element) {
  element.PurchaseArea();
  element.ShopObjectInterface();
};

// An element that is bought at its purchase area.
template <class T = BaseShopObject>
class OldShopElementMappingModel : public OldBasePurchasableShopElementMappingModel {
 public:
  FIELDS(OldShopElementMappingModel) {
    f.template Base<OldBasePurchasableShopElementMappingModel>();
    FIELD(_shopObject).Required();
  }
  T& ShopObject() const { return *_shopObject; }
  // Null if the object is missing or destroyed.
  T* TryGetShopObject() const { return _shopObject ? _shopObject.Get() : nullptr; }
  T& ShopObjectInterface() const { return *_shopObject; }

 private:
  Link<T> _shopObject;
};

// An element that is present from the start.
template <class T = BaseShopObject>
class NonPurchaseShopElementMappingModel : public OldBaseShopElementMappingModel {
 public:
  FIELDS(NonPurchaseShopElementMappingModel) {
    f.template Base<OldBaseShopElementMappingModel>();
    FIELD(_shopObject).Required();
  }
  T& ShopObject() const { return *_shopObject; }
  // Null if the object is missing or destroyed.
  T* TryGetShopObject() const { return _shopObject ? _shopObject.Get() : nullptr; }

 private:
  Link<T> _shopObject;
};

// An element that appears by itself once nothing blocks it, such as a staff room.
class EnvironmentElementMappingModel : public OldBaseShopElementMappingModel {
 public:
  FIELDS(EnvironmentElementMappingModel) {
    f.Base<OldBaseShopElementMappingModel>();
    FIELD(_environmentObject).Required();
  }
  SceneObject& EnvironmentObject() const { return *_environmentObject; }
  bool IsAssigned() const { return !_environmentObject.Path().empty(); }

 private:
  Link<SceneObject> _environmentObject;
};

// The first of `elements` with that order id, or null.
template <class T>
const T* FindByOrderId(const std::vector<T>& elements, const std::string& orderId) {
  const auto found = std::ranges::find(elements, orderId, &T::OrderId);
  return found != elements.end() ? &*found : nullptr;
}

}  // namespace Tidewell
