/*
 * Turns a hex's saved range and level into the state of its next upgrade, and applies that upgrade
 * when it is bought. Levels are grouped into ranges, each made of usual levels that raise coin
 * production and a closing key level that raises capacities and the other productions.
 * UpdateUpgradeStateInfo() rebuilds the state from the profile, at construction and after each
 * purchase. UpgradeToNextLevel() then applies the differences prepared there, so the state has to
 * match the profile before a purchase.
 */
#include "game/metamap/production/CurrenciesProducerHexUpgradeController.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/ICondition.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

CurrenciesProducerHexUpgradeController::CurrenciesProducerHexUpgradeController(
    int uniqueIndex, std::string analyticsId, CommonProfile& commonProfile, CurrencyStorage& currencyStorage,
    CurrencyProducerHexProfileData& profileData, const CurrenciesProducerHexUpgradesConfig& config,
    ICurrenciesProducerHexUpgradeConditionProvider& conditionProvider, AnalyticsService& analyticsService)
    : BaseHexUpgradeController(std::move(analyticsId), commonProfile, currencyStorage, analyticsService),
      _profileData(profileData),
      _config(config),
      _hexCoefficients(config.CoefficientsOf(uniqueIndex)),
      _conditionProvider(conditionProvider) {
  // Needs the profile, config and coefficients set above, and makes the state and price available
  // as soon as the object exists.
  UpdateUpgradeStateInfo();
}

void CurrenciesProducerHexUpgradeController::Dispose() {
  BaseHexUpgradeController::Dispose();
  // The subscribed callback captures this object, so the subscription has to end with it.
  _conditionDisposable.Dispose();
}

void CurrenciesProducerHexUpgradeController::UpdateUpgradeStateInfo() {
  const auto& ranges = _config.LevelsRanges;
  _profileData.CurrentRangeIndex = std::max(_profileData.CurrentRangeIndex, 0);
  // Assigning a whole new state resets the fields not named here, so the sums below start afresh
  // and no additions from the previous level linger.
  _state = {.CurrentRangeIndex = _profileData.CurrentRangeIndex,
            .CurrentCoinsProduction = _profileData.GetProductionValue(ConsumableCurrencyTypes::Coins),
            .CurrentCapacityLimit = _profileData.GetCapacityLimit(ConsumableCurrencyTypes::Coins),
            .IsMaxLevelReached = _profileData.CurrentRangeIndex >= std::ssize(ranges)};
  // Adds up the ranges through the current one. With ranges of 5 and 10 levels, index 1 gives a
  // minimum of 5 and a maximum of 15. Once all are complete, the loop stops at the last range and
  // keeps its bounds.
  for (int i = 0; i <= _state.CurrentRangeIndex && i < std::ssize(ranges); ++i) {
    _state.CurrentRangeMinLevel = _state.CurrentRangeMaxLevel;
    _state.CurrentRangeMaxLevel += ranges[i].TotalLevelsCount();
  }
  if (_state.IsMaxLevelReached) {
    _state.CurrentRangeLevelNumber = _state.CurrentRangeMaxLevel;
    _state.CurrentRangeProgress = 1;
    // Without a next level there is no price, and no range condition to watch.
    return SetPrice(std::nullopt);
  }
  DescribeNextLevel(ranges[_state.CurrentRangeIndex]);
  WatchRangeCondition();
}

