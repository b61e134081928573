#pragma once
#include "framework/services/analytics/AnalyticsEvent.h"

// The analytics events that the framework itself reports. Names and keys are fixed by the receiving services.

namespace Zolt::Core {

struct AdPlacementInfo;
struct AnalyticsDriverConfig;
enum class PaymentType;

enum class AdWatchResultType { None = 0, Success = 1, Aborted = 2, Error = 3 };
ENUM_NAMES(AdWatchResultType, None, Success, Aborted, Error)
enum class AdWatchSegmentType { None = 0, External = 1, Internal = 2 };
ENUM_NAMES(AdWatchSegmentType, None, External, Internal)
enum class AdWatchMechanicType { None = 0, Interstitial = 1, Rewarded = 2, Banner = 3 };
ENUM_NAMES(AdWatchMechanicType, None, Interstitial, Rewarded, Banner)

struct RegisterEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  RegisterEvent() : AnalyticsEvent(Attribute) {}
};

// Describes the device and the build. Keys that `config` disables for this event are left out of "info" as well.
struct PermanentProfileEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* INFO = "info";
  static constexpr const char* REGISTER_DATE = "register_date";
  explicit PermanentProfileEvent(const AnalyticsDriverConfig& config);
};

struct GameOpenEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* SESSION_NUMBER = "session_number";
  explicit GameOpenEvent(int sessionCount);
};

struct GameCloseEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* SESSION_NUMBER = "session_number";
  static constexpr const char* DURATION = "duration";
  GameCloseEvent(int sessionCount, std::int64_t milliseconds);
};

struct AdWatchEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* RESULT = "result";
  static constexpr const char* TYPE = "type";
  static constexpr const char* ORIGIN = "origin";
  static constexpr const char* ITEM = "item";
  static constexpr const char* DEMAND = "demand";
  static constexpr const char* PROGRESS = "progress";
  static constexpr const char* MECHANIC_TYPE = "mechanic_type";
  static constexpr const char* IMPRESSION_ID = "impressionId";
  AdWatchEvent(AdWatchResultType result, AdWatchSegmentType segment, const AdPlacementInfo& placement,
               AdWatchMechanicType mechanic, std::string auctionId);
};

// Revenues are in US dollars.
struct AdRevenueEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* RESULT = "result";
  static constexpr const char* DEMAND_SOURCE = "demandSource";
  static constexpr const char* IMPRESSION_DEPTH = "impressionDepth";
  static constexpr const char* IMPRESSION_ID = "impressionId";
  static constexpr const char* NET_PAYOUT = "netPayout";
  static constexpr const char* PLACEMENT_TYPE = "placementType";
  static constexpr const char* PRICE_ACCURACY = "priceAccuracy";
  static constexpr const char* INSTANCE_NAME = "instanceName";
  static constexpr const char* COUNTRY_CODE = "countryCode";
  static constexpr const char* CURRENCY = "currency";
  static constexpr const char* INSTANCE_ID = "instanceId";
  static constexpr const char* APPSFLYER_ID = "appsflyer_id";
  static constexpr const char* PLATFORM = "platform";
  static constexpr const char* LIFETIME_REVENUE = "lifetimeRevenue";
  AdRevenueEvent(AdWatchResultType result, std::string adNetwork, int impressionDepth, std::string auctionId,
                 std::optional<double> revenue, std::string adUnit, std::string precision, std::string instanceName,
                 std::string countryCode, std::string instanceId, std::string platform,
                 std::optional<double> lifetimeRevenue);
};

struct BannerClickEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* ID = "id";
  explicit BannerClickEvent(std::string creativeId);
};

struct InappPurchaseEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* PACK = "pack";
  static constexpr const char* AMOUNT = "amount";
  static constexpr const char* EXTRA = "extra";
  static constexpr const char* CURRENCY_USER = "currencyUser";
  static constexpr const char* AMOUNT_USER = "amountUser";
  static constexpr const char* PRODUCT = "product";
  static constexpr const char* ID = "id";
  InappPurchaseEvent(std::string productName, Decimal nominalCost, PaymentType paymentType, std::string userCurrency,
                     Decimal actualCost, std::string productId, std::string transactionId);
};

// The values of InappPurchaseEvent under the name and keys that the attribution service expects.
struct InappPurchaseEventAF : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* AF_CURRENCY = "af_currency";
  static constexpr const char* AF_REVENUE = "af_revenue";
  InappPurchaseEventAF(std::string productName, Decimal nominalCost, PaymentType paymentType, std::string userCurrency,
                       Decimal actualCost, std::string productId, std::string transactionId);
};

struct TutorialStartEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* TUTORIAL_ID = "id";
  explicit TutorialStartEvent(std::string tutorialId);
};

struct TutorialStepCompleteEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* TUTORIAL_ID = "id";
  static constexpr const char* TUTORIAL_STEP_ID = "step";
  static constexpr const char* GAME_TIME_DURATION = "duration_gametime";
  TutorialStepCompleteEvent(std::string tutorialId, std::string stepId, int seconds);
};

struct TutorialFinishEvent : AnalyticsEvent {
  static const AnalyticsEventAttribute Attribute;
  static constexpr const char* TUTORIAL_ID = "id";
  static constexpr const char* DURATION = "duration";
  TutorialFinishEvent(std::string tutorialId, std::int64_t seconds);
};

// The corrected current time, as events report it.
std::int64_t UnixMillisecondsNow();

}  // namespace Zolt::Core
