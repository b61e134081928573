/*
 * Gathers the managers in play into lists that others can watch, and decides when the manager
 * storage button may appear. Each listener's Begin walks the zones that already exist, then waits
 * for purchases or initialization, so a manager enters a list when its shop, warehouse or table is
 * ready. BatchChanges turns the managers' separate change events into one list for each frame.
 */
#include "game/mall/managers/ManagersListeners.h"

#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/converters/PackingTableConverter.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/Stock.h"
#include "game/mall/stock/StockPurchaseAreas.h"

namespace Tidewell {
namespace {

using ManagerList = std::vector<ICardManager*>;

// Merges the changes of the managers that the list holds at subscription, into one list for each frame.
template <class TManager>
Stream<ManagerList> BatchChanges(const ReactiveList<TManager*>& managers) {
  // The manager list is read when someone subscribes, not when the stream is made, so the listener
  // that owns it must outlive the stream.
  return {[&managers](Stream<ManagerList>::Action next) {
    struct Batch {
      ManagerList Changed;
      Signal Grown;
      Subscriptions All;
    };
    auto batch = std::make_shared<Batch>();
    // std::exchange leaves an empty list for the next frame. A manager that reports twice before
    // the sample is listed twice.
    batch->All += batch->Grown.AsStream().SampleFrame().Subscribe(
        [changed = &batch->Changed, next](Unit) { next(std::exchange(*changed, {})); });
    for (TManager* manager : managers) {
      // The callback takes a raw pointer because the batch owns this subscription; a shared
      // pointer would form a cycle.
      batch->All +=
          manager->RxChangedParametersAffectedOnUpgrade().Subscribe([raw = batch.get()](ICardManager* changed) {
            raw->Changed.push_back(changed);
            raw->Grown.Send();
          });
    }
    return Subscription([batch] { batch->All.Dispose(); });
  }};
}

}  // namespace

void ShopManagersListener::Construct(CommonManagersUpgradesConfig& managersConfig, Mall::LevelDecorator& levelDecorator,
                                     ManagerCardsStorage& cardsStorage) {
  _managersConfig = &managersConfig;
  _levelDecorator = &levelDecorator;
  _cardsStorage = &cardsStorage;
}

void ShopManagersListener::Begin() {
  // Must precede WatchZone, which may set the flag to true. One card is enough here, while cards
  // gained later must reach the configured count: if that is 3, a player with no cards and no
  // hired manager sees the button at the third card.
  _canShowStorageButton = _cardsStorage->GetCountAllManagerCards() > 0;
  const auto& zones = _levelDecorator->RxCreatedZones();
  for (const auto& zone : zones) WatchZone(*zone);
  _lifeCycleDisposable += zones.Added().Subscribe([this](const auto& added) { WatchZone(*added.Item); });
  CheckCardsCount();
  _lifeCycleDisposable += _cardsStorage->RxManagerCardsChanged().Subscribe([this] { CheckCardsCount(); });
}

void ShopManagersListener::WatchZone(MallZone& zone) {
  for (const auto& [id, shop] : zone.ActiveShops()) AddManagerOf(*shop);
  _lifeCycleDisposable +=
      zone.ActiveShops().Added().Subscribe([this](const auto& added) { AddManagerOf(*added.Value); });
  if (const StockPurchaseArea* area = zone.StockPurchaseArea()) {
    _lifeCycleDisposable += WhenTrue(area->IsPurchased(), [this, area] {
      _rxShopManagersFromOpenShops.Add(&area->StockInstance()->StockManager());
    });
  }
}

void ShopManagersListener::AddManagerOf(Shop& shop) {
  ShopManager* manager = &shop.ShopManager();
  // A second entry would make BatchChanges subscribe to the same manager twice.
  if (!_rxShopManagersFromOpenShops.Contains(manager)) _rxShopManagersFromOpenShops.Add(manager);
  if (manager->CurrentLevel() > 0) _canShowStorageButton = true;
}

void ShopManagersListener::CheckCardsCount() {
  if (_cardsStorage->GetCountAllManagerCards() >=
      _managersConfig->CountShopManagerCardsForShowShopManagersStorageButton)
    _canShowStorageButton = true;
}

Stream<ManagerList> ShopManagersListener::RxAnyShopManagerChangedParametersAffectedOnUpgrade() const {
  return BatchChanges(_rxShopManagersFromOpenShops);
}

void PackingTableManagersListener::Begin() {
  // Settles on the first zone with a purchase area among those present now; zones created later
  // are not looked at.
  for (const auto& zone : _levelDecorator->RxCreatedZones()) {
    const StockPurchaseArea* area = zone->StockPurchaseArea();
    if (!area) continue;
    _waitStockPurchasedDisposable =
        WhenTrue(area->IsPurchased(), [this, area] { WatchTables(*area->StockInstance()); });
    return;
  }
}

void PackingTableManagersListener::Dispose() {
  _waitStockPurchasedDisposable.Dispose();
  _waitAvailableAllPackageTableManagers.Dispose();
}

void PackingTableManagersListener::WatchTables(const Stock& stock) {
  for (const auto& model : stock.PackingTables()) {
    const PackingTableConverter* table = &model.StockTable();
    // Managers are listed in the order in which their tables become initialized, which may differ
    // from the order in the stock.
    _waitAvailableAllPackageTableManagers += WhenTrue(table->RxIsInitialized(), [this, table] {
      _rxAvailablePackingTableManagers.Add(table->PackingTableManager());
    });
  }
}

Stream<ManagerList> PackingTableManagersListener::RxAnyShopManagerChangedParametersAffectedOnUpgrade() const {
  return BatchChanges(_rxAvailablePackingTableManagers);
}

}  // namespace Tidewell
