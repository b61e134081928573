/*
 * Prices and sells the levels of a stock hex. The level is kept only in the profile entry, while
 * the price of the next one is cached in _upgradeCost and has to be renewed whenever the level
 * changes. An empty cost means that the last level is reached.
 */
#include "game/metamap/hexes/StockHexUpgradeController.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

std::optional<int> StockHexUpgradesConfig::TryGetLevelUpgradeCost(int levelIndex, int coefficientIndex) const {
  // With three costs, levels 0 to 2 have a price and level 3 is the last.
  if (levelIndex >= MaxLevel()) return {};
  if (coefficientIndex >= std::ssize(CostCoefficients)) {
    CoreLogger::LogError("StockHexUpgradesConfig", "Cost coefficient index is out of cost coefficients range!");
    coefficientIndex = 0;
  }
  // A negative level is priced as level 0. Without any coefficients the factor is 1, so the list
  // is not indexed at all. With costs 100 and 200 and coefficients 1 and 1.5, level 1 of hex 1
  // scales 200 by 1.5.
  return ScaleByCoefficient(LevelCosts[std::max(levelIndex, 0)],
                            CostCoefficients.empty() ? 1 : CostCoefficients[coefficientIndex]);
}

StockHexUpgradeController::StockHexUpgradeController(CurrencyStorage& currencyStorage, CommonProfile& commonProfile,
                                                     AnalyticsService& analyticsService,
                                                     const StockHexUpgradesConfig& config,
                                                     StockHexProfileDataNew& profileData, int uniqueIndexPerHexType)
    : BaseHexUpgradeController(Format("{0}_hex_{1}", HexType::Stock, uniqueIndexPerHexType), commonProfile,
                               currencyStorage, analyticsService),
      _config(config),
      _profileData(profileData),
      _uniqueIndexPerHexType(uniqueIndexPerHexType) {
  // Sets the price from the saved level, so that the getters are right before the first purchase.
  UpdateCurrentUpgradeCost();
}

int StockHexUpgradeController::CurrentRangeIndex() const { return _profileData.CurrentRangeIndex; }

void StockHexUpgradeController::UpdateCurrentUpgradeCost() {
  _upgradeCost = _config.TryGetLevelUpgradeCost(CurrentRangeIndex(), _uniqueIndexPerHexType);
  SetPrice(_upgradeCost);
}

void StockHexUpgradeController::TryBuyUpgrade() {
  if (!RxCanUpgrade()) return CoreLogger::LogError("Cannot upgrade hex stock to next level!");
  // Payment comes before the level moves on, because the update below replaces the price with that
  // of the next level.
  Pay();
  _profileData.CurrentRangeIndex = CurrentRangeIndex() + 1;
  UpdateCurrentUpgradeCost();
  // Reported last, so the new level and its price are already in place.
  ReportUpgrade(CurrentRangeIndex(), true);
}

}  // namespace Tidewell
