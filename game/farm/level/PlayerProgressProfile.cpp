/*
 * Names the saved fields of the farm's progress, repairs storage counts after loading and empties
 * the per-farm part.
 */
#include "game/farm/level/PlayerProgressProfile.h"

#include "framework/core/network/InternetTime.h"

namespace Tidewell {

void PlayerProgressProfile::DescribeSection(FieldList<PlayerProgressProfile>& f) {
  FIELD(TimeActivatePurchasingNotBoughtPurchaseArea);
  FIELD(InteractiveObjectsFillStates).NonNegative();
  FIELD(TakenProducts).NonNegative();
  FIELD(ObjectsPurchaseProgress);
  FIELD(GalleriesProgress);
  FIELD(RxBoughtObjects);
  FIELD(ConvertersPendingModifications);
  FIELD(FarmObjectsStateData);
  FIELD(BuffTimers);
  FIELD(PlayerUpgradesSaveData);
  FIELD(MoneyStackProgress).Range(0, INT32_MAX);
  FIELD(LastPlayerPosition).Range(-1e6, 1e6);
  FIELD(GoToNextLevel);
  FIELD(LocationPlayedTimeInfo);
}

// A new profile starts with no played time, counted from the moment of its creation.
PlayerProgressProfile::PlayerProgressProfile() : LocationPlayedTimeInfo(0, InternetTime::UtcNow()) {}

// Products that were taken from a storage when the game was saved are returned to that storage's
// fill count.
void PlayerProgressProfile::SectionLoaded() {
  for (auto& [storageId, count] : TakenProducts) {
    Property<int>& fill = InteractiveObjectsFillStates[storageId];
    fill = PutBack(fill, count);
  }
}

// The containers are emptied in place, so references handed out by the getters stay valid.
void PlayerProgressProfile::ClearLevelData() {
  TimeActivatePurchasingNotBoughtPurchaseArea.Clear();
  InteractiveObjectsFillStates.Clear();
  TakenProducts.Clear();
  ObjectsPurchaseProgress.Clear();
  RxBoughtObjects.Clear();
  GalleriesProgress.Clear();
}

}  // namespace Tidewell
