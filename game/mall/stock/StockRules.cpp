/*
 * Compares a mall's warehouse config with its template and returns the mistakes as texts.
 * CheckStock looks at the price and the levels, then goes through the elements, the packing tables
 * and the gates. Each step appends to the same list and carries on, so one run can report many
 * mistakes. An empty result means that these checks added nothing; some lookups report a miss in
 * the log instead.
 */
#include "game/mall/stock/StockRules.h"

#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/config/MallsConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/converters/PackingTableConverter.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/stock/GateOrderConfig.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/Stock.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {
namespace {

using Mistakes = std::vector<std::string>;
using ElementId = std::pair<ShopElementType, std::string>;

// Adds what must be bought before the element, directly or not.
void CollectBlockers(const StockConfig& config, const ElementId& id, std::set<ElementId>& blockers) {
  // An unknown id is logged by this lookup and leads no further.
  const ShopElementConfigModel* element = config.GetElementConfigData(id.first, id.second);
  if (!element) return;
  for (const ShopElementBlockerModel& blocker : element->Blockers) {
    const ElementId blockerId(blocker.Type, blocker.OrderId);
    // Only an id that is new to the set is followed, so a circle of blockers ends too. If A needs
    // B and B needs A, starting from A adds B, then A, and stops at B. The starting element is not
    // added up front, so finding it in the set proves a circle.
    if (blockers.insert(blockerId).second) CollectBlockers(config, blockerId, blockers);
  }
}

void CheckElements(const StockConfig& config, const Stock& stock, Mistakes& mistakes) {
  for (const ShopElementType type : StockConfig::ElementTypes) {
    std::vector<std::string> configured;
    for (const ShopElementConfigModel& element : config.GetElementsConfigData(type)) {
      configured.push_back(element.OrderId);
      const std::string name = Format("{0} {1} of the warehouse", type, element.OrderId);
      // Staff rooms are exempt because they are never paid for.
      if (type != ShopElementType::StaffRoom && element.Price < 1) mistakes.push_back(name + " has no price");
      std::set<ElementId> blockers;
      CollectBlockers(config, {type, element.OrderId}, blockers);
      if (blockers.contains({type, element.OrderId})) mistakes.push_back(name + " is blocked by itself");
    }
    // The order may differ, but each id must occur equally often on both sides: a, b matches b, a,
    // but not a, b, b.
    if (!std::ranges::is_permutation(configured, stock.GetOrderIds(type)))
      mistakes.push_back(Format("the {0} order ids of the warehouse differ from those in its template", type));
  }
}

void CheckTable(const MallConfigsData& mall, const PackingTableMappingModel& table, Mistakes& mistakes) {
  // The result is not used. A table without view data is logged by the conversion and is not added
  // to the mistakes.
  mall.ManagerCardsConfig->GetManagerCardDataByCardType(
      mall.StockConfig->ConvertPackingTableOrderIdToTableCardType(table.OrderId));
  mall.ShopsConfig->TryGetShopByType(table.ConditionData().ShopType());
  const PackingTableConverter& converter = table.StockTable();
  const auto isIn = [&](ShopElementType type, const std::string& product) {
    return std::ranges::count(converter.GetConverterShopObjects(type), product, &BaseShopObject::ProductId) > 0;
  };
  mall.ProductsConfig->TryGetProductInfoById(converter.OutcomeProductId());
  // The finished boxes need a generator of their product. Each ingredient below needs two objects:
  // a generator as its source and a container that takes it.
  if (!isIn(ShopElementType::Generator, converter.OutcomeProductId()))
    mistakes.push_back(Format("packing table {0} has no place for its boxes", table.OrderId));
  for (const ProductRecipeItem& item : converter.Recipe().RequiredProducts()) {
    mall.ProductsConfig->TryGetProductInfoById(item.ProductId);
    if (!isIn(ShopElementType::Container, item.ProductId) || !isIn(ShopElementType::Generator, item.ProductId))
      mistakes.push_back(
          Format("packing table {0} needs a source and a container of {1}", table.OrderId, item.ProductId));
  }
}

void CheckGates(const MallConfigsData& mall, const Stock& stock, Mistakes& mistakes) {
  std::set<std::string> gateIds;
  for (const GateOrderController* gate : stock.GateOrderControllers()) {
    // A failed insert means that an earlier gate already has this id.
    if (!gateIds.insert(gate->UniqueId()).second) mistakes.push_back("two gates have the id " + gate->UniqueId());
    const GateOrderConfig& config = gate->Config();
    mall.ProductsConfig->TryGetProductInfoById(config.FuelId);
    const ElementId opener(config.BlockCondition.ObjectType(), config.BlockCondition.OrderId());
    // Holds what is certain to be bought when the gate opens: the element that opens it and all
    // that blocks that element. Other tables may be built by then, but the check cannot count on
    // them.
    std::set<ElementId> built{opener};
    CollectBlockers(*mall.StockConfig, opener, built);
    // A set, because two tables that make the same box add only one kind.
    std::set<std::string> boxes;
    for (const PackingTableMappingModel& table : stock.PackingTables()) {
      if (built.contains({ShopElementType::PackingTable, table.OrderId}))
        boxes.insert(table.StockTable().OutcomeProductId());
    }
    // For example, a gate opened by table C, which needs B, which needs A, has three tables. If A
    // and B make the same box, there are two kinds, too few for an order of 3.
    if (std::ssize(boxes) < config.ItemsInOrder)
      mistakes.push_back(Format("gate {0} asks for more kinds of box than are made when it opens", gate->UniqueId()));
  }
  if (gateIds.empty()) mistakes.emplace_back("the warehouse has no gate");
}

}  // namespace

// The tables and gates are taken from the template, and their ids are looked up in the config.
// CheckElements comes before them and reports order ids that differ between the two.
std::vector<std::string> CheckStock(const MallConfigsData& mall, const Stock& stock) {
  Mistakes mistakes;
  if (mall.StockConfig->Price < 1) mistakes.emplace_back("the warehouse has no price");
  if (mall.StockConfig->UpgradeLevelsRanges.empty()) mistakes.emplace_back("the warehouse has no levels");
  CheckElements(*mall.StockConfig, stock, mistakes);
  for (const PackingTableMappingModel& table : stock.PackingTables()) CheckTable(mall, table, mistakes);
  CheckGates(mall, stock, mistakes);
  return mistakes;
}

}  // namespace Tidewell