void CurrenciesProducerHexUpgradeController::DescribeNextLevel(const CoinsProducerHexLevelRangeConfigData& range) {
  using enum ConsumableCurrencyTypes;
  // The save may come from a version with longer ranges.
  _profileData.CurrentLevelIndex = std::clamp(_profileData.CurrentLevelIndex, -1, range.TotalLevelsCount() - 2);
  // The saved index points at the last usual level bought, with -1 for none. For a range of 10
  // levels starting at 5, index 2 means 3 bought, level number 8 and progress 0.3.
  const int boughtInRange = _profileData.CurrentLevelIndex + 1;
  _state.CurrentRangeLevelNumber = _state.CurrentRangeMinLevel + boughtInRange;
  _state.CurrentRangeProgress = static_cast<float>(boughtInRange) / static_cast<float>(range.TotalLevelsCount());
  // The key level follows once all usual levels are bought, so the count then equals the size of
  // their list.
  _state.IsKeyLevelNext = boughtInRange == std::ssize(range.UsualLevels);

  const auto scaled = [this](int value) {
    return ScaleByCoefficient(value, _hexCoefficients.CurrenciesAndCapacityCoefficient);
  };
  const CoinsProducerHexKeyLevelConfigData& key = range.KeyLevel;
  // The config gives target values, while the state holds the difference from what is saved. A
  // scaled target of 120 against a saved 100 gives 20.
  _state.KeyLevelCoinsCapacityLimitAdd = scaled(key.NewCoinsCapacityLimit) - _profileData.GetCapacityLimit(Coins);
  _state.KeyLevelMoneyCapacityLimitAdd = scaled(key.NewMoneyCapacityLimit) - _profileData.GetCapacityLimit(Money);
  _state.KeyLevelMetaCapacityLimitAdd = scaled(key.NewMetaCapacityLimit) - _profileData.GetCapacityLimit(Meta);
  _state.KeyLevelMoneyProductionAdd = scaled(key.NewMoneyProduction) - _profileData.GetProductionValue(Money);
  _state.KeyLevelMetaProductionAdd = scaled(key.NewMetaProduction) - _profileData.GetProductionValue(Meta);

  int cost = key.UpgradeCost;
  // The key level has no entry in UsualLevels, so indexing is valid only in this branch. Otherwise
  // the coin addition keeps its default.
  if (!_state.IsKeyLevelNext) {
    const CoinsProducerHexLevelConfigData& level = range.UsualLevels[boughtInRange];
    cost = level.UpgradeCost;
    _state.NextCoinsProductionAdd = scaled(level.NewCoinsProduction) - _state.CurrentCoinsProduction;
  }
  _state.UpgradeCost = ScaleByCoefficient(cost, _hexCoefficients.UpgradeCostCoefficient);
}

// A condition guards only the entry to a range. Once its first level is bought, the rest are
// offered without asking the provider again.
void CurrenciesProducerHexUpgradeController::WatchRangeCondition() {
  const auto onConditionChanged = [this](bool isCompleted) {
    _upgradeConditionCompleted = isCompleted;
    // While the condition is unmet the price is withdrawn, although the state still holds the
    // cost.
    SetPrice(isCompleted ? std::optional(_state.UpgradeCost) : std::nullopt);
  };
  const bool isRangeStarted = _profileData.CurrentLevelIndex >= 0;
  const Ref<IReadOnlyCondition> condition =
      isRangeStarted ? nullptr : _conditionProvider.TryGetConditionForRangeUpgrade(_state.CurrentRangeIndex);
  // No condition counts as a completed one, so the price is set at once.
  if (!condition) return onConditionChanged(true);
  _state.ConditionDescription = condition->Description();
  _conditionDisposable = condition->IsCompleted().Subscribe(onConditionChanged);
}

void CurrenciesProducerHexUpgradeController::UpgradeToNextLevel() {
  using enum ConsumableCurrencyTypes;
  if (!RxCanUpgrade()) return CoreLogger::LogError("Cannot upgrade hex to next level!");
  Pay();
  // Copied because UpdateUpgradeStateInfo() below replaces the state, while the report still needs
  // to know what was bought.
  const bool isKeyLevel = _state.IsKeyLevelNext;
  if (isKeyLevel) {
    _profileData.UpdateCapacityLimit(Coins, _state.KeyLevelCoinsCapacityLimitAdd);
    _profileData.UpdateCapacityLimit(Money, _state.KeyLevelMoneyCapacityLimitAdd);
    _profileData.UpdateCapacityLimit(Meta, _state.KeyLevelMetaCapacityLimitAdd);
    _profileData.UpdateProductionValue(Money, _state.KeyLevelMoneyProductionAdd);
    _profileData.UpdateProductionValue(Meta, _state.KeyLevelMetaProductionAdd);
    // Moving past the last range is expected: the index then equals the number of ranges, which
    // marks the maximum level.
    ++_profileData.CurrentRangeIndex;
    _profileData.CurrentLevelIndex = -1;
  } else {
    _profileData.UpdateProductionValue(Coins, _state.NextCoinsProductionAdd);
    ++_profileData.CurrentLevelIndex;
  }
  // Runs before the report so that the level number sent is the new one. It also prepares the
  // price of the following level.
  UpdateUpgradeStateInfo();
  ReportUpgrade(_state.CurrentRangeLevelNumber, isKeyLevel);
}

}  // namespace Tidewell
