#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "framework/services/purchases/Products.h"
#include "game/Game.h"
#include "game/store/common/StoreRecords.h"

namespace Tidewell {

// Saved state of the store and the offers.
class InappShopProfile : public ProfileSection {
 public:
  PROFILE_SECTION(InappShopProfile);
  Property<int> DailyAdLootBoxOpenedCount;
  Property<int> DailyAdCoinsLootBoxOpenedCount;
  Property<DateTime> FreeLootBoxLastOpenTime;
  Property<DateTime> FreeCoinsLootBoxLastOpenTime;
  Property<DateTime> FreeCrystalsLastCollectTime;
  std::vector<std::string> ShowedNotificationOneTimeByProductName;
  std::vector<std::string> ShowedBundleOfferPopupOneTimeByProductName;
  OrderedMap<std::string, int> ProductBoughtCount;
  Tidewell::InappMonthlyCardProfileData InappMonthlyCardProfileData;
  InappSpecialOfferProfileData SpecialOfferProfileData;
  InappPiggyBankProfileData PiggyBankProfileData;
  Tidewell::InappEndlessOffersProfileData InappEndlessOffersProfileData;
  Property<int> DailyRewardsCollectedCount;
  Property<DateTime> DailyRewardsLastRefreshTime;
  std::optional<DailyRewardAdSaveModel> DailyAdSlotDeal;  // the deals are empty until the first daily refresh
  std::optional<DailyPurchasableSaveModel> DailyFirstSlotDeal;
  Property<bool> DailyFirstSlotCollected;
  std::optional<DailyPurchasableSaveModel> DailySecondSlotDeal;
  Property<bool> DailySecondSlotCollected;
  Tidewell::DailyRewardSeriesInAppProfileData DailyRewardSeriesInAppProfileData;
  std::vector<PurchaseInfo> NotHandledPurchases;
};

}  // namespace Tidewell
