#pragma once
#include "game/mall/shops/kinds/ConcreteShop.h"

namespace Tidewell {

class FoodTruckConverter;

// Route: for each product a food truck, where the visitor pays, and a random free table; then the exit. It has no cash
// box. A product without a truck is skipped.
class TexasFoodCourtShop : public ConcreteShop {
 public:
  class FoodTruckElementMappingModel : public OldBasePurchasableShopElementMappingModel {
   public:
    DECLARE_FIELDS(FoodTruckElementMappingModel);
    FoodTruckConverter& FoodTruck() const { return *_foodTruck; }
    FoodTruckConverter& ShopObjectInterface() const { return *_foodTruck; }
    FoodTruckConverter* TryGetShopObject() const { return _foodTruck ? _foodTruck.Get() : nullptr; }

   private:
    Link<FoodTruckConverter> _foodTruck;
  };

  TexasFoodCourtShop();
  FIELDS(TexasFoodCourtShop) {
    f.Base<Shop>();
    FIELD(_foodTrucks).Required();
  }
  void Dispose() override;
  // For Container: the ingredient containers of the bought trucks.
  std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const override;
  std::string FindRouteMistake(const ShopConfigModel& config) const override;

 private:
  std::vector<PurchasableElement> GetPurchasableElements(ShopElementType type) const final;
  void TryActivateProductSources() final;
  void OnShopIncomeBuffUpdated(Decimal totalIncomeModifier) final;
  std::vector<std::string> GetPossibleProductsId() const final;
  Task<> RunRoute(Ref<ShopVisitorModel> visitor) final;
  std::vector<BaseShopObject*> GetSuppliers(const std::string& productId) const final;
  BaseShopObject* ChooseIntermediate(const VisitorCharacter& character, const std::string&) const final {
    return ChooseRandomIntermediate(character);
  }

  std::vector<FoodTruckElementMappingModel> _foodTrucks;
};

}  // namespace Tidewell
