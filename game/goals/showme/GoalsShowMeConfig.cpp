#include "game/goals/showme/GoalsShowMeConfig.h"

namespace Tidewell {

void StaffShowMeConfig::DescribeFields(FieldList<StaffShowMeConfig>& f) {
  FIELD(_cameraDistance).Range(1, 1000);
  FIELD(_staffAreaHighlightVfxTemplate).Required();
  FIELD(_messageWhenShowMeUnavailable).Required();
}

void UpgradePlayerCharacterShowMeConfig::DescribeFields(FieldList<UpgradePlayerCharacterShowMeConfig>& f) {
  FIELD(_messageWhenShowMeUnavailable).Required();
  FIELD(_durationShowHighlight).Range(0, 60).Tip("seconds");
  FIELD(_vfxTemplate).Required();
}

void CurrencyAccumulatedShowMeConfig::DescribeFields(FieldList<CurrencyAccumulatedShowMeConfig>& f) {
  FIELD(_cameraDistance).Range(1, 1000);
  FIELD(_softCurrencyMessageWhenShowMeUnavailable).Required();
  FIELD(_metaCurrencyMessageWhenShowMeUnavailable).Required();
  FIELD(_cashboxAreaHighlightVfxTemplate).Required();
}

void ClientsServedShowMeConfig::DescribeFields(FieldList<ClientsServedShowMeConfig>& f) {
  FIELD(_messageWhenShowMeUnavailable).Required();
  FIELD(_cameraDistance).Range(1, 1000);
  FIELD(_vfxTemplate).Required();
  FIELD(_vfxOffset);
}

void FullyBuildingShopShowMeConfig::DescribeFields(FieldList<FullyBuildingShopShowMeConfig>& f) {
  FIELD(_messageWhenShowMeUnavailable).Required();
  FIELD(_cameraDistance).Range(1, 1000);
  FIELD(_vfxTemplate).Required();
}

void ShopLevelRangeShowMeConfig::DescribeFields(FieldList<ShopLevelRangeShowMeConfig>& f) {
  FIELD(_cameraDistance).Range(1, 1000);
  FIELD(_staffAreaHighlightVfxTemplate).Required();
  FIELD(_messageWhenShopDontBuild).Required();
  FIELD(_messageWhenShopDontFullCompleted).Required();
}

void GoalsShowMeConfig::DescribeFields(FieldList<GoalsShowMeConfig>& f) {
  FIELD(_durationHoldFollowCamerasInSeconds).Range(0, 60);
  FIELD(_durationShowMessageInSeconds).Range(0, 60).Tip("unused: the message hides at the next touch");
  FIELD(_upgradeStaffConfig).Required();
  FIELD(_upgradePlayerCharacterConfig).Required();
  FIELD(_currencyAccumulatedShowMeConfig).Required();
  FIELD(_collectBuffsShowMeConfig).Required();
  FIELD(_clientsServedShowMeConfig).Required();
  FIELD(_anyManagersLevelStaffShowMeConfig).Required();
  FIELD(_fullyBuildingShopShowMeConfig).Required();
  FIELD(_shopLevelRangeShowMeConfig).Required();
}

}  // namespace Tidewell
