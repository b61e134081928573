#pragma once
#include <map>

#include "tests/play/map/PlayedMap.h"

namespace Tidewell {

// Checks the four balances during one visit to the map. In every frame, their changes must equal what left the hexes
// and what repairs paid, minus the prices of the hexes, levels and repairs that were bought. The rest must be 0.
class MapLedger {
 public:
  using Amounts = std::map<ConsumableCurrencyTypes, int>;
  struct Totals {
    Amounts Earned, Spent;
    int Collections = 0, Purchases = 0, Upgrades = 0, Repairs = 0;
  };

  // Watches `map`, which must be open, until destruction, and adds to `totals`.
  MapLedger(MapView& map, Totals& totals);
  ~MapLedger() { _map.AfterEachFrame = nullptr; }

  // Call it for income that does not come from a hex, such as a purchase in the store.
  void Earn(ConsumableCurrencyTypes currency, int amount);

 private:
  struct HexRecord {
    bool IsBought = false, IsBroken = false;
    int Level = 0, LevelPrice = 0;
    Amounts Waiting;
  };

  HexRecord Read(const BaseHex& hex) const;
  void Check();
  void BookChanges(const BaseHex& hex, const HexRecord& before, const HexRecord& now);
  Decimal IncomeFactor(ConsumableCurrencyTypes currency) const;
  void Spend(ConsumableCurrencyTypes currency, int amount);

  MapView& _map;
  Totals& _totals;
  std::vector<std::pair<const BaseHex*, HexRecord>> _hexes;
  Amounts _expected;
  Amounts _uncertain;  // a hex can produce a unit in the frame in which it is emptied
};

}  // namespace Tidewell
