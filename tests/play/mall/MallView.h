#pragma once
#include "engine/world/World.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class BaseProductContainer;
class BaseProductsHolder;
class CurrencyStack;
class OldBasePurchaseArea;
class PlayerCharacter;
class Shop;
class Stock;

// Read access to the open mall, for the bot and the ledger.
class MallView {
 public:
  // Call once per frame. Returns false while no mall is open; the members are then invalid.
  bool Look(World& world);
  // Counts how often a mall has been opened.
  int Visit() const { return _visit; }

  template <class T>
  T& Get() const {
    return _scene->GetContainer().Get<T>();
  }
  int MallNumber() const;
  int Balance(ConsumableCurrencyTypes currency = ConsumableCurrencyTypes::Money) const;
  // What has been earned in this mall.
  int Earned(ConsumableCurrencyTypes currency = ConsumableCurrencyTypes::Money) const;
  BaseProductsHolder& Hands() const;
  // The areas that are open for payment.
  std::vector<OldBasePurchaseArea*> OpenAreas() const;
  static std::vector<BaseProductContainer*> ContainersOf(const Shop& shop);

  PlayerCharacter* Player = nullptr;
  std::vector<Shop*> Shops;  // in the order they were built
  Stock* Warehouse = nullptr;
  std::vector<CurrencyStack*> Piles;  // active or not

 private:
  Weak<Scene> _scene;
  int _visit = 0;
};

}  // namespace Tidewell
