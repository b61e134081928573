/*
 * Keeps three staff stats, each with its level, a flag that tells whether the next level can be
 * bought, and the condition on that level. The flag is computed again when the level, the money or
 * the condition changes, while the queries work out their answers on demand from the same stats.
 * The caller pays first and then calls UpgradeProgress, which raises the level and looks up the
 * condition for the one after it.
 */
#include "game/mall/staff/StaffManagementUpgrader.h"

#include "framework/core/util/CoreLogger.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/saves/MallProgressRecords.h"

namespace Tidewell {

// Each Stat holds a reference to a level in the progress model, so a level raised here changes the
// model itself. The callbacks keep pointers to the Stat members, so this object must stay in place
// until Dispose has ended the subscriptions.
StaffManagementUpgrader::StaffManagementUpgrader(CurrencyStorage& currencyStorage,
                                                 GameConditionsController& gameConditionsController,
                                                 const IStaffUpgradesConfigData& staffUpgradesConfig,
                                                 StaffProgressModel& staffProgressModel, BuyShopZoneId shopZoneId,
                                                 ShopTypes shopType, const ManagerCardData& cardData)
    : _shopType(shopType),
      _managerCardType(cardData.ConcreteCardType),
      _shopZoneId(shopZoneId),
      _currencyStorage(currencyStorage),
      _staffConfigModel(staffUpgradesConfig.GetStaffConfigModelByShopType(shopType)),
      _staffUpgradesConfig(staffUpgradesConfig),
      _gameConditionsController(gameConditionsController),
      _speed{StaffUpgradeType::Speed, SPEED_STAT_NAME, staffProgressModel.SpeedProgress},
      _capacity{StaffUpgradeType::Capacity, CAPACITY_STAT_NAME, staffProgressModel.CapacityProgress},
      _employee{StaffUpgradeType::Employee, EMPLIYEE_STAT_NAME, staffProgressModel.EmployeeProgress} {
  for (Stat* stat : Stats())
    _lifeCycleDisposable += stat->Level.Subscribe([this, stat](int) { UpdateHasUpgrade(*stat); });
  // Looks up the conditions for the levels the model starts with; later lookups come from
  // UpgradeProgress.
  for (Stat* stat : Stats()) UpdateCondition(*stat);
  _lifeCycleDisposable += currencyStorage.RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    // CanUpgradeStat compares prices with Money alone, so a change of another currency cannot
    // alter a flag.
    if (change.Type() != ConsumableCurrencyTypes::Money) return;
    for (Stat* stat : Stats()) UpdateHasUpgrade(*stat);
  });
}

void StaffManagementUpgrader::Dispose() {
  _lifeCycleDisposable.Dispose();
  // These subscriptions are kept in the stats and not in _lifeCycleDisposable, because
  // UpdateCondition replaces them as levels rise.
  for (Stat* stat : Stats()) stat->ConditionCompleted.Dispose();
}

const StaffManagementUpgrader::Stat* StaffManagementUpgrader::FindStat(StaffUpgradeType type) const {
  for (const Stat* stat : {&_speed, &_capacity, &_employee})
    if (stat->Type == type) return stat;
  CoreLogger::LogError("StaffManagementUpgrader", "Key " + EnumName(type) + " not founded");
  return nullptr;
}

// ---- queries

const Property<int>& StaffManagementUpgrader::GetRxUpgradeProgress(StaffUpgradeType staffUpgradeType) const {
  // Static, so that the returned reference stays valid after the call for an unknown type.
  static const Property<int> none;
  const Stat* stat = FindStat(staffUpgradeType);
  return stat ? stat->Level : none;
}

bool StaffManagementUpgrader::IsMaxStatLevelReached(StaffUpgradeType staffUpgradeType) const {
  const Stat* stat = FindStat(staffUpgradeType);
  // An unknown type counts as not at its maximum, but a known one without a staff config does.
  if (!stat) return false;
  if (!_staffConfigModel) return true;
  // The level counts the upgrades bought: with 4 entries, level 3 still has one to buy and level 4
  // is the maximum. Employees are compared with a configured count instead of a list.
  if (stat == &_speed) return stat->Level >= std::ssize(_staffConfigModel->SpeedUpgrades);
  if (stat == &_capacity) return stat->Level >= std::ssize(_staffConfigModel->CapacityUpgrades);
  return stat->Level >= _staffConfigModel->MaxEmployeesCount;
}

