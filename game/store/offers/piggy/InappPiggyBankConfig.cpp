/*
 * Finds the crystals for a kind of activity by linear search; the first matching entry wins, and a
 * missing one yields 0, so the caller simply adds nothing.
 */
#include "game/store/offers/piggy/InappPiggyBankConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

int InappPiggyBankConfig::GetActivityReward(ActivityTypes activityType) const {
  const auto reward = std::ranges::find(ActivitiesRewards, activityType, &ActivityReward::ActivityType);
  if (reward != ActivitiesRewards.end()) return reward->CrystalsAmount;
  CoreLogger::LogError("InappPiggyBankConfig", Format("Cannot get activity reward for {0} activity!", activityType));
  return 0;
}

}  // namespace Tidewell
