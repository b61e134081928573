/*
 * Lists the fields of four saved records and keeps their progress numbers from going below zero.
 */
#include "game/mall/saves/MallProgressRecords.h"

namespace Tidewell {

void ShopProgressModel::DescribeFields(FieldList<ShopProgressModel>& f) {
  FIELD(PointId);
  FIELD(ShopType);
}

void StaffProgressModel::DescribeFields(FieldList<StaffProgressModel>& f) {
  FIELD(SpeedProgress).NonNegative();
  FIELD(CapacityProgress).NonNegative();
  FIELD(EmployeeProgress).NonNegative();
}

void OrderProgressModel::DescribeFields(FieldList<OrderProgressModel>& f) {
  FIELD(ProductId);
  FIELD(CurrentValue).NonNegative();
  // A target of 0 is allowed and makes the line full at once, since IsFull tests 0 >= 0.
  FIELD(TargetValue).NonNegative();
}

void PlayerSkinsSaveData::DescribeFields(FieldList<PlayerSkinsSaveData>& f) {
  FIELD(ActiveSkin);
  FIELD(UnlockedSkins);
  FIELD(CanShowNotificationBubble);
}

}  // namespace Tidewell
