#include "game/store/offers/piggy/InappPiggyBankConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void InappPiggyBankConfig::ActivityReward::DescribeFields(FieldList<ActivityReward>& f) {
  FIELD(ActivityType).Name("_activityType").Required();
  FIELD(CrystalsAmount).Name("_crystalsAmount").Range(0, 1e6);
}

void InappPiggyBankConfig::DescribeFields(FieldList<InappPiggyBankConfig>& f) {
  FIELD(ProductName).Name("_productName").Required().Tip("a ProductName of Configs/InAppConfig.json");
  FIELD(Condition).Name("_condition");
  FIELD(LifeTimeHours).Name("_lifeTimeHours").Range(0.001, 10000);
  FIELD(UIBonusPercent).Name("_uiBonusPercent").Range(0, 10000).Tip("only shown");
  FIELD(PurchaseAreaBuyReward).Name("_purchaseAreaBuyReward").Range(0, 1e6).Tip("crystals");
  FIELD(ActivitiesRewards).Name("_activitiesRewards").Tip("one for each kind of event");
}

int InappPiggyBankConfig::GetActivityReward(ActivityTypes activityType) const {
  const auto reward = std::ranges::find(ActivitiesRewards, activityType, &ActivityReward::ActivityType);
  if (reward != ActivitiesRewards.end()) return reward->CrystalsAmount;
  CoreLogger::LogError("InappPiggyBankConfig", Format("Cannot get activity reward for {0} activity!", activityType));
  return 0;
}

}  // namespace Tidewell
