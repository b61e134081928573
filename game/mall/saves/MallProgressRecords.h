#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

// Saved records of the mall's shops, staff and orders.
namespace Tidewell {

// A built shop and its zone.
struct ShopProgressModel {
  FIELDS(ShopProgressModel) {
    FIELD(PointId);
    FIELD(ShopType);
  }
  BuyShopZoneId PointId = BuyShopZoneId::None;
  ShopTypes ShopType = ShopTypes::None;
  bool operator==(const ShopProgressModel&) const = default;
};

// Levels bought for the staff of one shop, or of the warehouse.
struct StaffProgressModel {
  FIELDS(StaffProgressModel) {
    FIELD(SpeedProgress).NonNegative();
    FIELD(CapacityProgress).NonNegative();
    FIELD(EmployeeProgress).NonNegative();
  }
  Property<int> SpeedProgress;
  Property<int> CapacityProgress;
  Property<int> EmployeeProgress;

  void Clear() {
    SpeedProgress = 0;
    CapacityProgress = 0;
    EmployeeProgress = 0;
  }
};

// One line of a truck's order.
struct OrderProgressModel {
  FIELDS(OrderProgressModel) {
    FIELD(ProductId);
    FIELD(CurrentValue).NonNegative();
    FIELD(TargetValue).NonNegative();
  }
  OrderProgressModel() = default;
  OrderProgressModel(std::string productId, int targetValue)
      : ProductId(std::move(productId)), TargetValue(targetValue) {}
  bool IsFull() const { return CurrentValue >= TargetValue; }
  // Never raises the value above the target.
  void AddCurrentProgress(int valueToAdd) {
    if (!IsFull()) CurrentValue = std::min(CurrentValue + valueToAdd, TargetValue);
  }

  std::string ProductId;
  Property<int> CurrentValue;
  int TargetValue = 0;
};

struct PlayerSkinsSaveData {
  FIELDS(PlayerSkinsSaveData) {
    FIELD(ActiveSkin);
    FIELD(UnlockedSkins);
    FIELD(CanShowNotificationBubble);
  }
  Property<std::string> ActiveSkin;
  ReactiveList<std::string> UnlockedSkins;
  Property<bool> CanShowNotificationBubble;
};

}  // namespace Tidewell
