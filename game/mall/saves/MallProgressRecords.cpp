#include "game/mall/saves/MallProgressRecords.h"

namespace Tidewell {

void ShopProgressModel::DescribeFields(FieldList<ShopProgressModel>& f) {
  FIELD(PointId);
  FIELD(ShopType);
}

void StaffProgressModel::DescribeFields(FieldList<StaffProgressModel>& f) {
  FIELD(SpeedProgress);
  FIELD(CapacityProgress);
  FIELD(EmployeeProgress);
}

void OrderProgressModel::DescribeFields(FieldList<OrderProgressModel>& f) {
  FIELD(ProductId);
  FIELD(CurrentValue);
  FIELD(TargetValue);
}

void PlayerSkinsSaveData::DescribeFields(FieldList<PlayerSkinsSaveData>& f) {
  FIELD(ActiveSkin);
  FIELD(UnlockedSkins);
  FIELD(CanShowNotificationBubble);
}

}  // namespace Tidewell
