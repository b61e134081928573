#include "game/store/offers/piggy/InappPiggyBankConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void InappPiggyBankConfig::ActivityReward::DescribeFields(FieldList<ActivityReward>& f) {
  CONFIG_FIELD(ActivityType).Required();
  CONFIG_FIELD(CrystalsAmount).Range(0, 1e6);
}

void InappPiggyBankConfig::DescribeFields(FieldList<InappPiggyBankConfig>& f) {
  CONFIG_FIELD(ProductName).Required().Tip("a ProductName of Configs/InAppConfig.json");
  CONFIG_FIELD(Condition);
  CONFIG_FIELD(LifeTimeHours).Range(0.001, 10000);
  FIELD(UIBonusPercent).Name("_uiBonusPercent").Range(0, 10000).Tip("only shown");
  CONFIG_FIELD(PurchaseAreaBuyReward).Range(0, 1e6).Tip("crystals");
  CONFIG_FIELD(ActivitiesRewards).Tip("one for each kind of event");
}

int InappPiggyBankConfig::GetActivityReward(ActivityTypes activityType) const {
  const auto reward = std::ranges::find(ActivitiesRewards, activityType, &ActivityReward::ActivityType);
  if (reward != ActivitiesRewards.end()) return reward->CrystalsAmount;
  CoreLogger::LogError("InappPiggyBankConfig", Format("Cannot get activity reward for {0} activity!", activityType));
  return 0;
}

}  // namespace Tidewell
