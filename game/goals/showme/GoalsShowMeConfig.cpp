#include "game/goals/showme/GoalsShowMeConfig.h"

namespace Tidewell {

void StaffShowMeConfig::DescribeFields(FieldList<StaffShowMeConfig>& f) {
  CONFIG_FIELD(CameraDistance).Range(1, 1000);
  CONFIG_FIELD(StaffAreaHighlightVfxTemplate).Required();
  CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
}

void UpgradePlayerCharacterShowMeConfig::DescribeFields(FieldList<UpgradePlayerCharacterShowMeConfig>& f) {
  CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
  CONFIG_FIELD(DurationShowHighlight).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(VfxTemplate).Required();
}

void CurrencyAccumulatedShowMeConfig::DescribeFields(FieldList<CurrencyAccumulatedShowMeConfig>& f) {
  CONFIG_FIELD(CameraDistance).Range(1, 1000);
  CONFIG_FIELD(SoftCurrencyMessageWhenShowMeUnavailable).Required();
  CONFIG_FIELD(MetaCurrencyMessageWhenShowMeUnavailable).Required();
  CONFIG_FIELD(CashboxAreaHighlightVfxTemplate).Required();
}

void ClientsServedShowMeConfig::DescribeFields(FieldList<ClientsServedShowMeConfig>& f) {
  CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
  CONFIG_FIELD(CameraDistance).Range(1, 1000);
  CONFIG_FIELD(VfxTemplate).Required();
  CONFIG_FIELD(VfxOffset);
}

void FullyBuildingShopShowMeConfig::DescribeFields(FieldList<FullyBuildingShopShowMeConfig>& f) {
  CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
  CONFIG_FIELD(CameraDistance).Range(1, 1000);
  CONFIG_FIELD(VfxTemplate).Required();
}

void ShopLevelRangeShowMeConfig::DescribeFields(FieldList<ShopLevelRangeShowMeConfig>& f) {
  CONFIG_FIELD(CameraDistance).Range(1, 1000);
  CONFIG_FIELD(StaffAreaHighlightVfxTemplate).Required();
  CONFIG_FIELD(MessageWhenShopDontBuild).Required();
  CONFIG_FIELD(MessageWhenShopDontFullCompleted).Required();
}

void FarmPlaceShowMeConfig::DescribeFields(FieldList<FarmPlaceShowMeConfig>& f) {
  CONFIG_FIELD(CameraDistance).Range(1, 1000);
  CONFIG_FIELD(VfxTemplate).Required();
  CONFIG_FIELD(MessageWhenNotForSale).Required();
  CONFIG_FIELD(MessageWhenNotBuilt).Required();
}

void GoalsShowMeConfig::DescribeFields(FieldList<GoalsShowMeConfig>& f) {
  CONFIG_FIELD(DurationHoldFollowCamerasInSeconds).Range(0, 60);
  CONFIG_FIELD(DurationShowMessageInSeconds).Range(0, 60).Tip("unused: the message hides at the next touch");
  CONFIG_FIELD(UpgradeStaffConfig).Required();
  CONFIG_FIELD(UpgradePlayerCharacterConfig).Required();
  CONFIG_FIELD(CurrencyAccumulatedShowMeConfig).Required();
  CONFIG_FIELD(CollectBuffsShowMeConfig).Required();
  CONFIG_FIELD(ClientsServedShowMeConfig).Required();
  CONFIG_FIELD(AnyManagersLevelStaffShowMeConfig).Required();
  CONFIG_FIELD(FullyBuildingShopShowMeConfig).Required();
  CONFIG_FIELD(ShopLevelRangeShowMeConfig).Required();
  CONFIG_FIELD(FarmPlaceShowMeConfig).Required();
}

}  // namespace Tidewell
