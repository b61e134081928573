#pragma once
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/upgrades/IShopLevelUpgrader.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class GameConditionsController;
struct ShopLevelInfo;

// Sells the levels of a shop or of the warehouse one at a time. The first level of each range requires a manager level.
// A subclass supplies the ranges, the currency and the saved record, and calls Start.
class BaseLevelUpgrader : public Object, public IShopLevelUpgrader, public IDisposable {
 public:
  void Construct(CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                 AnalyticsService& analyticsService, CommonProfile& commonProfile, AudioService& audioService);
  void Dispose() override;

  const ShopLevelsRangeStateInfo& State() const override { return _state; }
  const Property<bool>& CanUpgrade() const override { return _canUpgrade; }
  bool UpgradeConditionCompleted() const override { return _upgradeConditionCompleted; }
  bool IsEnoughCurrency(ConsumableCurrencyTypes& neededType) const override;
  void UpgradeToNextLevel() override;

 protected:
  // Points into the configuration.
  struct Range {
    const ManagerLevelDynamicConditionData::Serializable* ManagerLevel;
    const std::vector<ShopLevelInfo>* Levels;
  };
  struct Settings {
    ConsumableCurrencyTypes Currency = ConsumableCurrencyTypes::Money;
    ShopTypes ShopType = ShopTypes::None;
    ConcreteCardType ManagerCard = ConcreteCardType::None;
    std::string NameInAnalytics;
    std::string NameInErrors;
    std::vector<Range> Ranges;
  };

  // `saved` is a ShopLevelSaveDataNew or a StockLevelSaveData, and must outlive this object.
  template <class TSaved>
  void Start(Settings settings, TSaved& saved) {
    _rangeIndex = &saved.CurrentRangeIndex;
    _levelIndex = &saved.CurrentLevelIndex;
    _incomeBuffPercent = &saved.CurrentIncomeBuffPercent;
    Start(std::move(settings));
  }
  // The price that the levels of the range multiply by their UpgradeCostCoefficient.
  virtual float GetBaseCost(std::size_t rangeIndex) const = 0;
  // Sent after each level bought: true if it was a key level.
  const Subject<bool>& Upgraded() const { return _shopUpgraded; }

 private:
  void Start(Settings settings);
  void UpdateLevelsRangeStateInfo();
  std::string WatchManagerLevel(const Range& range);
  void OnUpgradeConditionCompleted();
  void UpdateUpgradeAvailability();

  CurrencyStorage* _currencyStorage = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  AudioService* _audioService = nullptr;
  Settings _settings;
  Property<int>* _rangeIndex = nullptr;
  Property<int>* _levelIndex = nullptr;
  int* _incomeBuffPercent = nullptr;
  ShopLevelsRangeStateInfo _state;
  bool _upgradeConditionCompleted = false;
  Property<bool> _canUpgrade;
  Subject<bool> _shopUpgraded;
  Subscription _conditionDisposable;
  Subscription _resourceDisposable;
};

}  // namespace Tidewell
