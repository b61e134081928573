#pragma once
#include "framework/debug/menu/IDebugEntry.h"
#include "game/Game.h"

namespace Tidewell {

class CurrencyStorage;

// The debug menu's page for adding any amount of each currency.
class ResourceStorageDebug : public Object, public IDebugEntry {
 public:
  void Construct(CurrencyStorage& currencyStorage) { _currencyStorage = &currencyStorage; }

  std::string Name() const override { return "Gold"; }
  bool Foldable() const override { return false; }
  float SortingWeight() const override { return 1; }
  DebugEntryResult Draw(Prefs& prefs) override;

 private:
  CurrencyStorage* _currencyStorage = nullptr;
  std::array<int, 4> _amounts{};  // by row
};

}  // namespace Tidewell
