#pragma once
#include "game/conditions/kinds/ConditionData.h"
#include "game/foundation/ids/ActivityTypes.h"

namespace Tidewell {

// The bank's capacity is the crystals payout of its product in InAppConfig.
struct InappPiggyBankConfig {
  struct ActivityReward {
    FIELDS(ActivityReward) {
      CONFIG_FIELD(ActivityType).Required();
      CONFIG_FIELD(CrystalsAmount).Range(0, 1e6);
    }
    ActivityTypes ActivityType = ActivityTypes::None;
    int CrystalsAmount = 0;
  };

  FIELDS(InappPiggyBankConfig) {
    CONFIG_FIELD(ProductName).Required().Tip("a ProductName of Configs/InAppConfig.json");
    CONFIG_FIELD(Condition);
    CONFIG_FIELD(LifeTimeHours).Range(0.001, 10000);
    FIELD(UIBonusPercent).Name("_uiBonusPercent").Range(0, 10000).Tip("only shown");
    CONFIG_FIELD(PurchaseAreaBuyReward).Range(0, 1e6).Tip("crystals");
    CONFIG_FIELD(ActivitiesRewards).Tip("one for each kind of event");
  }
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
