/*
 * Maps a hex type and index to a saved progress record, filling the list up to that index with
 * scaled starting values. Shop and mall hexes have separate lists, and a record's position in its
 * list is the hex's index.
 */
#include "game/metamap/production/CurrenciesProducerHexProfileDataFactory.h"

#include "framework/core/util/CoreLogger.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

CurrencyProducerHexProfileData* CurrenciesProducerHexProfileDataFactory::GetCurrenciesProducerHexProfileData(
    const CurrenciesProducerHexUpgradesConfig& config, HexType hexType, int uniqueIndex) {
  if ((hexType != HexType::Shop && hexType != HexType::Mall) || uniqueIndex < 0) {
    CoreLogger::LogError(Format("Cannot get currencies producer profile data for {0} hex", hexType));
    return nullptr;
  }
  auto& records = hexType == HexType::Shop ? _progressProfile->ShopHexesProgress : _progressProfile->MallHexesProgress;
  // With two records saved and index 4 requested, this adds records 2, 3 and 4, so hexes may ask
  // in any order.
  while (std::ssize(records) <= uniqueIndex) {
    // The current size is the index of the record being created, which need not be the requested
    // one.
    const float coefficient = config.CoefficientsOf(static_cast<int>(records.size())).CurrenciesAndCapacityCoefficient;
    const auto scaled = [coefficient](int value) { return ScaleByCoefficient(value, coefficient); };
    // The order is capacities, then productions, each as coins, money, meta. All six are plain
    // integers, so the compiler would not notice a swap.
    records.emplace_back(scaled(config.BaseCoinsCapacityLimit), scaled(config.BaseMoneyCapacityLimit),
                         scaled(config.BaseMetaCapacityLimit), scaled(config.BaseCoinsProduction),
                         scaled(config.BaseMoneyProduction), scaled(config.BaseMetaProduction));
  }
  return &records[static_cast<std::size_t>(uniqueIndex)];
}

}  // namespace Tidewell
