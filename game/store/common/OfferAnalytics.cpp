/*
 * Builds the analytics events for the start and the purchase of offers and their slots. Callers
 * describe an offer and a slot with small value types, and the log methods add the player's
 * location and the number of other active offers when the event is sent. That number depends on
 * whether the profile already marks the offer as active, so the moment of the call matters. The
 * one-slot methods wrap the general ones and fix that flag themselves.
 */
#include "game/store/common/OfferAnalytics.h"

#include "engine/core/Rounding.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/purchases/PurchaseService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/store/common/InappLimitedOffersCountTracker.h"

namespace Tidewell {

// Origin and IsCounted keep their defaults. The tracker does not look at endless offers, so there
// is nothing to subtract for one.
ReportedOffer ReportedOffer::Endless() { return {OfferTypes::ENDLESS_OFFER, OfferTypes::ENDLESS_OFFER}; }

// `isActive` becomes IsCounted and must match the profile at the time of logging, or the count of
// other offers is off by one.
ReportedOffer ReportedOffer::Special(const ProductConfigModel& product, bool isActive) {
  return {product.ProductId, OfferTypes::OFFER_ONE_SLOT, PaymentType::Offer, isActive};
}

ReportedOffer ReportedOffer::PiggyBank(const ProductConfigModel& product, bool isActive) {
  return {product.ProductId, OfferTypes::MONEY_BOX_ONE_SLOT, PaymentType::Moneybox, isActive};
}

void OfferAnalytics::Construct(AnalyticsService& analyticsService, CommonProfile& commonProfile,
                               PurchaseService& purchaseService,
                               InappLimitedOffersCountTracker& limitedOffersCountTracker) {
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
  _purchaseService = &purchaseService;
  _limitedOffersCountTracker = &limitedOffersCountTracker;
}

int OfferAnalytics::Location() const { return _commonProfile->LevelNumber(); }

// Takes the reported offer out of the tracker's total: with 3 active offers the result is 2 if
// this one is among them, and 3 if it is not.
int OfferAnalytics::CountOtherOffers(const ReportedOffer& offer) const {
  return _limitedOffersCountTracker->GetActiveLimitedOffersCount() - (offer.IsCounted ? 1 : 0);
}

// Hours become seconds, then milliseconds: a start at 1000 s with a lifetime of 0.5 hours gives
// (1000 + 1800) * 1000 = 2800000. Present-day values in milliseconds exceed 32 bits, hence the
// 64-bit result.
std::int64_t OfferAnalytics::Expiration(std::optional<DateTime> start, float lifeTimeHours) {
  return start ? Round::Truncate<std::int64_t>((start->ToUnixSeconds() + lifeTimeHours * 3600.0) * 1000) : -1;
}

// The fraction of a second is dropped, so 59.9 seconds are reported as 59.
int OfferAnalytics::Duration(std::optional<DateTime> start) {
  return start ? Round::Truncate(InternetTime::TimeSince(*start).TotalSeconds()) : -1;
}

Decimal OfferAnalytics::PriceOf(const ProductConfigModel& product) const {
  Decimal price;
  _purchaseService->TryGetProductPrice(product.ToProductDef(), price);
  return price;
}

// A one-slot offer has its slot numbered 1, and the price is looked up at the time of this call.
ReportedSlot OfferAnalytics::OnlySlotOf(const ProductConfigModel& product, AnalyticsValue content) const {
  return {1, product.ProductName, PriceOf(product), std::move(content)};
}

void OfferAnalytics::LogOfferStart(const ReportedOffer& offer, std::int64_t expiration, int slotsCount) {
  _analyticsService->LogEvent(
      OfferStartEvent(offer.Id, offer.Type, offer.Origin, CountOtherOffers(offer), expiration, slotsCount, Location()));
}

void OfferAnalytics::LogSlotStart(const ReportedOffer& offer, const ReportedSlot& slot, std::int64_t expiration) {
  _analyticsService->LogEvent(OfferSlotStartEvent(offer.Id, offer.Type, offer.Origin, CountOtherOffers(offer),
                                                  slot.Number, expiration, slot.Pack, slot.Price, Location(),
                                                  slot.Content));
}

void OfferAnalytics::LogSlotComplete(const ReportedOffer& offer, const ReportedSlot& slot, int durationSeconds) {
  _analyticsService->LogEvent(OfferSlotCompleteEvent(offer.Id, offer.Type, offer.Origin, CountOtherOffers(offer),
                                                     slot.Number, durationSeconds, slot.Pack, slot.Price, Location(),
                                                     slot.Content));
}

void OfferAnalytics::LogOneSlotOfferStart(const ProductConfigModel& product, PaymentType origin,
                                          std::int64_t expirationTimeUnix, const AnalyticsValue& content) {
  // IsCounted stays false because the offer is not yet marked as active; the tracker's total then
  // already consists of other offers.
  const ReportedOffer offer{product.ProductId, OfferTypes::OFFER_ONE_SLOT, origin};
  LogSlotStart(offer, OnlySlotOf(product, content), expirationTimeUnix);
  LogOfferStart(offer, expirationTimeUnix, 1);
}

// The price comes from the caller here, unlike at the start, where it is looked up. The offer is
// still in the tracker's total, so IsCounted is true and one is subtracted; start and completion
// thus count the other offers alike.
void OfferAnalytics::LogOneSlotOfferComplete(const ProductConfigModel& product, PaymentType origin, int durationSeconds,
                                             Decimal price, const AnalyticsValue& content) {
  LogSlotComplete({product.ProductId, OfferTypes::OFFER_ONE_SLOT, origin, /*IsCounted=*/true},
                  {1, product.ProductName, price, content}, durationSeconds);
}

}  // namespace Tidewell
