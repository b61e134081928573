#pragma once
#include "game/store/common/OfferMetaData.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
class PurchaseService;
}  // namespace Zolt::Core

namespace Tidewell {

class InappLimitedOffersCountTracker;

// An offer as the analytics events name it.
struct ReportedOffer {
  static ReportedOffer Endless();
  static ReportedOffer Special(const ProductConfigModel& product, bool isActive);
  static ReportedOffer PiggyBank(const ProductConfigModel& product, bool isActive);

  std::string Id;
  std::string Type;
  PaymentType Origin = PaymentType::Offer;
  // Whether InappLimitedOffersCountTracker counts it now. The events report the number of the other active offers.
  bool IsCounted = false;
};

struct ReportedSlot {
  int Number = 1;
  std::string Pack;
  Decimal Price;
  AnalyticsValue Content;
};

// Reports the start of offers and of their slots, and their purchase.
class OfferAnalytics : public Object {
 public:
  void Construct(AnalyticsService& analyticsService, CommonProfile& commonProfile, PurchaseService& purchaseService,
                 InappLimitedOffersCountTracker& limitedOffersCountTracker);

  // Unix milliseconds; -1 without a start.
  static std::int64_t Expiration(std::optional<DateTime> start, float lifeTimeHours);
  // Whole seconds until now; -1 without a start.
  static int Duration(std::optional<DateTime> start);
  // -1 while the store does not know the product.
  Decimal PriceOf(const ProductConfigModel& product) const;
  ReportedSlot OnlySlotOf(const ProductConfigModel& product, AnalyticsValue content) const;

  void LogOfferStart(const ReportedOffer& offer, std::int64_t expiration, int slotsCount);
  void LogSlotStart(const ReportedOffer& offer, const ReportedSlot& slot, std::int64_t expiration);
  void LogSlotComplete(const ReportedOffer& offer, const ReportedSlot& slot, int durationSeconds);

  // The slot's start, then the offer's. Before the offer is marked as active. `expirationTimeUnix` is 0 for an offer
  // without an end.
  void LogOneSlotOfferStart(const ProductConfigModel& product, PaymentType origin, std::int64_t expirationTimeUnix,
                            const AnalyticsValue& content);
  // While the offer is still marked as active.
  void LogOneSlotOfferComplete(const ProductConfigModel& product, PaymentType origin, int durationSeconds,
                               Decimal price, const AnalyticsValue& content);

 private:
  int Location() const;
  int CountOtherOffers(const ReportedOffer& offer) const;

  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  PurchaseService* _purchaseService = nullptr;
  InappLimitedOffersCountTracker* _limitedOffersCountTracker = nullptr;
};

}  // namespace Tidewell
