/*
 * Registers the show-me settings with their limits, from the timings shared by strategies to the
 * nested block of each kind.
 */
#include "game/goals/showme/GoalsShowMeConfig.h"

namespace Tidewell {

void GoalsShowMeConfig::DescribeFields(FieldList<GoalsShowMeConfig>& f) {
  // Zero is valid and means no hold at the target; the default of 1.5 lies inside the range.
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
}

}  // namespace Tidewell
