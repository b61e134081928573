/*
 * Turns the saved upgrade levels into stat values, using the step lists of the current
 * configuration, and tells the UI whether upgrades are visible and affordable. A changed level
 * refreshes affordability and signals the stats, while a changed Money balance refreshes
 * affordability only. Initialize sets up these subscriptions, and Begin repeats the calculation
 * and decides when the upgrades are shown.
 */
#include "game/economy/stats/PlayerUpgradesStatsSource.h"

#include "engine/core/Rounding.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

float PlayerUpgradesStatsSource::ValueAt(const std::vector<PlayerUpgradeInfo>& steps, int level, float atFirst) {
  if (level < 1 || steps.empty()) return atFirst;
  // Level 1 is the first step, at index 0. With three steps, level 5 is clamped to 3 and reads
  // index 2, the last one.
  return steps[std::min(static_cast<std::size_t>(level), steps.size()) - 1].UpgradeValue;
}

void PlayerUpgradesStatsSource::Construct(ILevelConfigs& configs, ILevelProgress& levelProgress,
                                          CurrencyStorage& currencyStorage,
                                          GameConditionsController& conditionsController) {
  _configs = &configs;
  _upgradesSaveData = &levelProgress.GetPlayerUpgradesSaveData();
  _currencyStorage = &currencyStorage;
  _conditionsController = &conditionsController;
}

void PlayerUpgradesStatsSource::Initialize() {
  for (const auto* level : {&_upgradesSaveData->MovementSpeedProgress, &_upgradesSaveData->ProductsCapacityProgress,
                            &_upgradesSaveData->BanknotePackCostProgress})
    _upgradeDisposables += level->SubscribeToChanges([this](int) { OnUpgradesChanged(); });
  _upgradeDisposables += _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    // Upgrades are priced in Money, so other currencies cannot change what is affordable.
    if (change.Type() == ConsumableCurrencyTypes::Money) ValidateUpgradeReachability();
  });
  OnUpgradesChanged();
}

void PlayerUpgradesStatsSource::Begin() {
  OnUpgradesChanged();  // Initialize still saw the previous farm's configuration
  const auto* condition = Config().ShowUpgradesButtonCondition.get();
  if (!condition) {
    // Without a condition the upgrades are visible at once. Nothing here sets the flag back to
    // false.
    _rxCanShowUpgrades = true;
    return;
  }
  _conditionDisposable =
      WhenTrue(_conditionsController->ObserveCondition(*condition), [this] { _rxCanShowUpgrades = true; });
}

void PlayerUpgradesStatsSource::Dispose() {
  _upgradeDisposables.Dispose();
  _conditionDisposable.Dispose();
  _statsChanged.Dispose();
}

float PlayerUpgradesStatsSource::CurrentMoveSpeedBonus() const {
  return ValueAt(Config().MovementSpeedUpgrades, _upgradesSaveData->MovementSpeedProgress,
                 Config().DefaultMovementSpeed);
}

int PlayerUpgradesStatsSource::CurrentProductsCapacityBonus() const {
  // The fraction is dropped, not rounded: a configured 7.9 gives a capacity of 7.
  return Round::Truncate(ValueAt(Config().ProductsCapacityUpgrades, _upgradesSaveData->ProductsCapacityProgress,
                                 static_cast<float>(Config().DefaultProductsCapacity)));
}

Decimal PlayerUpgradesStatsSource::CurrentIncomeBonusPercent() const {
  // The steps hold whole percentages, and the stats expect fractions: a step value of 20 becomes
  // 0.2. At level 0 the bonus is 0.
  return Decimal(ValueAt(Config().BanknotePackIncomeUpgrades, _upgradesSaveData->BanknotePackCostProgress, 0)) / 100;
}

const PlayerUpgradesConfig& PlayerUpgradesStatsSource::Config() const { return _configs->PlayerUpgradesConfig(); }

void PlayerUpgradesStatsSource::OnUpgradesChanged() {
  // Affordability is refreshed first, so listeners to the signal already find the flag up to date.
  ValidateUpgradeReachability();
  _statsChanged.Send();
}

void PlayerUpgradesStatsSource::ValidateUpgradeReachability() {
  const auto canBuy = [this](const std::vector<PlayerUpgradeInfo>& steps, int level) {
    // The number of levels bought is also the index of the next step: after two levels, steps[2]
    // holds the price of the third. The range check has to come first, because at the last level
    // there is no next step to read.
    return static_cast<std::size_t>(level) < steps.size() &&
           _currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, steps[level].Price);
  };
  _rxCanBuyAnyUpgrade = canBuy(Config().MovementSpeedUpgrades, _upgradesSaveData->MovementSpeedProgress) ||
                        canBuy(Config().ProductsCapacityUpgrades, _upgradesSaveData->ProductsCapacityProgress) ||
                        canBuy(Config().BanknotePackIncomeUpgrades, _upgradesSaveData->BanknotePackCostProgress);
}

}  // namespace Tidewell
