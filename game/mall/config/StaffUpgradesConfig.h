#pragma once
#include "engine/data/ConfigRef.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/config/PlotCoefficients.h"

namespace Tidewell {

enum class StaffUpgradeType { Speed = 0, Capacity = 1, Employee = 2 };
ENUM_NAMES(StaffUpgradeType, Speed, Capacity, Employee)

// The workers of one kind of shop, or of the warehouse.
struct StaffConfigModel {
  FIELDS(StaffConfigModel) {
    CONFIG_FIELD(SpeedUpgrades).Range(0.1, 100);
    CONFIG_FIELD(CapacityUpgrades).Range(1, 1000);
    CONFIG_FIELD(MaxEmployeesCount).Range(0, 100);
    CONFIG_FIELD(SpeedStartValue).Range(0.1, 100);
    CONFIG_FIELD(CapacityStartValue).Range(1, 1000);
  }
  // Entry i applies after i + 1 upgrades; before the first one the start value does.
  std::vector<float> SpeedUpgrades;
  std::vector<int> CapacityUpgrades;
  int MaxEmployeesCount = 0;
  float SpeedStartValue = 0;
  int CapacityStartValue = 0;
};

// A price in money, and the number of rewarded advertisements that can pay instead.
struct StaffPriceModel {
  int CoinsPrice = 0;
  int RewardsCount = 0;
  bool operator==(const StaffPriceModel&) const = default;
};

// Values, prices and requirements of staff upgrades. `targetLevel` is the number of upgrades of that type already
// bought. An `upgradeType` outside the enumeration throws std::out_of_range.
struct IStaffUpgradesConfigData {
  virtual ~IStaffUpgradesConfigData() = default;
  // Logs an error and returns null if there is none.
  virtual const StaffConfigModel* GetStaffConfigModelByShopType(ShopTypes shopType) const = 0;
  // Null if the upgrade requires no manager level.
  virtual const ManagerLevelDynamicConditionData::Serializable* TryGetConditionData(StaffUpgradeType upgradeType,
                                                                                    BuyShopZoneId shopZoneId,
                                                                                    int targetLevel) const = 0;
  // Logs an error and returns a zero price if `targetLevel` has no price.
  virtual StaffPriceModel GetUpgradePrice(StaffUpgradeType upgradeType, BuyShopZoneId shopZoneId,
                                          int targetLevel) const = 0;

 protected:
  template <class T>
  static const T& ByType(StaffUpgradeType upgradeType, const T& speed, const T& capacity, const T& employee) {
    switch (upgradeType) {
      case StaffUpgradeType::Speed: return speed;
      case StaffUpgradeType::Capacity: return capacity;
      case StaffUpgradeType::Employee: return employee;
    }
    ThrowUnknownType();
  }
  // Logs an error and returns false if `targetLevel` is not an index into `pricesCount` prices.
  static bool CheckPriceIndex(int targetLevel, std::size_t pricesCount);

 private:
  [[noreturn]] static void ThrowUnknownType();
};

// The staff upgrades of one mall's shops.
class StaffUpgradesConfig : public IStaffUpgradesConfigData {
 public:
  struct ShopStaffConfigModel {
    FIELDS(ShopStaffConfigModel) {
      CONFIG_FIELD(ShopType).Required();
      CONFIG_FIELD(Config);
    }
    ShopTypes ShopType = ShopTypes::None;
    StaffConfigModel Config;
  };
  struct PriceCoefficientByShop {
    FIELDS(PriceCoefficientByShop) {
      CONFIG_FIELD(ShopZoneId).Required();
      CONFIG_FIELD(PriceCoefficient).Range(0, 1e5);
    }
    BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
    float PriceCoefficient = 1;
  };
  struct StaffPriceConfigData {
    FIELDS(StaffPriceConfigData) {
      CONFIG_FIELD(CoinsPrice).NonNegative();
      CONFIG_FIELD(RewardsCount).Range(0, 100).Tip("advertisements that can pay instead");
    }
    int CoinsPrice = 0;
    int RewardsCount = 1;
  };
  // A fixed price, to which the zone's coefficient does not apply.
  struct StaffPriceOverrideConfigData {
    FIELDS(StaffPriceOverrideConfigData) {
      CONFIG_FIELD(ShopZoneId).Required();
      CONFIG_FIELD(UpgradeLevel).Range(1, 1000);
      CONFIG_FIELD(PriceData);
    }
    BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
    int UpgradeLevel = 1;  // counted from 1
    StaffPriceConfigData PriceData;
  };
  struct StaffUpgradeConditionConfigData {
    DECLARE_FIELDS(StaffUpgradeConditionConfigData);
    BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
    int UpgradeLevel = 1;  // counted from 1
    ManagerLevelDynamicConditionData::Serializable ManagerTargetLevel;
  };

  DECLARE_FIELDS(StaffUpgradesConfig);
  const StaffConfigModel* GetStaffConfigModelByShopType(ShopTypes shopType) const override;
  const ManagerLevelDynamicConditionData::Serializable* TryGetConditionData(StaffUpgradeType upgradeType,
                                                                            BuyShopZoneId shopZoneId,
                                                                            int targetLevel) const override;
  StaffPriceModel GetUpgradePrice(StaffUpgradeType upgradeType, BuyShopZoneId shopZoneId,
                                  int targetLevel) const override;
  // Logs an error and returns 1 if the zone has no entry.
  float GetPriceCoefficientByShop(BuyShopZoneId shopZoneId) const;

 private:
  std::vector<ShopStaffConfigModel> _upgradesValues;
  std::vector<PriceCoefficientByShop> _priceCoefficients;
  ConfigRef<PlotCoefficients> _plotCoefficients;
  std::vector<StaffPriceConfigData> _speedPrices;
  std::vector<StaffPriceConfigData> _capacityPrices;
  std::vector<StaffPriceConfigData> _employeePrices;
  std::vector<StaffPriceOverrideConfigData> _speedPricesOverrides;
  std::vector<StaffPriceOverrideConfigData> _capacityPricesOverrides;
  std::vector<StaffPriceOverrideConfigData> _employeePricesOverrides;
  std::vector<StaffUpgradeConditionConfigData> _speedUpgradeConditions;
  std::vector<StaffUpgradeConditionConfigData> _capacityUpgradeConditions;
  std::vector<StaffUpgradeConditionConfigData> _employeeUpgradeConditions;
};

}  // namespace Tidewell
