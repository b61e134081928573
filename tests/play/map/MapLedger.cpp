#include "tests/play/map/MapLedger.h"

#include <gtest/gtest.h>

#include "game/foundation/saves/PlayerExpLevel.h"
#include "game/metamap/activities/MapActivitiesConfig.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/hexes/StockHex.h"
#include "game/metamap/hexes/StockHexUpgradeController.h"
#include "game/metamap/production/BaseCurrenciesProducerHex.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"

namespace Tidewell {

using enum ConsumableCurrencyTypes;

MapLedger::MapLedger(MapView& map, Totals& totals) : _map(map), _totals(totals) {
  for (const auto currency : {Coins, Meta, Money, Crystals}) _expected[currency] = map.Balance(currency);
  for (const BaseHex* hex : map.Hexes()) _hexes.emplace_back(hex, Read(*hex));
  map.AfterEachFrame = [this] { Check(); };
}

MapLedger::HexRecord MapLedger::Read(const BaseHex& hex) const {
  HexRecord record{.IsBought = hex.State().Get() == HexState::Bought,
                   .IsBroken = hex.WorkStatusController().IsBroken()};
  if (!record.IsBought) return record;
  if (hex.Type() == HexType::Stock) {
    const auto& upgrades = *static_cast<const StockHex&>(hex).UpgradeController();
    record.Level = upgrades.CurrentRangeIndex();
    record.LevelPrice = upgrades.UpgradeCost();
  } else if (hex.Type() == HexType::Shop || hex.Type() == HexType::Mall) {
    const auto& state = static_cast<const BaseCurrenciesProducerHex&>(hex).UpgradeController()->State();
    record.Level = state.CurrentRangeLevelNumber;
    record.LevelPrice = state.UpgradeCost;
    const CurrencyProducerHexProfileData& saved = *_map.RecordOf(hex);
    for (const auto currency : {Coins, Meta, Money}) {
      record.Waiting[currency] = saved.GetProducedCurrencyValue(currency);
      EXPECT_LE(record.Waiting[currency], saved.GetCapacityLimit(currency)) << hex.CellId();
    }
  }
  return record;
}

void MapLedger::Check() {
  _uncertain.clear();
  for (auto& [hex, before] : _hexes) {
    HexRecord now = Read(*hex);
    BookChanges(*hex, before, now);
    before = std::move(now);
  }
  for (auto& [currency, expected] : _expected) {
    const int balance = _map.Balance(currency), surplus = balance - expected;
    EXPECT_TRUE(balance >= 0 && surplus >= 0 && surplus <= _uncertain[currency])
        << EnumName(currency) << " is " << balance << " and should be " << expected;
    _totals.Earned[currency] += surplus;
    expected = balance;
  }
}

void MapLedger::BookChanges(const BaseHex& hex, const HexRecord& before, const HexRecord& now) {
  if (!before.IsBought) {
    if (!now.IsBought) return;
    ++_totals.Purchases;
    return Spend(Coins, hex.HexCost());
  }
  if (now.Level != before.Level) {
    ++_totals.Upgrades;
    Spend(Meta, before.LevelPrice);
  }
  if (before.IsBroken && !now.IsBroken) {
    ++_totals.Repairs;
    const auto& settings = *_map.Get<MapActivitiesConfig>().TryGetBreakDownSettings(hex.Type());
    Spend(settings.RepairCurrencyType,
          ScaleByCoefficient(settings.DefaultRepairCost, hex.ParentArea().HexRepairCostCoefficient()));
    Earn(settings.RewardCurrencyType, settings.RewardAmount);
  }
  const auto hasDropped = [&](const auto& entry) { return now.Waiting.at(entry.first) < entry.second; };
  if (std::ranges::none_of(before.Waiting, hasDropped)) return;
  ++_totals.Collections;
  for (const auto& [currency, waiting] : before.Waiting) {
    const Decimal factor = IncomeFactor(currency);
    Earn(currency, Round::HalfAwayFromZero(factor * waiting));
    if (waiting < _map.RecordOf(hex)->GetCapacityLimit(currency)) _uncertain[currency] += Round::Ceil(factor);
  }
}

// The player's level and the monthly card add to what a hex holds.
Decimal MapLedger::IncomeFactor(ConsumableCurrencyTypes currency) const {
  return (1 + _map.Get<PlayerExpLevel>().GetPlayerCurrenciesIncomeModifier(currency)) *
         (1 + _map.Get<InappMonthlyCardManager>().GetIncomeBonusPercent(currency));
}

void MapLedger::Earn(ConsumableCurrencyTypes currency, int amount) {
  _expected[currency] += amount;
  _totals.Earned[currency] += amount;
}

void MapLedger::Spend(ConsumableCurrencyTypes currency, int amount) {
  _expected[currency] -= amount;
  _totals.Spent[currency] += amount;
}

}  // namespace Tidewell
