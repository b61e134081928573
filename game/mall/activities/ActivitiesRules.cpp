#include "game/mall/activities/ActivitiesRules.h"

#include <set>

#include "game/mall/activities/ActivityZones.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/MallsConfig.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {
namespace {

using Mistakes = std::vector<std::string>;

void CheckSchedule(Mistakes& mistakes, const UniqueActivitiesConfig& config) {
  using enum ActivityTypes;
  for (const ActivityTypes type : {VipClient, AngryClient, BrokenObject, WorkersStrike, Thief}) {
    config.GetActivitySpriteByType(type);
    if (std::ranges::count(config.Weights, type, &ActivityWeightModel::Type) != 1)
      mistakes.push_back(Format("the event {0} needs exactly one weight", type));
  }
}

void CheckConditions(Mistakes& mistakes, const MallConfigsData& mall) {
  const UniqueActivitiesConfig& config = *mall.ActivitiesConfig;
  for (const ActivityConditionData* condition :
       {&config.VipClientConfig.ObjectCondition, &config.ActivityAngerConfig.ActivateAngerCondition,
        &config.BrokenObjectActivityModel.ActivityCondition, &config.WorkersStrikeActivityConfig.ActivateCondition,
        &config.ThiefConfigModel.ActivateCondition}) {
    if (std::ranges::count(mall.BuyShopZonesConfig->ZonesModels, condition->ShopZoneId(), &BuyShopZoneModel::ID) == 0)
      mistakes.push_back(Format("an event waits for the plot {0}, which doesn't exist", condition->ShopZoneId()));
  }
}

void CheckRewards(Mistakes& mistakes, const UniqueActivitiesConfig& config) {
  const auto checkGems = [&](ActivityTypes type, const auto& model) {
    if (model.MinGemsReward > model.MaxGemsReward)
      mistakes.push_back(Format("the least reward of the event {0} is above its greatest", type));
  };
  checkGems(ActivityTypes::AngryClient, config.ActivityAngerConfig);
  checkGems(ActivityTypes::BrokenObject, config.BrokenObjectActivityModel);
  checkGems(ActivityTypes::WorkersStrike, config.WorkersStrikeActivityConfig);
  checkGems(ActivityTypes::Thief, config.ThiefConfigModel);
  if (std::ranges::none_of(config.VipClientConfig.RewardConfig, [](const auto& kind) { return kind.Weight > 0; }))
    mistakes.push_back("the VIP has no reward with a weight");
}

void CheckVipOrders(Mistakes& mistakes, const ShopProductsDropModel& orders, const ShopConfigModel& config,
                    const Shop& shop) {
  const auto& sizes = orders.ProductsDropConfig;
  if (std::ranges::count(sizes, 1, &VipClientProductsModel::Count) == 0)
    mistakes.push_back(Format("the VIP of {0} has no order of a single product", config.Type));
  if (std::ranges::any_of(sizes, [](const auto& size) { return size.From > size.To; }))
    mistakes.push_back(Format("an order of the VIP of {0} has _from above _to", config.Type));

  std::set<std::string> obtainable;
  for (const auto& source : shop.InfiniteProductsSources()) obtainable.insert(source.ShopObject().ProductId());
  for (const auto& generator : shop.GeneratorShopElements()) obtainable.insert(generator.ShopObject().ProductId());
  for (const std::string& product : config.PossibleProducts)
    if (!obtainable.contains(product))
      mistakes.push_back(Format("the VIP of {0} may order {1}, which the player cannot pick up", config.Type, product));
}

void CheckBreakables(Mistakes& mistakes, const BrokenObjectActivityModel& model, const MallShopsConfig& shops) {
  std::set<ShopTypes> listed;
  for (const ShopElementsTypePair& pair : model.BreakableShopElementsTypes) {
    if (!listed.insert(pair.ShopType).second)
      mistakes.push_back(Format("the breakable objects of {0} are listed twice", pair.ShopType));
    const ShopConfigModel* config = shops.TryGetShopByType(pair.ShopType);
    const Shop* shop = config ? config->Prefab.Example() : nullptr;
    for (const ShopElementType type : pair.ElementTypes) {
      if (!BrokenObjectActivityModel::CanBreak(type))
        mistakes.push_back(Format("a {0} of {1} cannot break", type, pair.ShopType));
      else if (shop && shop->GetPurchasableElements(type).empty())
        mistakes.push_back(Format("{0} has no {1} that could break", pair.ShopType, type));
    }
  }
}

void CheckStrikePoints(const MallConfigsData& mall, const Shop& shop, ShopTypes type) {
  shop.GetWorkersStrikeZonePoint();
  const WorkersStrikeZone* zone = mall.ActivitiesConfig->WorkersStrikeActivityConfig.StrikeZonePrefab.Example();
  const StaffConfigModel* staff = mall.StaffUpgradesConfig->GetStaffConfigModelByShopType(type);
  if (zone && staff && staff->MaxEmployeesCount > 0) zone->GetWorkerPoint(staff->MaxEmployeesCount - 1);
}

}  // namespace

std::vector<std::string> CheckActivities(const MallConfigsData& mall) {
  const UniqueActivitiesConfig& config = *mall.ActivitiesConfig;
  Mistakes mistakes;
  CheckSchedule(mistakes, config);
  CheckConditions(mistakes, mall);
  CheckRewards(mistakes, config);
  CheckBreakables(mistakes, config.BrokenObjectActivityModel, *mall.ShopsConfig);
  for (const ShopConfigModel* shopConfig : mall.ShopsConfig->Shops()) {
    const Shop* shop = shopConfig->Prefab.Example();
    if (!shop) continue;
    CheckStrikePoints(mall, *shop, shopConfig->Type);
    if (const ShopProductsDropModel* orders = config.VipClientConfig.TryGetDropModelByType(shopConfig->Type))
      CheckVipOrders(mistakes, *orders, *shopConfig, *shop);
  }
  return mistakes;
}

}  // namespace Tidewell
