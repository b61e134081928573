/*
 * Checks the configuration of the malls against itself and against the templates, and returns what
 * it finds as a list of problems. CheckMalls() creates one MallCheck per mall, which listens to
 * the log, and runs the rules for layout, boosts, plots, activities, levels, shops and managers
 * under it. A rule reports either directly through Report() or by making a lookup whose logged
 * error the listener catches, which is why many results below are ignored. Rules that need a
 * template read the example object in it and end early when it is missing.
 */
#include "game/mall/level/MallRules.h"

#include "engine/data/Assets.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/activities/ActivitiesRules.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/MallsConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/ShopLevelsConfig.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/config/StandsConfig.h"
#include "game/mall/goals/MallGoalsConfig.h"
#include "game/mall/level/Level.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/level/Stand.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/shops/kinds/ConcreteShop.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "game/mall/stock/StockRules.h"

namespace Tidewell {
namespace {

using ElementId = std::pair<ShopElementType, std::string>;

// The check of one mall. The configuration's lookups log an error when they miss; while this object exists, each such
// error becomes a problem, so that a rule only has to make the lookup that the game will make.
class MallCheck {
 public:
  MallCheck(int number, Problems& problems) : _number(number), _problems(problems) {
    // Log::Listen() returns the listener it replaces. The destructor puts that one back, so
    // instances must end in the reverse order of their creation.
    _previousListener = Log::Listen([this](LogLevel level, const std::string& line) {
      if (level >= LogLevel::Error) Report(line);
    });
  }
  ~MallCheck() { Log::Listen(std::move(_previousListener)); }
  // The listener holds this object's address, so a copy would be unknown to the log and would put
  // the previous listener back a second time.
  MallCheck(const MallCheck&) = delete;

  void Report(const std::string& what) {
    _problems.push_back({"data/mall/MallsConfig.json", 0, Format("mall {0}", _number), what});
  }

