#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

void InappShopProfile::DescribeSection(FieldList<InappShopProfile>& f) {
  FIELD(DailyAdLootBoxOpenedCount);
  FIELD(DailyAdCoinsLootBoxOpenedCount);
  FIELD(FreeLootBoxLastOpenTime);
  FIELD(FreeCoinsLootBoxLastOpenTime);
  FIELD(FreeCrystalsLastCollectTime);
  FIELD(ShowedNotificationOneTimeByProductName);
  FIELD(ShowedBundleOfferPopupOneTimeByProductName);
  FIELD(ProductBoughtCount);
  FIELD(InappMonthlyCardProfileData);
  FIELD(SpecialOfferProfileData);
  FIELD(PiggyBankProfileData);
  FIELD(InappEndlessOffersProfileData);
  FIELD(DailyRewardsCollectedCount);
  FIELD(DailyRewardsLastRefreshTime);
  FIELD(DailyAdSlotDeal);
  FIELD(DailyFirstSlotDeal);
  FIELD(DailyFirstSlotCollected);
  FIELD(DailySecondSlotDeal);
  FIELD(DailySecondSlotCollected);
  FIELD(DailyRewardSeriesInAppProfileData);
  FIELD(NotHandledPurchases);
}

}  // namespace Tidewell