bool StaffManagementUpgrader::CanUpgradeStat(StaffUpgradeType staffUpgradeType, bool& isMaxLevelReached) const {
  const Stat* stat = FindStat(staffUpgradeType);
  // Set before the early return, so the caller gets a defined value on each path, false for an
  // unknown type.
  isMaxLevelReached = stat && IsMaxStatLevelReached(staffUpgradeType);
  // The price is looked up last, so none is requested here beyond the last level. An incomplete
  // condition blocks the upgrade however much money there is.
  if (!stat || isMaxLevelReached || (stat->Condition && !stat->Condition->IsCompleted())) return false;
  const StaffPriceModel price = _staffUpgradesConfig.GetUpgradePrice(staffUpgradeType, _shopZoneId, stat->Level);
  return _currencyStorage.HasEnoughCurrency(ConsumableCurrencyTypes::Money, price.CoinsPrice);
}

StaffPriceModel StaffManagementUpgrader::GetPriceModel(StaffUpgradeType staffUpgradeType,
                                                       int& currentUpgradeProgress) const {
  const Stat* stat = FindStat(staffUpgradeType);
  currentUpgradeProgress = stat ? stat->Level.Get() : 0;
  // The number of levels bought selects the price: at level 0 it is the price of the first
  // upgrade.
  return stat ? _staffUpgradesConfig.GetUpgradePrice(staffUpgradeType, _shopZoneId, stat->Level) : StaffPriceModel();
}

UpgradeStateInfo StaffManagementUpgrader::GetStateInfo(StaffUpgradeType staffUpgradeType) const {
  UpgradeStateInfo info;
  const Stat* stat = FindStat(staffUpgradeType);
  if (!stat) return info;
  info.IsMaxUpgraded = IsMaxStatLevelReached(staffUpgradeType);
  // At the maximum there is no next level, so the price, the rewards and UpgradeProgress keep
  // their defaults.
  if (!info.IsMaxUpgraded) {
    const StaffPriceModel price = GetPriceModel(staffUpgradeType, info.UpgradeProgress);
    info.MoneyPrice = price.CoinsPrice;
    info.NeededRewards = price.RewardsCount;
    // With one reward or none needed there is no partial count to read.
    if (price.RewardsCount >= 2)
      info.CurrentRewardsProgress = _currencyStorage.GetRewardProgressValue(GetRewardsProgressKey(staffUpgradeType));
  }
  if (stat->Condition) {
    info.IsConditionCompleted = stat->Condition->IsCompleted();
    info.ConditionDescription = stat->Condition->Description();
  }
  return info;
}

std::string StaffManagementUpgrader::GetStatName(StaffUpgradeType staffUpgradeType) const {
  const Stat* stat = FindStat(staffUpgradeType);
  return stat ? stat->Name : "";
}

std::string StaffManagementUpgrader::GetRewardsProgressKey(StaffUpgradeType staffUpgradeType) const {
  // The stat name is part of the key, for example the shop type's name followed by "speed".
  // Changing a name constant would make the counts under the old key unreachable.
  return EnumName(_shopType) + GetStatName(staffUpgradeType);
}

// ---- changes

void StaffManagementUpgrader::UpgradeProgress(StaffUpgradeType upgradeType, int& newProgressValue) {
  newProgressValue = 0;
  // FindStat adds the const; the Stat itself is a member of this object, which is not const here.
  auto* stat = const_cast<Stat*>(FindStat(upgradeType));
  if (!stat) return;
  // Level 2 becomes 3 in both the model and newProgressValue. This comes before UpdateCondition,
  // which uses the level to find the condition for the next one.
  stat->Level = newProgressValue = stat->Level + 1;
  UpdateCondition(*stat);
}

void StaffManagementUpgrader::UpdateHasUpgrade(Stat& stat) {
  bool isMaxLevelReached = false;
  stat.HasUpgrade = CanUpgradeStat(stat.Type, isMaxLevelReached);
}

void StaffManagementUpgrader::UpdateCondition(Stat& stat) {
  const auto* data = _staffUpgradesConfig.TryGetConditionData(stat.Type, _shopZoneId, stat.Level);
  if (!data) return;
  stat.Condition = _gameConditionsController.GetCondition(ManagerLevelDynamicConditionData(_managerCardType, *data));
  // Completing the condition can make the upgrade available without a change of money or level, so
  // the flag needs this third source.
  stat.ConditionCompleted = stat.Condition->IsCompleted().Subscribe([this, &stat](bool) { UpdateHasUpgrade(stat); });
}

}  // namespace Tidewell
