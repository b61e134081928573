#pragma once
#include "game/conditions/kinds/ConditionData.h"
#include "game/foundation/ids/ActivityTypes.h"

namespace Tidewell {

// The bank's capacity is the crystals payout of its product in InAppConfig.
struct InappPiggyBankConfig {
  struct ActivityReward {
    FIELDS(ActivityReward);
    ActivityTypes ActivityType = ActivityTypes::None;
    int CrystalsAmount = 0;
  };

  FIELDS(InappPiggyBankConfig);
  // Logs an error and returns 0 for a kind without an entry.
  int GetActivityReward(ActivityTypes activityType) const;

  std::string ProductName;
  ShopObjectsCountByShopZoneIdConditionData Condition;
  float LifeTimeHours = 24;
  int UIBonusPercent = 0;
  int PurchaseAreaBuyReward = 0;
  std::vector<ActivityReward> ActivitiesRewards;
};

}  // namespace Tidewell
