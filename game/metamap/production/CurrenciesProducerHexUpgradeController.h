#pragma once
#include "game/metamap/hexes/BaseHexUpgradeController.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

struct CoinsProducerHexCoefficientsConfigData;
struct CoinsProducerHexLevelRangeConfigData;
class CurrenciesProducerHexUpgradesConfig;
class CurrencyProducerHexProfileData;
class CurrencyStorage;
struct IReadOnlyCondition;

// Decides whether a producing hex has to wait for something before it may start a level range.
struct ICurrenciesProducerHexUpgradeConditionProvider {
  virtual ~ICurrenciesProducerHexUpgradeConditionProvider() = default;
  // Null if the range has no condition.
  virtual Ref<IReadOnlyCondition> TryGetConditionForRangeUpgrade(int rangeIndex) = 0;
};

// A producing hex's level, and the price and gains of the next one. Level numbers start at 1.
struct CurrenciesProducerHexUpgradeState {
  int CurrentRangeIndex = 0;
  int UpgradeCost = 0;
  int CurrentCoinsProduction = 0;
  int NextCoinsProductionAdd = 0;  // 0 if the key level is next
  int CurrentCapacityLimit = 0;    // of Coins
  int KeyLevelCoinsCapacityLimitAdd = 0, KeyLevelMoneyCapacityLimitAdd = 0, KeyLevelMetaCapacityLimitAdd = 0;
  int KeyLevelMoneyProductionAdd = 0, KeyLevelMetaProductionAdd = 0;
  int CurrentRangeMinLevel = 1;
  int CurrentRangeMaxLevel = 1;  // reached with the key level; the next range starts there
  int CurrentRangeLevelNumber = 1;
  float CurrentRangeProgress = 0;
  bool IsKeyLevelNext = false;
  bool IsMaxLevelReached = false;
  std::string ConditionDescription;
};

// Sells the levels of one producing hex and writes their effects into its saved record. The record, the config and the
// condition provider must live until Dispose().
class CurrenciesProducerHexUpgradeController : public BaseHexUpgradeController {
 public:
  CurrenciesProducerHexUpgradeController(int uniqueIndex, std::string analyticsId, CommonProfile& commonProfile,
                                         CurrencyStorage& currencyStorage, CurrencyProducerHexProfileData& profileData,
                                         const CurrenciesProducerHexUpgradesConfig& config,
                                         ICurrenciesProducerHexUpgradeConditionProvider& conditionProvider,
                                         AnalyticsService& analyticsService);
  void Dispose() override;

  const CurrenciesProducerHexUpgradeState& State() const { return _state; }
  int CurrentRangeIndex() const override { return _state.CurrentRangeIndex; }
  // False while the first level of the current range waits for its condition.
  bool UpgradeConditionCompleted() const { return _upgradeConditionCompleted; }
  // Logs an error and changes nothing unless RxCanUpgrade is true.
  void UpgradeToNextLevel();

 private:
  void UpdateUpgradeStateInfo();
  void DescribeNextLevel(const CoinsProducerHexLevelRangeConfigData& range);
  void WatchRangeCondition();

  CurrencyProducerHexProfileData& _profileData;
  const CurrenciesProducerHexUpgradesConfig& _config;
  const CoinsProducerHexCoefficientsConfigData& _hexCoefficients;
  ICurrenciesProducerHexUpgradeConditionProvider& _conditionProvider;
  CurrenciesProducerHexUpgradeState _state;
  bool _upgradeConditionCompleted = true;
  Subscription _conditionDisposable;
};

}  // namespace Tidewell
