#include "game/store/common/StoreRecords.h"

namespace Tidewell {

void DailyRewardAdSaveModel::DescribeFields(FieldList<DailyRewardAdSaveModel>& f) {
  FIELD(NeededRewardsCount);
  FIELD(RewardsWatched);
  FIELD(IsCard);
  FIELD(CardType);
  FIELD(Amount);
  FIELD(CurrencyType);
}

void DailyPurchasableSaveModel::DescribeFields(FieldList<DailyPurchasableSaveModel>& f) {
  FIELD(IsCard);
  FIELD(CardType);
  FIELD(Amount);
  FIELD(Price);
  FIELD(CurrencyType);
  FIELD(CurrencyToPay);
}

void DailyRewardSeriesElementInAppProfileData::DescribeFields(FieldList<DailyRewardSeriesElementInAppProfileData>& f) {
  FIELD(TimeGotActiveElement);
  FIELD(SoftRewardCollected);
  FIELD(IsTimeSkipped);
  FIELD(IsCollected);
}

void DailyRewardSeriesInAppProfileData::DescribeFields(FieldList<DailyRewardSeriesInAppProfileData>& f) {
  FIELD(Elements);
  FIELD(IndexActiveDailyElement);
  FIELD(DayActiveRewardSeries);
}

void InappMonthlyCardProfileData::DescribeFields(FieldList<InappMonthlyCardProfileData>& f) {
  FIELD(LastCardBoughtDate);
  FIELD(LastClaimedRewardIndex);
  FIELD(LastCardStartTime);
  FIELD(ShownInterstitialsCountAfterCardIsAvailableForPurchase);
  FIELD(LastDiscountStartDate);
}

void InappPiggyBankProfileData::DescribeFields(FieldList<InappPiggyBankProfileData>& f) {
  FIELD(ActivatedDate);
  FIELD(CurrentFill);
  FIELD(IsCompleted);
}

void InappSpecialOfferProfileData::DescribeFields(FieldList<InappSpecialOfferProfileData>& f) {
  FIELD(LastActiveSpecialOfferIndex);
  FIELD(TimerActivationDate);
  FIELD(IsCoolDownInProcess);
}

void InappEndlessOffersProfileData::DescribeFields(FieldList<InappEndlessOffersProfileData>& f) {
  FIELD(LastStateModificationChangeDate);
  FIELD(IsInCoolDownState);
  FIELD(ClaimedRewardsCount);
}

}  // namespace Tidewell
