/*
 * Turns a finished endless-offer purchase into rewards and progress in two steps. Grant() gives
 * the rewards, moves the profile on and records the result in _bought; OnGranted() then passes
 * this record to the subscribers and publishes the currencies.
 */
#include "game/store/offers/endless/InappEndlessOffersPurchaseHandler.h"

#include "engine/core/Failure.h"
#include "framework/core/network/InternetTime.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductNameMarkers.h"
#include "game/store/offers/endless/InappEndlessOffersConfig.h"

namespace Tidewell {

void InappEndlessOffersPurchaseHandler::Construct(InappEndlessOffersConfig& config, InappShopProfile& profile,
                                                  RewardGranter& granter, OfferAnalytics& analytics) {
  _config = &config;
  _profileData = &profile.InappEndlessOffersProfileData;
  _granter = &granter;
  _analytics = &analytics;
}

bool InappEndlessOffersPurchaseHandler::Grants(const std::string& productName) const {
  return ProductNameMarkers::Has(productName, ProductNameMarkers::EndlessOffer);
}

void InappEndlessOffersPurchaseHandler::Grant(const PurchaseInfo& purchase) {
  _bought.Granted = _granter->GrantPurchase(purchase, "Buy in shop");
  // Read before the state may change below, for the duration in the report.
  const auto opened = _profileData->LastStateModificationChangeDate;
  // Index is zero-based and taken before the increment: with 5 slots and 4 claimed, it is 4, the
  // count becomes 5 and WasLast is true; the report says slot 5.
  _bought.Index = _profileData->ClaimedRewardsCount++;
  _bought.WasLast = _profileData->ClaimedRewardsCount >= _config->SlotsCount();
  if (_bought.WasLast) _profileData->SetCooldownState(InternetTime::ServerNow());
  Attempt("the report of a bought slot", [&] {
    _analytics->LogSlotComplete(
        ReportedOffer::Endless(),
        {_bought.Index + 1, purchase.ProductName, purchase.Price, OfferMetaData(_bought.Granted)},
        OfferAnalytics::Duration(opened));
  });
}

void InappEndlessOffersPurchaseHandler::OnGranted(const PurchaseInfo&) {
  const BoughtSlot bought = std::exchange(_bought, {});
  _onBought.Send(bought);
  _granter->Publish(bought.Granted.Currencies);
}

}  // namespace Tidewell
