#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

void InappShopProfile::DescribeSection(FieldList<InappShopProfile>& f) {
  FIELD(DailyAdLootBoxOpenedCount).NonNegative();
  FIELD(DailyAdCoinsLootBoxOpenedCount).NonNegative();
  FIELD(FreeLootBoxLastOpenTime);
  FIELD(FreeCoinsLootBoxLastOpenTime);
  FIELD(FreeCrystalsLastCollectTime);
  FIELD(ShowedNotificationOneTimeByProductName);
  FIELD(ShowedBundleOfferPopupOneTimeByProductName);
  FIELD(ProductBoughtCount).NonNegative();
  FIELD(InappMonthlyCardProfileData);
  FIELD(SpecialOfferProfileData);
  FIELD(PiggyBankProfileData);
  FIELD(InappEndlessOffersProfileData);
  FIELD(DailyRewardsCollectedCount).NonNegative();
  FIELD(DailyRewardsLastRefreshTime);
  FIELD(DailyAdSlotDeal);
  FIELD(DailyFirstSlotDeal);
  FIELD(DailyFirstSlotCollected);
  FIELD(DailySecondSlotDeal);
  FIELD(DailySecondSlotCollected);
  FIELD(DailyRewardSeriesInAppProfileData);
  FIELD(NotHandledPurchases);
}

// The money of an unsold deal is scaled to the prices of the finished mall, and would buy most of the next one.
void InappShopProfile::ClearLevelData() {
  DailyAdSlotDeal.reset();
  if (!DailyFirstSlotCollected) DailyFirstSlotDeal.reset();
  if (!DailySecondSlotCollected) DailySecondSlotDeal.reset();
}

}  // namespace Tidewell
