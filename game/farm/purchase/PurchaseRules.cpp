/*
 * Cross-checks a farm's purchasable objects against the purchase areas and galleries in its
 * template and reports each mismatch. CheckPurchases goes through the objects first, then through
 * the areas, so a missing partner is found from either side. Whether something ever starts is
 * judged by links: galleries must be linked from a level or a purchase area, and purchase areas
 * from a gallery. Finally it makes sure that a new player can get going without money.
 */
#include "engine/data/DataVisitor.h"
#include "game/farm/galleries/BaseGallery.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/level/FarmCheck.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/purchase/PurchaseAreaCostCellGrid.h"
#include "game/farm/water/FarmWaterGeneratorPurchaseArea.h"
#include "game/interactive/objects/PlaceCaption.h"

#include <algorithm>

namespace Tidewell {
namespace {

// The targets of all Link fields of all components of type T.
template <class T>
std::set<const Object*> ListedBy(const FarmCheck& check) {
  std::set<const Object*> listed;
  for (Component* owner : check.Components<T>()) {
    const ComponentType& ownerType = owner->GetType();
    // A type without described fields has no links to visit.
    if (!ownerType.Fields) continue;
    // The field descriptions apply to the address at FieldsOffset inside the component, not to the
    // start of the component.
    VisitData(*ownerType.Fields, reinterpret_cast<char*>(owner) + ownerType.FieldsOffset,
              [&](const DataType& type, void* value, const DataPlace&) {
                if (type.Kind == DataKind::Link) listed.insert(type.Target(value));
              });
  }
  return listed;
}

// Merges the link targets of levels and purchase areas, since being listed by either is enough.
// This looks at direct links only and doesn't follow whether the listing area itself can start.
void CheckGalleriesStart(FarmCheck& check) {
  std::set<const Object*> started = ListedBy<Level>(check);
  started.merge(ListedBy<BasePurchaseArea>(check));
  for (const BaseGallery* gallery : check.Components<BaseGallery>())
    if (!started.contains(gallery))
      check.Report("neither the level nor a purchase area lists " + gallery->Owner().Path() + ", so it never starts");
}

void CheckPrice(FarmCheck& check, const BasePurchaseArea& area, const PurchaseAreaCostConfigData& price) {
  const std::string user = "the price of " + area.PurchasableObjectId();
  // Products are checked even if the board has no grid; only the cell count below depends on it.
  for (const auto& cost : price.ProductCosts) check.ExpectProduct(cost.ProductId, user);
  const std::size_t parts = price.CurrencyCosts.size() + price.ProductCosts.size();
  const auto* grid = area.AreaIndicator().GetInChildren<PurchaseAreaCostCellGrid>();
  // Each currency and product takes one cell: two currencies and one product make 3 parts, which a
  // grid of 2 cells can't show.
  if (grid && parts > grid->CellsCount())
    check.Report(Format("{0} has {1} parts, and its board has {2} cells", user, parts, grid->CellsCount()));
}

// True if at least one area of this type can be had at the very start: its price is zero and
// neither a purchase nor a condition blocks it. An area whose id isn't in the configuration
// doesn't count.
template <class Area>
bool HasFreeArea(const FarmCheck& check) {
  return std::ranges::any_of(check.Components<Area>(), [&](const Area* area) {
    const auto* object =
        check.Configs().PurchasableObjectsConfig->GetPurchasableObjectData(area->PurchasableObjectId());
    return object && object->CostData.IsCostZero() && object->BlockerByOtherPurchases.empty() &&
           !object->BlockerByCondition;
  });
}

}  // namespace

void CheckPurchases(FarmCheck& check) {
  const PurchasableObjectsConfig& objects = *check.Configs().PurchasableObjectsConfig;
  const auto areas = check.Components<BasePurchaseArea>();
  for (const auto& object : objects.PurchasableObjects()) {
    const std::string id = objects.GetFullName(object);
    const auto count = std::ranges::count(areas, id, &BasePurchaseArea::PurchasableObjectId);
    // With 0 areas the object has no place where it is sold; with 2 or more, several areas share
    // one id.
    if (count != 1) check.Report(Format("{0} has {1} purchase areas in the farm's template", id, count));
    check.ExpectCondition(object.BlockerByCondition.get(), id);
  }

  CheckGalleriesStart(check);
  // Collected once before the loop, because ListedBy visits the fields of every gallery.
  const std::set<const Object*> listed = ListedBy<BaseGallery>(check);
  for (const BasePurchaseArea* area : areas) {
    if (!listed.contains(area)) check.Report("no gallery lists " + area->Owner().Path() + ", so it never starts");
    if (!area->Owner().Get<PlaceCaption>())
      check.Report(area->Owner().Path() + " has no PlaceCaption, so its price doesn't show what it buys");
    // The reverse of the count above: this finds areas whose id no configured object has.
    if (const auto* object = objects.GetPurchasableObjectData(area->PurchasableObjectId()))
      CheckPrice(check, *area, object->CostData);
    else
      check.Report(area->Owner().Path() + " sells " + area->PurchasableObjectId() + ", which has no price");
  }

  // The player starts every farm without money.
  if (!HasFreeArea<FarmWaterGeneratorPurchaseArea>(check) || !HasFreeArea<FarmGardenZonePurchaseArea>(check) ||
      !HasFreeArea<MarketCashboxPurchaseArea>(check))
    check.Report("a farm needs a well, a garden zone and a cash box that cost nothing");
}

}  // namespace Tidewell
