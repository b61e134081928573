#pragma once
#include "game/store/common/OfferMetaData.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
class PurchaseService;
}  // namespace Zolt::Core

namespace Tidewell {

class InappLimitedOffersCountTracker;

// Reports the start and the purchase of an offer with one slot. The events count the other active offers, so call both
// functions in the state that their comments name.
class OfferAnalytics : public Object {
 public:
  void Construct(AnalyticsService& analyticsService, CommonProfile& commonProfile, PurchaseService& purchaseService,
                 InappLimitedOffersCountTracker& limitedOffersCountTracker);

  // Before the offer is marked as active. `expirationTimeUnix` is 0 for an offer without an end.
  void LogOneSlotOfferStart(const ProductConfigModel& product, PaymentType origin, std::int64_t expirationTimeUnix,
                            const AnalyticsValue& content);
  // While the offer is still marked as active.
  void LogOneSlotOfferComplete(const ProductConfigModel& product, PaymentType origin, int durationSeconds,
                               Decimal price, const AnalyticsValue& content);

 private:
  int Location() const;

  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  PurchaseService* _purchaseService = nullptr;
  InappLimitedOffersCountTracker* _limitedOffersCountTracker = nullptr;
};

}  // namespace Tidewell
