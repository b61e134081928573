/*
 * Plain value records that carry the store's progress from one session to the next. Each pairs its
 * data with a field list that names what is stored and limits the numbers. The managers own the
 * rules and write the fields directly; only the special and endless offers have methods, which
 * switch between active and cooldown and set the related fields together. An empty optional means
 * that nothing has been recorded yet.
 */
#pragma once
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// Records saved in InappShopProfile.
namespace Tidewell {

// A daily deal that is paid for with advertisements.
struct DailyRewardAdSaveModel {
  FIELDS(DailyRewardAdSaveModel) {
    FIELD(NeededRewardsCount).NonNegative();
    FIELD(RewardsWatched).NonNegative();
    FIELD(IsCard);
    FIELD(CardType);
    FIELD(Amount).NonNegative();
    FIELD(CurrencyType);
  }
  // Copied from the configured entry when the deal is drawn, so a later change of the
  // configuration does not alter a deal already on offer.
  int NeededRewardsCount = 0;
  int RewardsWatched = 0;
  // Decides which field below counts: CardType if true, CurrencyType if false. Drawing a deal
  // fills just that one and leaves the other at None.
  bool IsCard = false;
  BaseCardType CardType = BaseCardType::None;
  int Amount = 0;
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
};

// A daily deal that is paid for with a currency.
struct DailyPurchasableSaveModel {
  FIELDS(DailyPurchasableSaveModel) {
    FIELD(IsCard);
    FIELD(CardType);
    FIELD(Amount).NonNegative();
    FIELD(Price).NonNegative();
    FIELD(CurrencyType);
    FIELD(CurrencyToPay);
  }
  bool IsCard = false;
  BaseCardType CardType = BaseCardType::None;
  int Amount = 0;
  // In units of CurrencyToPay, which is independent of CurrencyType, the currency that the deal
  // gives.
  int Price = 0;
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  ConsumableCurrencyTypes CurrencyToPay = ConsumableCurrencyTypes::None;
};

struct DailyRewardSeriesElementInAppProfileData {
  FIELDS(DailyRewardSeriesElementInAppProfileData) {
    FIELD(TimeGotActiveElement);
    FIELD(SoftRewardCollected).NonNegative();
    FIELD(IsTimeSkipped);
    FIELD(IsCollected);
  }
  // The Unix epoch stands for "not yet", since this date is not optional.
  DateTime TimeGotActiveElement = DateTime::FromUnixSeconds(0);
  int SoftRewardCollected = 0;
  bool IsTimeSkipped = false;
  bool IsCollected = false;
};

struct DailyRewardSeriesInAppProfileData {
  FIELDS(DailyRewardSeriesInAppProfileData) {
    FIELD(Elements);
    FIELD(IndexActiveDailyElement).Range(-1, Field::LargeNumber);
    FIELD(DayActiveRewardSeries);
  }
  std::vector<DailyRewardSeriesElementInAppProfileData> Elements;
  // -1 lies outside Elements, so check it before using it as an index.
  int IndexActiveDailyElement = -1;
  DateTime DayActiveRewardSeries = DateTime::FromUnixSeconds(0);
};

struct InappMonthlyCardProfileData {
  FIELDS(InappMonthlyCardProfileData) {
    FIELD(LastCardBoughtDate);
    FIELD(LastClaimedRewardIndex).Range(-1, Field::LargeNumber);
    FIELD(LastCardStartTime);
    FIELD(ShownInterstitialsCountAfterCardIsAvailableForPurchase).NonNegative();
    FIELD(LastDiscountStartDate);
    FIELD(PaidDate);
  }
  std::optional<DateTime> LastCardBoughtDate;
  // Empty and -1 are both possible, so test for a value before comparing.
  std::optional<int> LastClaimedRewardIndex;
  std::optional<DateTime> LastCardStartTime;
  int ShownInterstitialsCountAfterCardIsAvailableForPurchase = 0;
  std::optional<DateTime> LastDiscountStartDate;
  std::optional<DateTime> PaidDate;  // of the last card; stays after the expiry, which may come from a wrong clock
};

struct InappPiggyBankProfileData {
  FIELDS(InappPiggyBankProfileData) {
    FIELD(ActivatedDate);
    FIELD(CurrentFill).NonNegative();
    FIELD(IsCompleted);
  }
  std::optional<DateTime> ActivatedDate;
  int CurrentFill = 0;
  bool IsCompleted = false;
};

// Special offers rotate: one is active for a while, followed by a cooldown.
struct InappSpecialOfferProfileData {
  FIELDS(InappSpecialOfferProfileData) {
    FIELD(LastActiveSpecialOfferIndex).Range(-1, Field::LargeNumber);
    FIELD(TimerActivationDate);
    FIELD(IsCoolDownInProcess);
  }
  std::optional<int> LastActiveSpecialOfferIndex;
  // Start of the current phase, active or cooldown; IsCoolDownInProcess tells which one it is.
  DateTime TimerActivationDate;
  bool IsCoolDownInProcess = false;

  void SetOfferActiveState(int offerIndex, DateTime activationTime) {
    IsCoolDownInProcess = false;
    LastActiveSpecialOfferIndex = offerIndex;
    TimerActivationDate = activationTime;
  }
  // Keeps LastActiveSpecialOfferIndex, so the offer that ran before the cooldown is still known
  // when the next one is chosen.
  void SetCooldownState(DateTime activationTime) {
    TimerActivationDate = activationTime;
    IsCoolDownInProcess = true;
  }
};

struct InappEndlessOffersProfileData {
  FIELDS(InappEndlessOffersProfileData) {
    FIELD(LastStateModificationChangeDate);
    FIELD(IsInCoolDownState);
    FIELD(ClaimedRewardsCount).NonNegative();
  }
  std::optional<DateTime> LastStateModificationChangeDate;
  bool IsInCoolDownState = false;
  int ClaimedRewardsCount = 0;

  bool operator==(const InappEndlessOffersProfileData&) const = default;
  // Entering either state sets the claimed count back to 0, so claims do not carry over from one
  // round to the next.
  void SetOffersActiveState(DateTime activationTime) {
    LastStateModificationChangeDate = activationTime;
    IsInCoolDownState = false;
    ClaimedRewardsCount = 0;
  }
  void SetCooldownState(DateTime activationTime) {
    LastStateModificationChangeDate = activationTime;
    IsInCoolDownState = true;
    ClaimedRewardsCount = 0;
  }
};

}  // namespace Tidewell
