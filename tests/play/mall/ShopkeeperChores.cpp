#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/converters/PackingTableConverter.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/Stock.h"
#include "tests/play/mall/Shopkeeper.h"

namespace Tidewell {

bool Shopkeeper::DoChore(const Component& place, std::string plan, std::function<bool()> isDone) {
  constexpr double Patience = 8, SlowestWalk = 2;
  _chore = {place, std::move(plan), std::move(isDone),
            Time::UnscaledNow() + Patience + DistanceTo(place) / SlowestWalk};
  return ContinueChore();
}

bool Shopkeeper::ContinueChore() {
  if (_chore && (!_chore->Place || _chore->IsDone())) _chore.reset();
  // Where nothing happens, people take a step.
  if (_chore && Time::UnscaledNow() > _chore->Deadline) return _chore.reset(), StepAside();
  return _chore && Stand(*_chore->Place, _chore->Plan);
}

const BaseShopObject* Shopkeeper::FindSource(const std::vector<BaseShopObject*>& sources,
                                             const std::string& product) const {
  for (const BaseShopObject* source : sources)
    if (source->ProductId() == product && source->CanInteractWithWorker(*_view.Player)) return source;
  return nullptr;
}

bool Shopkeeper::Fetch(const BaseShopObject& source, int count) {
  return DoChore(source, "takes " + source.ProductId(), [&source, count, this] {
    return _view.Hands().ProductsCount() >= count || !source.CanInteractWithWorker(*_view.Player);
  });
}

bool Shopkeeper::Deliver() {
  const BaseProductsHolder& hands = _view.Hands();
  if (hands.ProductsCount() == 0) return false;
  const std::string product = hands.LastProductId();
  if (const GateOrderController* gate = GateThatNeeds(product))
    return StandAt(gate->GetWorkerInteractionPoint().Position(), "loads a truck");

  const auto nearestThatAccepts = [this](ShopElementType type) {
    constexpr float SameBuilding = 14;
    std::vector<BaseShopObject*> objects;
    for (const Shop* shop : _view.Shops)
      std::ranges::copy(shop->GetPurchasedShopObjects(type), std::back_inserter(objects));
    if (_view.Warehouse && type == ShopElementType::Container)
      std::ranges::copy(_view.Warehouse->GetPurchasedShopObjects(type), std::back_inserter(objects));
    const BaseShopObject* nearest = nullptr;
    for (const BaseShopObject* object : objects)
      if (object->CanInteractWithWorker(*_view.Player) && (!nearest || DistanceTo(*object) < DistanceTo(*nearest)))
        nearest = object;
    return nearest && (type == ShopElementType::Trash || DistanceTo(*nearest) < SameBuilding) ? nearest : nullptr;
  };
  if (const BaseShopObject* container = nearestThatAccepts(ShopElementType::Container))
    return Stand(*container, "puts down " + product);
  if (hands.IsReturnableProducts()) return PutBack();
  // Trash is collected until the hands are full or the shop is clean.
  const BaseShopObject* dirty = nearestThatAccepts(ShopElementType::ObjectWithIntermediateState);
  if (dirty && DistanceTo(*dirty) < 5) return Stand(*dirty, "cleans");
  const BaseShopObject* bin = nearestThatAccepts(ShopElementType::Trash);
  return bin && Stand(*bin, "throws away " + product);
}

// ---- shops

bool Shopkeeper::TendShops() {
  // The newest shop pays best.
  for (auto at = _view.Shops.rbegin(); at != _view.Shops.rend(); ++at) {
    const Shop& shop = **at;
    for (const OldCashBox* desk : shop.CashBoxes()) {
      const auto hasCustomer = [&shop] { return !shop.VisitorsQueueReadOnly().IsEmpty(); };
      if (desk->IsActiveAndEnabled() && !desk->IsAutomated() && hasCustomer() && CanServe(shop))
        return DoChore(*desk, "serves", [=, &shop] { return !hasCustomer() || !CanServe(shop); });
    }
    if (shop.StaffManager().WorkerSpawnedCount() >= 2) continue;
    for (const BaseShopObject* object : shop.GetPurchasedShopObjects(ShopElementType::ObjectWithIntermediateState))
      if (object->CanInteractWithWorker(*_view.Player))
        return DoChore(*object, "cleans", [object, this] { return !object->CanInteractWithWorker(*_view.Player); });
    std::vector<BaseProductContainer*> containers = MallView::ContainersOf(shop);
    std::ranges::stable_sort(containers, {}, &BaseProductContainer::CurrentFill);
    for (const BaseProductContainer* container : containers) {
      if (container->CurrentFill() > container->MaxCapacity() / 4 || !container->CanBeFilledByWorker(*_view.Player))
        continue;
      if (const auto* source =
              FindSource(shop.GetPurchasedShopObjects(ShopElementType::Generator), container->ProductId()))
        return Fetch(*source, container->MaxCapacity() - container->CurrentFill());
    }
  }
  return false;
}

// At some desks a visitor also waits for a meal or a free table.
bool Shopkeeper::CanServe(const Shop& shop) {
  const VisitorCharacter& visitor = shop.VisitorsQueueReadOnly()[0]->Character();
  for (const BaseProductContainer* counter : MallView::ContainersOf(shop))
    if (counter->CurrentFill() == 0 && std::ranges::count(visitor.NeededProducts(), counter->ProductId()) > 0 &&
        !visitor.ProductsHolder().HasProduct(counter->ProductId()))
      return false;
  return shop.VisitorsQueueReadOnly()[0]->CurrentState() != VisitorState::WaitingForIntermediate ||
         std::ranges::any_of(
             shop.GetPurchasedShopObjects(ShopElementType::ObjectWithIntermediateState),
             [](const BaseShopObject* object) { return !static_cast<const DirtableObject*>(object)->RxIsDirty(); });
}

// ---- warehouse

GateOrderController* Shopkeeper::GateThatNeeds(const std::string& product) const {
  if (!_view.Warehouse) return nullptr;
  for (GateOrderController* gate : _view.Warehouse->GateOrderControllers())
    if (gate->GetProductIdsNeedByCountToFill().contains(product)) return gate;
  return nullptr;
}

bool Shopkeeper::FillOrders() {
  if (!_view.Warehouse || _view.Earned(ConsumableCurrencyTypes::Meta) >= WantedStars) return false;
  for (const GateOrderController* gate : _view.Warehouse->GateOrderControllers()) {
    const auto needed = gate->GetProductIdsNeedByCountToFill();
    // The tutorial asks for the fuel first, and has everything else put back.
    const auto fuel = needed.find("Mall/Fuel");
    if (fuel != needed.end() && FetchForOrder(fuel->first, fuel->second)) return true;
    for (const auto& [product, count] : needed)
      if (FetchForOrder(product, count)) return true;
  }
  return false;
}

bool Shopkeeper::FetchForOrder(const std::string& product, int count) {
  const Stock& warehouse = *_view.Warehouse;
  const std::vector<BaseShopObject*> sources = warehouse.GetPurchasedShopObjects(ShopElementType::Generator);
  if (const BaseShopObject* source = FindSource(sources, product)) return Fetch(*source, count);
  const auto isReady = [sources, product, this] { return FindSource(sources, product) != nullptr; };

  for (const PackingTableMappingModel& line : warehouse.PackingTables()) {
    const PackingTableConverter& table = line.StockTable();
    if (!table.RxIsInitialized() || table.OutcomeProductId() != product) continue;
    constexpr int PerBox = 2;
    const auto& tray =
        dynamic_cast<const BaseProductContainer&>(*table.GetConverterShopObjects(ShopElementType::Container).at(0));
    if (tray.CurrentFill() < PerBox) {
      const BaseShopObject* source = FindSource(sources, tray.ProductId());  // none takes him while the mall closes
      return source && Fetch(*source, count * PerBox);
    }
    return DoChore(*table.Owner().Find("Table/Zone")->Get<CancellablePlayerTrigger>(), "packs", isReady);
  }

  // He fills the pump only a little, and fetches the fuel on a later round.
  const auto& pump = *warehouse.Owner().GetInChildren<FuelConverterLoadZone>(false);
  const auto isLoaded = [&pump] { return pump.GetLoadedCurrencyCount(ConsumableCurrencyTypes::Money) >= 20; };
  return !isLoaded() && _view.Balance() >= 40 && DoChore(pump, "pays for fuel", isLoaded);
}

}  // namespace Tidewell
