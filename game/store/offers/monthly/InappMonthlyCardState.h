#pragma once
#include "game/Game.h"

namespace Tidewell {

class InappShopProfile;

// Publishes whether the card is bought. Lives in the framework container; the manager refreshes it.
class MonthlyCardPurchaseStateProvider : public Object, public IDisposable {
 public:
  void Construct(InappShopProfile& shopProfile) { _shopProfile = &shopProfile; }
  const Property<bool>& RxIsPurchased() const { return _rxIsPurchased; }
  void UpdateCardState();
  void Dispose() override { _rxIsPurchased.Dispose(); }

 private:
  InappShopProfile* _shopProfile = nullptr;
  Property<bool> _rxIsPurchased;
};

// The card's state as the popup and the HUD button see it.
struct IReadOnlyInappMonthlyCardState {
  virtual ~IReadOnlyInappMonthlyCardState() = default;
  virtual const Property<bool>& RxIsPurchased() const = 0;
  // Bought, and today's reward is not claimed.
  virtual const Property<bool>& RxIsDailyRewardAvailable() const = 0;
  virtual const Property<bool>& RxIsDiscountActive() const = 0;
  virtual const Property<bool>& RxIsAvailableForPurchase() const = 0;
  // The countdown text, every frame while the discount is active.
  virtual const Subject<std::string>& ObsDiscountTimerTextChanged() const = 0;
  virtual int CurrentDailyRewardIndex() const = 0;
  // In crystals.
  virtual int CurrentDailyReward() const = 0;
  virtual bool IsDailyRewardClaimed() const = 0;
  virtual bool IsLastRewardClaimed() const = 0;
  // Paid for, but not granted yet.
  virtual bool IsPurchasePending() const = 0;
};

// Written only by InappMonthlyCardManager.
class InappMonthlyCardState : public IReadOnlyInappMonthlyCardState {
 public:
  // Both arguments must outlive the state.
  InappMonthlyCardState(MonthlyCardPurchaseStateProvider& purchaseStateProvider,
                        const Property<bool>& isAvailableForPurchase)
      : _purchaseStateProvider(&purchaseStateProvider), _rxIsAvailableForPurchase(&isAvailableForPurchase) {}

  const Property<bool>& RxIsPurchased() const override { return _purchaseStateProvider->RxIsPurchased(); }
  const Property<bool>& RxIsDailyRewardAvailable() const override { return _rxIsDailyRewardAvailable; }
  const Property<bool>& RxIsDiscountActive() const override { return _rxIsDiscountActive; }
  const Property<bool>& RxIsAvailableForPurchase() const override { return *_rxIsAvailableForPurchase; }
  const Subject<std::string>& ObsDiscountTimerTextChanged() const override { return _subDiscountTimerTextChanged; }
  int CurrentDailyRewardIndex() const override { return _currentDailyRewardIndex; }
  int CurrentDailyReward() const override { return _currentDailyReward; }
  bool IsDailyRewardClaimed() const override { return _isDailyRewardClaimed; }
  bool IsLastRewardClaimed() const override { return _isLastRewardClaimed; }
  bool IsPurchasePending() const override { return _isPurchasePending; }

  void Update(int currentDailyRewardIndex, int currentDailyReward, bool isDailyRewardClaimed, bool isLastRewardClaimed,
              bool isDiscountActive);
  void UpdateDiscountOnly(bool isDiscountActive) { _rxIsDiscountActive = isDiscountActive; }
  void SetPurchasePending(bool isPending) { _isPurchasePending = isPending; }
  // Does nothing unless the discount is active.
  void SendDiscountTimerText(const std::string& text);
  void Dispose();

 private:
  MonthlyCardPurchaseStateProvider* _purchaseStateProvider;
  const Property<bool>* _rxIsAvailableForPurchase;
  Property<bool> _rxIsDailyRewardAvailable;
  Property<bool> _rxIsDiscountActive;
  Subject<std::string> _subDiscountTimerTextChanged;
  int _currentDailyRewardIndex = 0;
  int _currentDailyReward = 0;
  bool _isDailyRewardClaimed = false;
  bool _isLastRewardClaimed = false;
  bool _isPurchasePending = false;
};

}  // namespace Tidewell
