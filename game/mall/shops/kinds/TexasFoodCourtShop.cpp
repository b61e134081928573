/*
 * Sends visitors to food trucks for their meals, with a visit to a table after each one. A truck
 * has two sides: its load containers take ingredients and are what the shop reports as Container
 * objects, while its outcome container is the counter that GetSuppliers offers to visitors.
 * Whether a truck is bought decides which meals are possible and which load containers are
 * reported; whether it is active decides which counters serve and whose ingredient sources are
 * opened.
 */
#include "game/mall/shops/kinds/TexasFoodCourtShop.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/mall/config/ShopConfigModel.h"
#include "game/mall/converters/FoodTruckConverter.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/purchase/OldPurchaseArea.h"

namespace Tidewell {

void TexasFoodCourtShop::FoodTruckElementMappingModel::DescribeFields(FieldList<FoodTruckElementMappingModel>& f) {
  f.Base<OldBasePurchasableShopElementMappingModel>();
  FIELD(_foodTruck).Required();
}

TexasFoodCourtShop::TexasFoodCourtShop()
    : ConcreteShop({ShopElementType::FoodTruckConverter, ShopElementType::ObjectWithIntermediateState},
                   {.RestoresStaffRoom = true}) {}

void TexasFoodCourtShop::Dispose() {
  ConcreteShop::Dispose();
  DisposeShopObjects(_foodTrucks);
}

std::vector<Shop::PurchasableElement> TexasFoodCourtShop::GetPurchasableElements(ShopElementType type) const {
  if (type == ShopElementType::FoodTruckConverter) return ToPurchasableElements(_foodTrucks);
  return ConcreteShop::GetPurchasableElements(type);
}

std::vector<BaseShopObject*> TexasFoodCourtShop::GetPurchasedShopObjects(ShopElementType type) const {
  if (type != ShopElementType::Container) return ConcreteShop::GetPurchasedShopObjects(type);
  std::vector<BaseShopObject*> containers;
  for (const auto& element : _foodTrucks) {
    // Trucks not yet bought are left out, so workers who ask for containers get none of theirs.
    if (element.PurchaseArea().IsPurchased())
      std::ranges::copy(element.FoodTruck().LoadContainers(), std::back_inserter(containers));
  }
  return containers;
}

std::string TexasFoodCourtShop::FindRouteMistake(const ShopConfigModel& config) const {
  // All trucks are checked, bought or not: each meal must be a possible product, and each
  // ingredient needs an infinite source. An empty string means no mistake.
  for (const auto& element : _foodTrucks) {
    const std::string& meal = element.FoodTruck().OutcomeProductId();
    if (std::ranges::count(config.PossibleProducts, meal) == 0) return "no visitor wants " + meal;
    for (const BaseProductContainer* container : element.FoodTruck().LoadContainers()) {
      const auto makesIt = [&](const auto& source) {
        return source.ShopObject().ProductId() == container->ProductId();
      };
      if (std::ranges::none_of(InfiniteProductsSources(), makesIt)) return "nothing makes " + container->ProductId();
    }
  }
  return {};
}

void TexasFoodCourtShop::TryActivateProductSources() {
  for (const auto& element : _foodTrucks) {
    if (!element.FoodTruck().IsActiveAndEnabled()) continue;
    for (const BaseProductContainer* container : element.FoodTruck().LoadContainers()) OpenSourcesOf(*container);
  }
}

void TexasFoodCourtShop::OnShopIncomeBuffUpdated(Decimal totalIncomeModifier) {
  // Purchase is not checked, so trucks that are not bought yet get the modifier as well.
  for (const auto& element : _foodTrucks) element.FoodTruck().SetShopIncomeModificator(totalIncomeModifier);
}

std::vector<std::string> TexasFoodCourtShop::GetPossibleProductsId() const {
  std::vector<std::string> products = ShopConfig().PossibleProducts;
  // Filtering the configured list keeps its order and adds no duplicates. If it holds A, B and C
  // and the bought trucks make C, A and A, the result is A, C.
  std::erase_if(products, [this](const std::string& productId) {
    return std::ranges::none_of(_foodTrucks, [&](const auto& element) {
      return element.PurchaseArea().IsPurchased() && element.FoodTruck().OutcomeProductId() == productId;
    });
  });
  return products;
}

std::vector<BaseShopObject*> TexasFoodCourtShop::GetSuppliers(const std::string& productId) const {
  std::vector<BaseShopObject*> counters;
  // Several trucks may make the same meal; each active one adds its counter. The list is empty if
  // there is none.
  for (const auto& element : _foodTrucks) {
    const FoodTruckConverter& truck = element.FoodTruck();
    if (truck.IsActiveAndEnabled() && truck.OutcomeProductId() == productId)
      counters.push_back(&truck.OutcomeContainer());
  }
  return counters;
}

Task<> TexasFoodCourtShop::RunRoute(Ref<ShopVisitorModel> visitor) {
  co_await MoveToEntrance(visitor);
  for (const std::string& productId : visitor->GetNeededProducts()) {
    QueuePlace place = co_await QueueAndUse(visitor, productId, {});
    // Only this product is dropped; the visitor goes on to the next one.
    if (!place) continue;
    // The place at the truck is handed over here, so this method must not use it afterwards.
    co_await ReserveAndUse(visitor, std::move(place));
    // Emptied after each table, so the visitor comes to the next truck without the previous meal.
    visitor->Character().ProductsHolder().ClearProducts();
  }
  visitor->Character().HideAllIndicators();
  Exit(visitor);
}

}  // namespace Tidewell
