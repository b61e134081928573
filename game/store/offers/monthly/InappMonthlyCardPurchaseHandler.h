#pragma once
#include "game/store/common/PurchaseJournal.h"

namespace Tidewell {

class CurrencyStorage;
struct InappMonthlyCardProfileData;

// Grants a bought card: adds its crystals and records the date. Lives in the framework container, so it also works
// while no InappMonthlyCardManager exists; the next manager then takes the cached purchase.
class InappMonthlyCardPurchaseHandler : public Object, public IPurchaseGranter {
 public:
  void Construct(CurrencyStorage& currencyStorage, InappShopProfile& shopProfile);

  bool Grants(const std::string& productName) const override;
  void Grant(const PurchaseInfo& purchase) override;
  void OnGranted(const PurchaseInfo& purchase) override;

  // The crystals were added silently; a subscriber must call `CurrencyStorage::FireCachedCurrencyChanges`.
  const Subject<PurchaseInfo>& OnPurchased() const { return _onPurchased; }
  // The purchase granted last, once. It is not saved.
  std::optional<PurchaseInfo> PopCachedPurchaseInfo() { return std::exchange(_cachedOperationInfo, std::nullopt); }

 private:
  CurrencyStorage* _currencyStorage = nullptr;
  InappMonthlyCardProfileData* _profileData = nullptr;
  std::optional<PurchaseInfo> _cachedOperationInfo;
  Subject<PurchaseInfo> _onPurchased;
};

}  // namespace Tidewell
