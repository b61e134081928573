#pragma once
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/metamap/hexes/IHexLevelStateProvider.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;

// What the upgrade controllers of stock and producing hexes share: the price in Meta, RxCanUpgrade and analytics.
class BaseHexUpgradeController : public Object, public IHexLevelStateProvider {
 public:
  static constexpr ConsumableCurrencyTypes UPGRADE_CURRENCY_TYPE = ConsumableCurrencyTypes::Meta;

  const Property<bool>& RxCanUpgrade() const override { return _rxCanUpgrade; }
  const Subject<bool>& ObsUpgraded() const override { return _obsUpgraded; }
  virtual void Dispose();

 protected:
  BaseHexUpgradeController(std::string analyticsId, CommonProfile& commonProfile, CurrencyStorage& currencyStorage,
                           AnalyticsService& analyticsService);

  // The price of the next level, or nullopt while there is none on sale. RxCanUpgrade follows it and the balance.
  void SetPrice(std::optional<int> price);
  // Requires RxCanUpgrade.
  void Pay();
  // Logs the analytics event and emits ObsUpgraded.
  void ReportUpgrade(int level, bool isNewRangeReached);

 private:
  void UpdateUpgradeAvailability();

  const std::string _analyticsId;
  CommonProfile& _commonProfile;
  CurrencyStorage& _currencyStorage;
  AnalyticsService& _analyticsService;
  std::optional<int> _price;
  Property<bool> _rxCanUpgrade;
  Subject<bool> _obsUpgraded;
  Subscription _currencyDisposable;
};

}  // namespace Tidewell
