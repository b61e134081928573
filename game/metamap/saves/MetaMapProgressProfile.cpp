/*
 * Stores what the hexes of the map have produced, how much they may hold and how far they are
 * upgraded. The producer record keeps three amounts for each of its currencies, and its accessors
 * go through Choose to find the right one. The profile hands out stock records by index and
 * creates them on demand. Its migration carries the old stock list over to the new one, after
 * which the old list is empty.
 */
#include "game/metamap/saves/MetaMapProgressProfile.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

// Selects the amount for `currencyType`. Logs an error and returns null for other currencies.
template <class Amount>
Amount* Choose(ConsumableCurrencyTypes currencyType, Amount& coins, Amount& money, Amount& meta, const char* message) {
  // Amount is deduced as const int in the const getters and as int in the other methods, so one
  // switch serves both reading and writing.
  switch (currencyType) {
    case ConsumableCurrencyTypes::Coins: return &coins;
    case ConsumableCurrencyTypes::Money: return &money;
    case ConsumableCurrencyTypes::Meta: return &meta;
    // The error is logged here, so callers just handle null: the getters return 0 and the setters
    // do nothing.
    default: CoreLogger::LogError("CurrencyProducerHexProfileData", Format(message, currencyType)); return nullptr;
  }
}

}  // namespace

void CurrencyProducerHexProfileData::DescribeFields(FieldList<CurrencyProducerHexProfileData>& f) {
  FIELD(CurrentRangeIndex).NonNegative();
  // The lower bound is -1, not 0, because -1 marks a hex without upgrades.
  FIELD(CurrentLevelIndex).Range(-1, Field::LargeNumber);
  FIELD(LastProductionStartTime);
  // The saved names differ from the member names. A member can be renamed freely, but a changed
  // string would no longer match existing saves.
  FIELD(_coinsProduction).Name("CurrentCoinsProduction").NonNegative();
  FIELD(_moneyProduction).Name("CurrentMoneyProduction").NonNegative();
  FIELD(_metaProduction).Name("CurrentMetaProduction").NonNegative();
  FIELD(_producedCoins).Name("ProducedCoinsToCollect").NonNegative();
  FIELD(_producedMoney).Name("ProducedMoneyToCollect").NonNegative();
  FIELD(_producedMeta).Name("ProducedMetaToCollect").NonNegative();
  // The coins limit is saved without its currency in the name, unlike the other two. Making the
  // names uniform would lose the value from existing saves.
  FIELD(_coinsCapacityLimit).Name("CurrentCapacityLimit").NonNegative();
  FIELD(_moneyCapacityLimit).Name("CurrentMoneyCapacityLimit").NonNegative();
  FIELD(_metaCapacityLimit).Name("CurrentMetaCapacityLimit").NonNegative();
}

void MetaMapProgressProfile::DescribeSection(FieldList<MetaMapProgressProfile>& f) {
  FIELD(HexMapState);
  FIELD(MallHexesProgress);
  FIELD(ShopHexesProgress);
  // The old list must stay declared, or the migration would find nothing to carry over.
  FIELD(StockHexesProgress);
  FIELD(StockHexesProgressNew);
}

// The limits come before the production amounts, the reverse of the member order. All six are
// plain ints, so the compiler does not notice swapped arguments. The produced amounts start at 0.
CurrencyProducerHexProfileData::CurrencyProducerHexProfileData(int baseCoinsCapacityLimit, int baseMoneyCapacityLimit,
                                                               int baseMetaCapacityLimit, int baseCoinsProduction,
                                                               int baseMoneyProduction, int baseMetaProduction)
    : _coinsProduction(baseCoinsProduction),
      _moneyProduction(baseMoneyProduction),
      _metaProduction(baseMetaProduction),
      _coinsCapacityLimit(baseCoinsCapacityLimit),
      _moneyCapacityLimit(baseMoneyCapacityLimit),
      _metaCapacityLimit(baseMetaCapacityLimit) {}

