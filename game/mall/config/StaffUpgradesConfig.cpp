/*
 * Answers what a staff upgrade costs and which manager level it requires. Upgrades come in three
 * types, speed, capacity and employee, each with its own price list, overrides and conditions,
 * from which ByType picks. Callers count levels from 0, as indexes into the price lists, while
 * overrides and conditions count from 1, so the lookups add one. A price is either an override
 * taken as it is or a list price times the zone's coefficient.
 */
#include "game/mall/config/StaffUpgradesConfig.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"

#include <stdexcept>

namespace Tidewell {

// With three prices, levels 0 to 2 pass, while -1 and 3 are logged and refused.
bool IStaffUpgradesConfigData::CheckPriceIndex(int targetLevel, std::size_t pricesCount) {
  if (targetLevel >= 0 && std::cmp_less(targetLevel, pricesCount)) return true;
  Log::Error(Format("Level {0} out of range for collection {1}", targetLevel, "pricesCollection"));
  return false;
}

void IStaffUpgradesConfigData::ThrowUnknownType() {
  throw std::out_of_range("upgradeType: Expected one of StaffUpgradeType elements!");
}

void StaffUpgradesConfig::StaffUpgradeConditionConfigData::DescribeFields(
    FieldList<StaffUpgradeConditionConfigData>& f) {
  CONFIG_FIELD(ShopZoneId).Required();
  CONFIG_FIELD(UpgradeLevel).Range(1, 1000);
  CONFIG_FIELD(ManagerTargetLevel);
}

void StaffUpgradesConfig::DescribeFields(FieldList<StaffUpgradesConfig>& f) {
  FIELD(_upgradesValues);
  FIELD(_priceCoefficients);
  FIELD(_plotCoefficients);
  FIELD(_speedPrices);
  FIELD(_capacityPrices);
  FIELD(_employeePrices);
  FIELD(_speedPricesOverrides);
  FIELD(_capacityPricesOverrides);
  FIELD(_employeePricesOverrides);
  FIELD(_speedUpgradeConditions);
  FIELD(_capacityUpgradeConditions);
  FIELD(_employeeUpgradeConditions);
}

const StaffConfigModel* StaffUpgradesConfig::GetStaffConfigModelByShopType(ShopTypes shopType) const {
  const auto found = std::ranges::find(_upgradesValues, shopType, &ShopStaffConfigModel::ShopType);
  // Points into the config's own vector, so the result must not outlive it.
  if (found != _upgradesValues.end()) return &found->Config;
  CoreLogger::LogError(TypeName, Format("Type shop '{0}' not founded", shopType));
  return nullptr;
}

// Null is the ordinary answer for an upgrade without a condition, so nothing is logged.
const ManagerLevelDynamicConditionData::Serializable* StaffUpgradesConfig::TryGetConditionData(
    StaffUpgradeType upgradeType, BuyShopZoneId shopZoneId, int targetLevel) const {
  for (const auto& condition :
       ByType(upgradeType, _speedUpgradeConditions, _capacityUpgradeConditions, _employeeUpgradeConditions)) {
    if (condition.ShopZoneId == shopZoneId && condition.UpgradeLevel == targetLevel + 1)
      return &condition.ManagerTargetLevel;
  }
  return nullptr;
}

StaffPriceModel StaffUpgradesConfig::GetUpgradePrice(StaffUpgradeType upgradeType, BuyShopZoneId shopZoneId,
                                                     int targetLevel) const {
  const auto& prices = ByType(upgradeType, _speedPrices, _capacityPrices, _employeePrices);
  // Comes before the overrides, so an override takes effect only for a level that also has a list
  // price.
  if (!CheckPriceIndex(targetLevel, prices.size())) return {};
  for (const auto& fixed :
       ByType(upgradeType, _speedPricesOverrides, _capacityPricesOverrides, _employeePricesOverrides)) {
    // An override is a final price and skips the zone's coefficient. Target level 0 matches an
    // override for upgrade level 1.
    if (fixed.ShopZoneId == shopZoneId && fixed.UpgradeLevel == targetLevel + 1)
      return {fixed.PriceData.CoinsPrice, fixed.PriceData.RewardsCount};
  }
  const StaffPriceConfigData& price = prices[static_cast<std::size_t>(targetLevel)];
  // A list price of 25 gives 37.5 with a coefficient of 1.5, rounded to 38, and 12.5 with 0.5,
  // rounded to 12, as halves go to the even neighbour. RewardsCount is not scaled.
  const float coins = GetPriceCoefficientByShop(shopZoneId) * static_cast<float>(price.CoinsPrice);
  return {Round::HalfToEven(static_cast<double>(coins)), price.RewardsCount};
}

// Asks the staff's own coefficients first, then the shared ones. If both lack the zone, the result
// is 1, which leaves the list price unchanged.
float StaffUpgradesConfig::GetPriceCoefficientByShop(BuyShopZoneId shopZoneId) const {
  const auto found = std::ranges::find(_priceCoefficients, shopZoneId, &PriceCoefficientByShop::ShopZoneId);
  if (found != _priceCoefficients.end()) return found->PriceCoefficient;
  if (const float* shared = _plotCoefficients->Find(shopZoneId)) return *shared;
  Log::Error(Format("{0} cannot get price coefficient for shop zone with id {1}", TypeName, shopZoneId));
  return 1;
}

}  // namespace Tidewell
