#pragma once
#include "game/metamap/hexes/BaseHexUpgradeController.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
struct StockHexProfileDataNew;

// Prices of the stock hexes' levels, in Meta.
struct StockHexUpgradesConfig {
  FIELDS(StockHexUpgradesConfig) {
    CONFIG_FIELD(LevelCosts).Range(0, 1e6).Tip("entry i raises level i to i + 1");
    CONFIG_FIELD(CostCoefficients).Range(0, 1000).Tip("one for each stock hex");
  }
  std::vector<int> LevelCosts;
  std::vector<float> CostCoefficients;

  int MaxLevel() const { return static_cast<int>(LevelCosts.size()); }
  // The price of going from `levelIndex` to the next level; nullopt at the last one. A hex without a coefficient logs
  // an error and uses the first.
  std::optional<int> TryGetLevelUpgradeCost(int levelIndex, int coefficientIndex) const;
};

// Sells the levels of one stock hex. Every level counts as a completed range.
class StockHexUpgradeController : public BaseHexUpgradeController {
 public:
  StockHexUpgradeController(CurrencyStorage& currencyStorage, CommonProfile& commonProfile,
                            AnalyticsService& analyticsService, const StockHexUpgradesConfig& config,
                            StockHexProfileDataNew& profileData, int uniqueIndexPerHexType);

  int CurrentRangeIndex() const override;
  bool IsMaxLevelReached() const { return !_upgradeCost; }
  int UpgradeCost() const { return _upgradeCost.value_or(0); }
  // Logs an error and changes nothing unless RxCanUpgrade is true.
  void TryBuyUpgrade();

 private:
  void UpdateCurrentUpgradeCost();

  const StockHexUpgradesConfig& _config;
  StockHexProfileDataNew& _profileData;
  const int _uniqueIndexPerHexType;
  std::optional<int> _upgradeCost;
};

}  // namespace Tidewell