int CurrencyProducerHexProfileData::GetProductionValue(ConsumableCurrencyTypes currencyType) const {
  const int* amount = Choose(currencyType, _coinsProduction, _moneyProduction, _metaProduction,
                             "Cannot get production value for {0} currency type!");
  // A 0 for an unsupported currency looks the same as a real 0; only the log tells them apart.
  return amount ? *amount : 0;
}

// Adds to the current amount: 10 with a delta of 5 becomes 15. The caller must keep the result
// from falling below 0, as the field is declared non-negative.
void CurrencyProducerHexProfileData::UpdateProductionValue(ConsumableCurrencyTypes currencyType, int delta) {
  if (int* amount = Choose(currencyType, _coinsProduction, _moneyProduction, _metaProduction,
                           "Cannot update production value for {0} currency type!")) {
    *amount += delta;
  }
}

int CurrencyProducerHexProfileData::GetProducedCurrencyValue(ConsumableCurrencyTypes currencyType) const {
  const int* amount = Choose(currencyType, _producedCoins, _producedMoney, _producedMeta,
                             "Cannot get produced currency value for {0} currency type!");
  return amount ? *amount : 0;
}

// Replaces the amount and does not compare it with the capacity limit, so the caller has to apply
// the limit first.
void CurrencyProducerHexProfileData::SetProducedCurrencyValue(ConsumableCurrencyTypes currencyType, int value) {
  if (int* amount = Choose(currencyType, _producedCoins, _producedMoney, _producedMeta,
                           "Cannot set produced currency value for {0} currency type!")) {
    *amount = value;
  }
}

int CurrencyProducerHexProfileData::GetCapacityLimit(ConsumableCurrencyTypes currencyType) const {
  const int* amount = Choose(currencyType, _coinsCapacityLimit, _moneyCapacityLimit, _metaCapacityLimit,
                             "Cannot get capacity limit value for {0} currency type!");
  return amount ? *amount : 0;
}

void CurrencyProducerHexProfileData::UpdateCapacityLimit(ConsumableCurrencyTypes currencyType, int delta) {
  if (int* amount = Choose(currencyType, _coinsCapacityLimit, _moneyCapacityLimit, _metaCapacityLimit,
                           "Cannot set capacity limit value for {0} currency type!")) {
    *amount += delta;
  }
}

// Asking for index 2 in an empty list creates records 0, 1 and 2. Earlier references stay valid,
// because a deque does not move its elements when it grows at the end.
StockHexProfileDataNew& MetaMapProgressProfile::GetStockHexProfileData(int uniqueIndex) {
  // Hexes may ask in any order, so the records of lower indices are created too.
  while (static_cast<int>(StockHexesProgressNew.size()) <= uniqueIndex) StockHexesProgressNew.emplace_back();
  // A negative index creates nothing and makes at() throw, since it becomes a huge unsigned
  // number.
  return StockHexesProgressNew.at(static_cast<std::size_t>(uniqueIndex));
}

std::vector<BumpToVersion> MetaMapProgressProfile::Migrations() {
  return {{"1.9.0", [this] { MigrateTo_1_9_0(); }}};
}

void MetaMapProgressProfile::MigrateTo_1_9_0() {
  if (StockHexesProgress.empty()) return;
  // Appending to a filled list would give the old records wrong indices, so both lists are left as
  // they are.
  if (!StockHexesProgressNew.empty()) {
    return CoreLogger::LogError("MetaMapProgressProfile",
                                "<MigrateTo_1_9_0> unexpected behaviour. Both old StockHexesProgress and new "
                                "StockHexesProgressNew has data!");
  }
  for (const StockHexProfileData& old : StockHexesProgress) {
    // The order is kept because the position is the hex's index: old values 0, 3, 1 leave 3 in
    // record 1.
    StockHexesProgressNew.emplace_back().CurrentRangeIndex = old.CurrentRangeIndex;
  }
  // With the old list empty, a repeated run ends at the first check.
  StockHexesProgress.clear();
}

}  // namespace Tidewell