 private:
  const int _number;
  Problems& _problems;
  Log::Listener _previousListener;
};

// ---- plots

void CheckPlotOrder(MallCheck& check, const BuyShopZonesConfig& config) {
  const auto& plots = config.ZonesModels;
  // BuyShopZonesStateController::Open() uses the number of standing shops as the index of the
  // price. The last of four plots opens with three shops standing and reads BuyCosts[3], so four
  // prices are the minimum.
  if (config.BuyCosts.size() < plots.size())
    check.Report(Format("there are {0} prices for {1} plots", config.BuyCosts.size(), plots.size()));
  std::set<BuyShopZoneId> earlier;
  for (std::size_t i = 0; i < plots.size(); ++i) {
    const auto& blockers = plots[i].Blockers;
    // Waiting for the plot before it keeps two empty plots from being open at the same time. In
    // the order A, B, C, plot C must name B; naming only A is reported. The first plot has no
    // predecessor and is exempt.
    if (i > 0 && std::ranges::count(blockers, plots[i - 1].ID) == 0)
      check.Report(
          Format("plot {0} must be blocked by {1}: only one shop can be unfinished", plots[i].ID, plots[i - 1].ID));
    if (!std::ranges::all_of(blockers, [&](BuyShopZoneId id) { return earlier.contains(id); }))
      check.Report(Format("plot {0} never opens: it is blocked by one that comes later", plots[i].ID));
    // Added after the plot's own test, so a plot that blocks itself is reported as well as one
    // blocked by a later or unknown id.
    earlier.insert(plots[i].ID);
  }
}

// Whatever the player has chosen for the earlier plots, a shop must be left for each.
void CheckShopsLeft(MallCheck& check, const MallConfigsData& mall) {
  const auto fits = [](const ShopConfigModel* shop, BuyShopZoneId id) {
    return std::ranges::count(shop->AllowedZoneIds, id) > 0;
  };
  std::vector<BuyShopZoneId> plots;
  for (const BuyShopZoneModel& plot : mall.BuyShopZonesConfig->ZonesModels) {
    auto shops = mall.ShopsConfig->Shops();
    std::erase_if(shops, [&](const ShopConfigModel* shop) { return !fits(shop, plot.ID); });
    // An earlier plot is a rival when at least one of the shops that fit here also fits there. It
    // can use up one of them.
    const auto rivals = std::ranges::count_if(plots, [&](BuyShopZoneId earlier) {
      return std::ranges::any_of(shops, [&](const ShopConfigModel* shop) { return fits(shop, earlier); });
    });
    // With two rivals, three fitting shops leave one for certain, while two may both be gone and
    // are reported. This is the worst case; the player's actual choices may leave more.
    if (std::ssize(shops) <= rivals) check.Report(Format("no shop may be left for plot {0}", plot.ID));
    plots.push_back(plot.ID);
  }
}

// The values are not used: a plot without an entry in one of these tables makes the lookup log an
// error, which becomes a problem of the mall. So this has an effect only while a MallCheck exists.
void CheckPlotCoefficients(const MallConfigsData& mall, BuyShopZoneId plot) {
  mall.ShopsConfig->GetShopPriceCoef(plot);
  mall.ShopsConfig->TryGetShopExpData(plot);
  mall.StaffUpgradesConfig->GetPriceCoefficientByShop(plot);
  mall.ProductsConfig->GetProductCostCoefficientByShopZone(plot);
  for (const ShopLevelsRange& range : mall.ShopLevelsConfig->LevelsRanges) range.GetRangeCoefficientByShopOrder(plot);
}

// Nothing is earned before the first shop has visitors.
void CheckStartMoney(MallCheck& check, const MallConfigsData& mall, const ShopConfigModel& shop,
                     const std::vector<ElementId>& purchaseOrder) {
  const BuyShopZonesConfig& plots = *mall.BuyShopZonesConfig;
  if (plots.ZonesModels.empty() || plots.BuyCosts.empty()) return;
  const BuyShopZoneId first = plots.ZonesModels.front().ID;
  if (std::ranges::count(shop.AllowedZoneIds, first) == 0) return;
  const MallEntranceSettingsData& entrance = mall.ShopsConfig->MallEntranceSettings;
  double needed = double(entrance.MallEntranceUnlockCost) + plots.BuyCosts.front();
  // Adds the elements in buying order up to and including the first that brings visitors. With 50
  // for the entrance, 100 for the plot, elements at 20 and 30, a coefficient of 1 and visitors
  // from the second element on, 200 is needed, and start money of exactly 200 passes. If no
  // element brings visitors, all of them are counted.
  for (const auto& [type, orderId] : purchaseOrder) {
    needed += double(shop.TryGetElementModel(type, orderId)->Price) * mall.ShopsConfig->GetShopPriceCoef(first);
    if (std::ranges::any_of(shop.VisitorsAmountConfig, [&, id = ElementId(type, orderId)](const auto& amount) {
          return ElementId(amount.ShopElementType, amount.OrderId) == id;
        }))
      break;
  }
  if (needed > entrance.MallEntranceStartMoney)
    check.Report(Format("the start money is less than the {0} that the first visitor of {1} costs", needed, shop.Type));
}

// ---- shops

// Returns the purchasable elements in an order in which they can be bought.
std::vector<ElementId> CheckElementBlockers(MallCheck& check, const ShopConfigModel& shop) {
  std::vector<ElementId> bought;
  const auto isBought = [&](const ElementId& id) { return std::ranges::count(bought, id) > 0; };
  const auto isOpen = [&](const ShopElementConfigModel& element) {
    return std::ranges::all_of(element.Blockers, [&](const auto& by) { return isBought({by.Type, by.OrderId}); });
  };
  // Repeats the passes until one adds nothing, because an element can be opened by one that comes
  // later in the lists. SIZE_MAX lets the first pass run. If that pass buys two elements and the
  // second none, the sizes compared are SIZE_MAX and 0, then 0 and 2, then 2 and 2, which ends the
  // loop.
  for (std::size_t before = SIZE_MAX; std::exchange(before, bought.size()) != bought.size();) {
    for (const ShopElementType type : ShopConfigModel::PurchasableTypes) {
      for (const ShopElementConfigModel& element : *shop.TryGetListByType(type))
        if (!isBought({type, element.OrderId}) && isOpen(element)) bought.emplace_back(type, element.OrderId);
    }
  }
  for (const ShopElementType type : ShopConfigModel::PurchasableTypes) {
    for (const ShopElementConfigModel& element : *shop.TryGetListByType(type)) {
      const std::string name = Format("{0} {1} of {2}", type, element.OrderId, shop.Type);
      // An element still closed after the last pass has a blocker that was never bought, for
      // example when two elements block each other.
      if (!isOpen(element)) check.Report(name + " can never be bought");
      if (element.Price < 1) check.Report(name + " has no price");
    }
  }
  if (!std::ranges::all_of(*shop.TryGetListByType(ShopElementType::StaffRoom), isOpen))
    check.Report(Format("the staff room of {0} never appears", shop.Type));
  return bought;
}

void CheckOrderIds(MallCheck& check, const ShopConfigModel& config, const Shop& shop) {
  const auto compare = [&](ShopElementType type, const auto& elements, auto orderIdOf) {
    // Multisets ignore the order but keep duplicates, so an id configured twice and placed once
    // counts as a difference.
    std::multiset<std::string> configured, placed;
    for (const ShopElementConfigModel& element : *config.TryGetListByType(type)) configured.insert(element.OrderId);
    for (const auto& element : elements) placed.insert(std::invoke(orderIdOf, element));
    if (configured != placed)
      check.Report(
          Format("the {0} order ids of {1} differ from those in {2}", type, config.Type, config.Prefab.Address()));
  };
  const auto* concrete = dynamic_cast<const ConcreteShop*>(&shop);
  for (const ShopElementType type : ShopConfigModel::PurchasableTypes) {
    compare(type, shop.GetPurchasableElements(type), &Shop::PurchasableElement::OrderId);
    // A shop whose component is not a ConcreteShop supports no element type here, so each type it
    // configures is reported.
    if (!config.TryGetListByType(type)->empty() && !(concrete && concrete->HasElementType(type)))
      check.Report(Format("the class of {0} never sells a {1}", config.Type, type));
  }
  compare(ShopElementType::StaffRoom, shop.StaffRooms(), &EnvironmentElementMappingModel::OrderId);
}

void CheckProducts(MallCheck& check, const MallConfigsData& mall, const ShopConfigModel& config, const Shop& shop) {
  for (const std::string& product : config.PossibleProducts) mall.ProductsConfig->TryGetProductInfoById(product);
  // Collects the products of both kinds of source first, so a shelf can be matched with either.
  std::set<std::string> made;
  for (const auto& source : shop.InfiniteProductsSources()) made.insert(source.ShopObject().ProductId());
  for (const auto& generator : shop.GeneratorShopElements()) made.insert(generator.ShopObject().ProductId());
  for (const auto& shelf : shop.ContainersShopElements()) {
    const std::string& product = shelf.ShopObject().ProductId();
    if (!made.contains(product)) check.Report(Format("a shelf of {0} has no source of {1}", config.Type, product));
    if (std::ranges::count(config.PossibleProducts, product) == 0)
      check.Report(Format("a shelf of {0} holds {1}, which no visitor wants", config.Type, product));
  }
}

void CheckVisitors(MallCheck& check, const ShopConfigModel& config, const Shop& shop) {
  if (config.VisitorsAmountConfig.empty() || config.ProductsAmountWights.empty() || config.PossibleProducts.empty())
    check.Report(Format("no visitor comes to the unfinished {0}", config.Type));
  for (const VisitorsAmountConfigModel& amount : config.VisitorsAmountConfig)
    config.TryGetElementModel(amount.ShopElementType, amount.OrderId);
  // A shop without cash boxes is not tested for queue places. ssize() gives a signed count for the
  // comparison with MaxVisitorsCount.
  if (!shop.CashBoxShopElements().empty() && std::ssize(shop.QueuePositions()) < config.MaxVisitorsCount) {
    check.Report(Format("the queue of {0} has {1} places for {2} visitors", config.Type, shop.QueuePositions().size(),
                        config.MaxVisitorsCount));
  }
}

void CheckStaff(const MallConfigsData& mall, const ShopConfigModel& config) {
  const StaffUpgradesConfig& upgrades = *mall.StaffUpgradesConfig;
  const StaffConfigModel* staff = upgrades.GetStaffConfigModelByShopType(config.Type);
  if (!staff || config.AllowedZoneIds.empty()) return;
  for (const auto& [type, count] : {std::pair(StaffUpgradeType::Speed, int(staff->SpeedUpgrades.size())),
                                    std::pair(StaffUpgradeType::Capacity, int(staff->CapacityUpgrades.size())),
                                    std::pair(StaffUpgradeType::Employee, staff->MaxEmployeesCount)}) {
    // Asks for the last step only: with three speed upgrades the index is 2. A count of 0 is left
    // out, as it would ask for -1.
    if (count > 0) upgrades.GetUpgradePrice(type, config.AllowedZoneIds.front(), count - 1);
  }
}

void CheckManager(MallCheck& check, const MallConfigsData& mall, const CommonManagersUpgradesConfig& managers,
                  ShopTypes type) {
  const ManagerCardData* card = mall.ManagerCardsConfig->GetManagerCardDataByShopType(type);
  const auto* table = card ? managers.TryGetShopManagerConfigInfo(card->BaseCardType) : nullptr;
  if (!table) return;
  for (const ShopLevelsRange& range : mall.ShopLevelsConfig->LevelsRanges) {
    // A needed level equal to the highest one can be reached: with a maximum of 5, a condition of
    // 5 passes and 6 is reported.
    if (range.ManagerLevelCondition.TargetLevel() > table->MaxLevel())
      check.Report(Format("the manager of {0} never reaches the level that a range of shop levels needs", type));
  }
}

void CheckShop(MallCheck& check, const MallConfigsData& mall, const ShopConfigModel& config) {
  mall.ShopsConfig->TryGetShopPreviewByType(config.Type);
  CheckStaff(mall, config);
  // CheckElementBlockers() runs first, as the argument, and makes its own reports; the order of
  // purchase it returns then feeds the money check.
  CheckStartMoney(check, mall, config, CheckElementBlockers(check, config));
  const Shop* shop = config.Prefab.Example();
  // The checks above need only the configuration, so they run even if the template holds no shop;
  // those below read the shop's parts.
  if (!shop) return check.Report(Format("there is no shop in the template of {0}", config.Type));
  CheckOrderIds(check, config, *shop);
  CheckProducts(check, mall, config, *shop);
  CheckVisitors(check, config, *shop);
  const auto* concrete = dynamic_cast<const ConcreteShop*>(shop);
  if (const std::string mistake = concrete ? concrete->FindRouteMistake(config) : ""; !mistake.empty())
    check.Report(Format("in {0} {1}", config.Type, mistake));
}

// ---- layout

void CheckLayout(MallCheck& check, const MallConfigsData& mall, const MallZoneModel& layout) {
  const Mall::Level* level = layout.Environment.Example();
  if (!level) return check.Report("there is no MallLevel in its environment");
  // Counts each plot over all zones, so that one placed twice is found as well as one left out.
  std::multiset<BuyShopZoneId> placed;
  for (const MallZonePrefabModel& zoneModel : layout.Zones) {
    const MallZone* zone = zoneModel.Prefab.Example();
    // Ends the layout check for this mall, since the count of plots would be incomplete and those
    // of this zone would be reported as absent too.
    if (!zone) return check.Report("there is no MallZone in " + zoneModel.Prefab.Address());
    for (const MallZone::ShopZoneModel& plot : zone->PurchaseZones()) placed.insert(plot.Zone->ZoneId());
    for (const auto& area : zone->Stands()) {
      if (mall.StandsConfig->GetPriceByStandId(area->StandId()) < 1 ||
          !mall.StandsConfig->GetConditionByStandId(area->StandId()))
        check.Report("the stand " + area->StandId() + " needs a price and a condition");
    }
    for (const Stand* stand : zone->Owner().GetAllInChildren<Stand>())
      mall.ProductsConfig->TryGetProductInfoById(stand->ProductId());
    if (const StockPurchaseArea* area = zone->StockPurchaseArea()) {
      const Stock* stock = area->StockPrefab().Example();
      if (!stock) return check.Report("there is no Stock in " + area->StockPrefab().Address());
      for (const std::string& mistake : CheckStock(mall, *stock)) check.Report(mistake);
    }
  }
  for (const BuyShopZoneModel& plot : mall.BuyShopZonesConfig->ZonesModels) {
    if (placed.count(plot.ID) != 1)
      check.Report(Format("plot {0} is in the zones' templates {1} times", plot.ID, placed.count(plot.ID)));
    if (std::ranges::none_of(level->Spawners(), [&](const auto& model) { return model.IsShopIdPresented(plot.ID); }))
      check.Report(Format("no spawner sends visitors to plot {0}", plot.ID));
  }
}

// Boosts appear in the zones, in the shops and in the warehouse.
void CheckBoosts(MallCheck& check, const MallConfigsData& mall, const MallZoneModel& layout) {
  std::vector<BuffSpawnPoint*> points;
  const auto addPointsIn = [&](const Component* place) {
    // A null place adds nothing; a missing shop or zone is reported by CheckShop() or
    // CheckLayout().
    if (place) std::ranges::copy(place->Owner().GetAllInChildren<BuffSpawnPoint>(), std::back_inserter(points));
  };
  for (const ShopConfigModel* shop : mall.ShopsConfig->Shops()) addPointsIn(shop->Prefab.Example());
  for (const MallZonePrefabModel& zoneModel : layout.Zones) {
    const MallZone* zone = zoneModel.Prefab.Example();
    addPointsIn(zone);
    if (const auto* area = zone ? zone->StockPurchaseArea() : nullptr) addPointsIn(area->StockPrefab().Example());
  }
  const auto& config = Assets::Load<BuffConfig>("data/mall/BuffConfig.json");
  for (const std::string& mistake : config.FindBoostsThatNeverAppear(points)) check.Report(mistake);
}

}  // namespace

Problems CheckMalls(const MallsConfig& malls, const MallLevelsConfig& levels,
                    const CommonManagersUpgradesConfig& managers) {
  Problems problems;
  // Malls are numbered from 1 without gaps, so the first missing number ends the loop.
  for (int number = 1; malls.HasMallLevel(number); ++number) {
    // Declared inside the loop, so errors logged for a mall carry its number, and its listener is
    // removed before the next mall's is set.
    MallCheck check(number, problems);
    const MallConfigsData& mall = *malls.GetMallConfigsData(number);
    if (mall.MallGoalsConfig->HasNextMall() && !malls.HasMallLevel(number + 1))
      check.Report("its goals lead to a next mall that doesn't exist");
    // A mall may have no layout of its own; LevelDecorator then falls back to that of the last
    // level. The rules below do not depend on it.
    if (const MallZoneModel* layout = levels.GetMallZonesModelByLevel(number)) {
      CheckLayout(check, mall, *layout);
      CheckBoosts(check, mall, *layout);
    }

    CheckPlotOrder(check, *mall.BuyShopZonesConfig);
    CheckShopsLeft(check, mall);
    for (const std::string& mistake : CheckActivities(mall)) check.Report(mistake);
    for (const BuyShopZoneModel& plot : mall.BuyShopZonesConfig->ZonesModels) CheckPlotCoefficients(mall, plot.ID);

    const auto& ranges = mall.ShopLevelsConfig->LevelsRanges;
    if (ranges.empty() || std::ranges::any_of(ranges, [](const auto& range) { return range.Levels.empty(); }))
      check.Report("the shop levels need a range, and each range a level");
    CheckManager(check, mall, managers, mall.ShopsConfig->ThisMallStockType);
    for (const ShopConfigModel* shop : mall.ShopsConfig->Shops()) {
      CheckShop(check, mall, *shop);
      CheckManager(check, mall, managers, shop->Type);
    }
  }
  return problems;
}

}  // namespace Tidewell
