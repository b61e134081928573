#include "game/store/common/OfferAnalytics.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/purchases/PurchaseService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/store/common/InappLimitedOffersCountTracker.h"

namespace Tidewell {

void OfferAnalytics::Construct(AnalyticsService& analyticsService, CommonProfile& commonProfile,
                               PurchaseService& purchaseService,
                               InappLimitedOffersCountTracker& limitedOffersCountTracker) {
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
  _purchaseService = &purchaseService;
  _limitedOffersCountTracker = &limitedOffersCountTracker;
}

int OfferAnalytics::Location() const { return _commonProfile->LevelsPassedCount + 1; }

void OfferAnalytics::LogOneSlotOfferStart(const ProductConfigModel& product, PaymentType origin,
                                          std::int64_t expirationTimeUnix, const AnalyticsValue& content) {
  const int otherOffers = _limitedOffersCountTracker->GetActiveLimitedOffersCount();
  Decimal price;
  _purchaseService->TryGetProductPrice(product.ToProductDef(), price);  // reported as -1 while it is unknown
  _analyticsService->LogEvent(OfferSlotStartEvent(product.ProductId, OfferTypes::OFFER_ONE_SLOT, origin, otherOffers, 1,
                                                  expirationTimeUnix, product.ProductName, price, Location(), content));
  _analyticsService->LogEvent(OfferStartEvent(product.ProductId, OfferTypes::OFFER_ONE_SLOT, origin, otherOffers,
                                              expirationTimeUnix, 1, Location()));
}

void OfferAnalytics::LogOneSlotOfferComplete(const ProductConfigModel& product, PaymentType origin, int durationSeconds,
                                             Decimal price, const AnalyticsValue& content) {
  const int otherOffers = _limitedOffersCountTracker->GetActiveLimitedOffersCount() - 1;
  _analyticsService->LogEvent(OfferSlotCompleteEvent(product.ProductId, OfferTypes::OFFER_ONE_SLOT, origin, otherOffers,
                                                     1, durationSeconds, product.ProductName, price, Location(),
                                                     content));
}

}  // namespace Tidewell
