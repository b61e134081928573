#pragma once
#include <array>

#include "game/Game.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/mall/config/StaffUpgradesConfig.h"

namespace Tidewell {

class CurrencyStorage;
class GameConditionsController;
struct IReadOnlyCondition;
struct ManagerCardData;
struct StaffProgressModel;

// The rules for the staff levels of one shop or of the warehouse: prices, maximum levels and required manager levels.
// It takes no payment. For a StaffUpgradeType outside the enumeration, functions log an error and return a default.
class StaffManagementUpgrader : public Object, public IDisposable {
 public:
  static constexpr const char* SPEED_STAT_NAME = "speed";
  static constexpr const char* CAPACITY_STAT_NAME = "capacity";
  static constexpr const char* EMPLIYEE_STAT_NAME = "employee";

  // All references but `cardData` must stay valid until Dispose.
  StaffManagementUpgrader(CurrencyStorage& currencyStorage, GameConditionsController& gameConditionsController,
                          const IStaffUpgradesConfigData& staffUpgradesConfig, StaffProgressModel& staffProgressModel,
                          BuyShopZoneId shopZoneId, ShopTypes shopType, const ManagerCardData& cardData);
  void Dispose() override;

  // True while the next level can be bought with money.
  const Property<bool>& RxHasUpgradeSpeed() const { return _speed.HasUpgrade; }
  const Property<bool>& RxHasUpgradeCapacity() const { return _capacity.HasUpgrade; }
  const Property<bool>& RxHasUpgradeEmployee() const { return _employee.HasUpgrade; }
  // The number of levels bought.
  const Property<int>& GetRxUpgradeProgress(StaffUpgradeType staffUpgradeType) const;

  bool CanUpgradeStat(StaffUpgradeType staffUpgradeType, bool& isMaxLevelReached) const;
  bool IsMaxStatLevelReached(StaffUpgradeType staffUpgradeType) const;
  // The price of the next level.
  StaffPriceModel GetPriceModel(StaffUpgradeType staffUpgradeType, int& currentUpgradeProgress) const;
  UpgradeStateInfo GetStateInfo(StaffUpgradeType staffUpgradeType) const;
  // "speed", "capacity" or "employee".
  std::string GetStatName(StaffUpgradeType staffUpgradeType) const;
  // The key under which CurrencyStorage counts the advertisements watched for the next level.
  std::string GetRewardsProgressKey(StaffUpgradeType staffUpgradeType) const;

  // Raises the level without any check; the caller has taken the payment.
  void UpgradeProgress(StaffUpgradeType upgradeType, int& newProgressValue);

 private:
  struct Stat {
    StaffUpgradeType Type;
    const char* Name;
    Property<int>& Level;
    Property<bool> HasUpgrade{};
    Ref<IReadOnlyCondition> Condition{};  // null if the next level requires nothing
    Subscription ConditionCompleted{};
  };
  std::array<Stat*, 3> Stats() { return {&_speed, &_capacity, &_employee}; }
  const Stat* FindStat(StaffUpgradeType type) const;
  void UpdateHasUpgrade(Stat& stat);
  void UpdateCondition(Stat& stat);

  const ShopTypes _shopType;
  const ConcreteCardType _managerCardType;
  const BuyShopZoneId _shopZoneId;
  CurrencyStorage& _currencyStorage;
  const StaffConfigModel* _staffConfigModel;  // null if the shop has none; every stat is then at its maximum
  const IStaffUpgradesConfigData& _staffUpgradesConfig;
  GameConditionsController& _gameConditionsController;
  Stat _speed, _capacity, _employee;
  Subscriptions _lifeCycleDisposable;
};

}  // namespace Tidewell
