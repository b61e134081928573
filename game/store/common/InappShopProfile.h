#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "framework/services/purchases/Products.h"
#include "game/Game.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/store/common/StoreRecords.h"

namespace Tidewell {

// Saved state of the store and the offers. Moving to the next mall clears only the daily deals that are not sold.
class InappShopProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(InappShopProfile);
  void ClearLevelData() override;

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
