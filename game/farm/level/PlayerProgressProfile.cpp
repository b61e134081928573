#include "game/farm/level/PlayerProgressProfile.h"

#include "framework/core/network/InternetTime.h"

namespace Tidewell {

void PlayerProgressProfile::DescribeSection(FieldList<PlayerProgressProfile>& f) {
  FIELD(TimeActivatePurchasingNotBoughtPurchaseArea);
  FIELD(InteractiveObjectsFillStates);
  FIELD(ObjectsPurchaseProgress);
  FIELD(GalleriesProgress);
  FIELD(RxBoughtObjects);
  FIELD(ConvertersPendingModifications);
  FIELD(FarmObjectsStateData);
  FIELD(BuffTimers);
  FIELD(PlayerUpgradesSaveData);
  FIELD(MoneyStackProgress);
  FIELD(LastPlayerPosition);
  FIELD(GoToNextLevel);
  FIELD(LocationPlayedTimeInfo);
}

PlayerProgressProfile::PlayerProgressProfile() : LocationPlayedTimeInfo(0, InternetTime::UtcNow()) {}

void PlayerProgressProfile::ClearLevelData() {
  TimeActivatePurchasingNotBoughtPurchaseArea.Clear();
  InteractiveObjectsFillStates.Clear();
  ObjectsPurchaseProgress.Clear();
  RxBoughtObjects.Clear();
  GalleriesProgress.Clear();
}

}  // namespace Tidewell
