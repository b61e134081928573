/*
 * Grants store purchases, updates the shop profile and reports the result. Grant stores the
 * rewards and OnGranted sends them, so the two must run in that order for each purchase.
 */
#include "game/store/shop/InappShopPurchaseHandler.h"

#include "framework/core/network/InternetTime.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/ProductNameMarkers.h"

namespace Tidewell {

using Markers = ProductNameMarkers;

void InappShopPurchaseHandler::Construct(InappShopProfile& profile, RewardGranter& granter) {
  _profile = &profile;
  _granter = &granter;
}

// A product carrying any one of these three markers is refused here.
bool InappShopPurchaseHandler::Grants(const std::string& productName) const {
  return !Markers::Has(productName, Markers::PiggyBank) && !Markers::Has(productName, Markers::MonthlyCard) &&
         !Markers::Has(productName, Markers::EndlessOffer);
}

void InappShopPurchaseHandler::Grant(const PurchaseInfo& purchase) {
  _granted = _granter->GrantPurchase(purchase);
  const std::string& name = purchase.ProductName;
  // The special offer marker wins: a name with both markers starts the cooldown but is not counted
  // as a bundle.
  if (Markers::Has(name, Markers::SpecialOffer)) {
    _profile->SpecialOfferProfileData.SetCooldownState(InternetTime::UtcNow());
  } else if (Markers::Has(name, Markers::Bundle)) {
    std::vector<std::string>& noticed = _profile->ShowedNotificationOneTimeByProductName;
    if (std::ranges::find(noticed, name) == noticed.end()) noticed.push_back(name);
    // A missing entry starts at 0, so the first purchase makes it 1.
    ++_profile->ProductBoughtCount[name];
  }
}

void InappShopPurchaseHandler::OnGranted(const PurchaseInfo& purchase) {
  const Rewards rewards = std::exchange(_granted, {});
  _onBoughtResult.Send(purchase);
  if (!_onBoughtWithRewards.HasListeners()) _granter->Publish(rewards.Currencies);
  _onBoughtWithRewards.Send(rewards);
}

}  // namespace Tidewell
