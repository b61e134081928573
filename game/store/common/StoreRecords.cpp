/*
 * Describes the store records field by field for saving, together with the limits that their
 * numbers must keep. The limits have to admit the default values too, because a record may be
 * saved before anything has happened to it.
 */
#include "game/store/common/StoreRecords.h"

namespace Tidewell {

void DailyRewardAdSaveModel::DescribeFields(FieldList<DailyRewardAdSaveModel>& f) {
  FIELD(NeededRewardsCount).NonNegative();
  FIELD(RewardsWatched).NonNegative();
  FIELD(IsCard);
  FIELD(CardType);
  FIELD(Amount).NonNegative();
  FIELD(CurrencyType);
}

void DailyPurchasableSaveModel::DescribeFields(FieldList<DailyPurchasableSaveModel>& f) {
  FIELD(IsCard);
  FIELD(CardType);
  FIELD(Amount).NonNegative();
  // A scaled price is truncated, so a small coefficient can bring it down to 0: 0.001 times 300
  // gives 0.
  FIELD(Price).NonNegative();
  FIELD(CurrencyType);
  FIELD(CurrencyToPay);
}

void DailyRewardSeriesElementInAppProfileData::DescribeFields(FieldList<DailyRewardSeriesElementInAppProfileData>& f) {
  FIELD(TimeGotActiveElement);
  FIELD(SoftRewardCollected).NonNegative();
  FIELD(IsTimeSkipped);
  FIELD(IsCollected);
}

void DailyRewardSeriesInAppProfileData::DescribeFields(FieldList<DailyRewardSeriesInAppProfileData>& f) {
  FIELD(Elements);
  // -1 is the value of a new record, so the range has to start one below the first index.
  FIELD(IndexActiveDailyElement).Range(-1, Field::LargeNumber);
  FIELD(DayActiveRewardSeries);
}

void InappMonthlyCardProfileData::DescribeFields(FieldList<InappMonthlyCardProfileData>& f) {
  FIELD(LastCardBoughtDate);
  // The field is optional, so "no value" and -1 are two different states, and both are allowed.
  FIELD(LastClaimedRewardIndex).Range(-1, Field::LargeNumber);
  FIELD(LastCardStartTime);
  FIELD(ShownInterstitialsCountAfterCardIsAvailableForPurchase).NonNegative();
  FIELD(LastDiscountStartDate);
}

void InappPiggyBankProfileData::DescribeFields(FieldList<InappPiggyBankProfileData>& f) {
  FIELD(ActivatedDate);
  FIELD(CurrentFill).NonNegative();
  FIELD(IsCompleted);
}

void InappSpecialOfferProfileData::DescribeFields(FieldList<InappSpecialOfferProfileData>& f) {
  FIELD(LastActiveSpecialOfferIndex).Range(-1, Field::LargeNumber);
  FIELD(TimerActivationDate);
  FIELD(IsCoolDownInProcess);
}

void InappEndlessOffersProfileData::DescribeFields(FieldList<InappEndlessOffersProfileData>& f) {
  FIELD(LastStateModificationChangeDate);
  FIELD(IsInCoolDownState);
  FIELD(ClaimedRewardsCount).NonNegative();
}

}  // namespace Tidewell
