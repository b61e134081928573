/*
 * Turns a paid monthly card into crystals and a started card in the profile. Grants selects
 * products by a marker in their name, Grant writes the payout and the dates, and OnGranted then
 * caches and announces the purchase.
 */
#include "game/store/offers/monthly/InappMonthlyCardPurchaseHandler.h"

#include "engine/core/Failure.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/ProductNameMarkers.h"
#include "game/store/common/Rewards.h"

namespace Tidewell {

void InappMonthlyCardPurchaseHandler::Construct(CurrencyStorage& currencyStorage, InappShopProfile& shopProfile) {
  _currencyStorage = &currencyStorage;
  _profileData = &shopProfile.InappMonthlyCardProfileData;
}

bool InappMonthlyCardPurchaseHandler::Grants(const std::string& productName) const {
  return ProductNameMarkers::Has(productName, ProductNameMarkers::MonthlyCard);
}

void InappMonthlyCardPurchaseHandler::Grant(const PurchaseInfo& purchase) {
  constexpr auto Crystals = ConsumableCurrencyTypes::Crystals;
  const int crystals = Rewards::Of(purchase).FirstAmountOf(Crystals);
  // The player has paid, so the card starts even if its crystals are configured wrongly.
  if (crystals == 0)
    CoreLogger::LogError("InappMonthlyCardPurchaseHandler", "No crystals are configured for " + purchase.ProductName);
  else
    Attempt("a payout", [&] {
      _currencyStorage->AddCurrency(Crystals, crystals, {"Buy monthly card", purchase.ProductId},
                                    /*isSilent=*/true);
    });
  // Both dates get the same server time. A value in LastCardBoughtDate is what makes the card
  // count as bought.
  _profileData->LastCardBoughtDate = _profileData->PaidDate = InternetTime::ServerNow();
  // Forgets the claims of an earlier card, so the new one starts with no reward claimed.
  _profileData->LastClaimedRewardIndex.reset();
}

void InappMonthlyCardPurchaseHandler::OnGranted(const PurchaseInfo& purchase) {
  // Cached before the announcement, so a subscriber can already pop it. A later grant overwrites a
  // purchase that nobody has popped.
  _cachedOperationInfo = purchase;
  // Without a manager, nothing else would bring the counters up to date.
  if (!_onPurchased.HasListeners()) _currencyStorage->FireCachedCurrencyChanges(ConsumableCurrencyTypes::Crystals);
  _onPurchased.Send(purchase);
}

}  // namespace Tidewell
