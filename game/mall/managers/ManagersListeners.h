#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

// Collections of the managers that are in play. They only grow. Both listeners must begin after Mall::LevelDecorator.
namespace Tidewell {

struct CommonManagersUpgradesConfig;
struct ICardManager;
class MallZone;
class ManagerCardsStorage;
class PackingTableManager;
class Shop;
class ShopManager;
class Stock;
namespace Mall {
class LevelDecorator;
}

struct IShopManagersStateListener {
  virtual ~IShopManagersStateListener() = default;
  // The managers of the built shops and of the bought warehouse. They live as long as the module.
  virtual const ReactiveList<ShopManager*>& RxShopManagersFromOpenShops() const = 0;
  // Never returns to false.
  virtual const Property<bool>& RxCanShowShopManagerStorageButton() const = 0;
  // One list per frame, of the managers whose upgrade parameters changed. Covers the managers known at subscription.
  virtual Stream<std::vector<ICardManager*>> RxAnyShopManagerChangedParametersAffectedOnUpgrade() const = 0;
};

class ShopManagersListener : public Object, public IShopManagersStateListener, public IBeginable, public IDisposable {
 public:
  void Construct(CommonManagersUpgradesConfig& managersConfig, Mall::LevelDecorator& levelDecorator,
                 ManagerCardsStorage& cardsStorage);
  void Begin() override;
  void Dispose() override { _lifeCycleDisposable.Dispose(); }

  const ReactiveList<ShopManager*>& RxShopManagersFromOpenShops() const override {
    return _rxShopManagersFromOpenShops;
  }
  const Property<bool>& RxCanShowShopManagerStorageButton() const override { return _canShowStorageButton; }
  Stream<std::vector<ICardManager*>> RxAnyShopManagerChangedParametersAffectedOnUpgrade() const override;

 private:
  void WatchZone(MallZone& zone);
  void AddManagerOf(Shop& shop);
  void CheckCardsCount();

  const ManagerCardsStorage* _cardsStorage = nullptr;
  const Mall::LevelDecorator* _levelDecorator = nullptr;
  const CommonManagersUpgradesConfig* _managersConfig = nullptr;
  Subscriptions _lifeCycleDisposable;
  ReactiveList<ShopManager*> _rxShopManagersFromOpenShops;
  Property<bool> _canShowStorageButton;
};

class PackingTableManagersListener : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(Mall::LevelDecorator& levelDecorator) { _levelDecorator = &levelDecorator; }
  void Begin() override;
  void Dispose() override;

  // The managers of the built packing tables. They live as long as the module.
  const ReactiveList<PackingTableManager*>& RxAvailablePackingTableManagers() const {
    return _rxAvailablePackingTableManagers;
  }
  // One list per frame, of the managers whose upgrade parameters changed. Covers the managers known at subscription.
  Stream<std::vector<ICardManager*>> RxAnyShopManagerChangedParametersAffectedOnUpgrade() const;

 private:
  void WatchTables(const Stock& stock);

  const Mall::LevelDecorator* _levelDecorator = nullptr;
  Subscriptions _waitAvailableAllPackageTableManagers;
  ReactiveList<PackingTableManager*> _rxAvailablePackingTableManagers;
  Subscription _waitStockPurchasedDisposable;
};

}  // namespace Tidewell
