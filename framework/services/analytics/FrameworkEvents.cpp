#include "framework/services/analytics/FrameworkEvents.h"

#include "engine/core/Text.h"
#include "engine/host/Application.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/ads/AdPlacementInfo.h"
#include "framework/services/analytics/AppsflyerDriver.h"
#include "framework/services/purchases/Products.h"
#include "framework/services/sdk/PlatformInfo.h"

namespace Zolt::Core {

namespace {

constexpr bool Unique = true;

std::pair<std::string, std::string> SplitBrandAndModel(const std::string& device) {
  const auto pieces = SplitText(device, ' ');
  if (pieces.size() >= 2) return {std::string(pieces[0]), std::string(pieces[1])};
  CoreLogger::LogError("PermanentProfileEvent", "Can't get proper device info from string: " + device);
  return {device, device};
}

AnalyticsValue::Map DescribeDevice() {
  constexpr const char* NotImplemented = "Not implemented";
  Application& application = Application::Get();
  const PlatformInfo& platform = PlatformInfo::Current();
  const auto [brand, model] = SplitBrandAndModel(platform.DeviceModel);
  return {{"idfa", NotImplemented},
          {"idfv", NotImplemented},
          {"advertising_id", NotImplemented},
          {"appsflyer_device_id", NotImplemented},
          {"device_id", application.DeviceIdentifier()},
          {"platform", EnumName(platform.Platform)},
          {"country_code", platform.CultureLanguage},  // a language code, despite the key
          {"city", NotImplemented},
          {"os_version", platform.OsVersion},
          {"device_brand", brand},
          {"device_model", model},
          {"version_name", application.Version()},
          {"app_id", application.Identifier()},
          {"app_name", application.ProductName()},
          {"game_language", "en"},
          {"device_language", platform.SystemLanguage}};
}

// Callers pass an empty text for a value that they don't have; receivers expect null for it.
AnalyticsValue NullIfEmpty(std::string text) { return text.empty() ? AnalyticsValue() : std::move(text); }

AnalyticsValue Narrowed(std::optional<double> number) {
  return number ? AnalyticsValue(static_cast<float>(*number)) : AnalyticsValue();
}

}  // namespace

std::int64_t UnixMillisecondsNow() {
  return (InternetTime::UtcNow() - DateTime::Utc(1970, 1, 1)).Ticks() / (TimeSpan::TicksPerSecond / 1000);
}

const AnalyticsEventAttribute RegisterEvent::Attribute{"REGISTER", {}, Unique};

const AnalyticsEventAttribute PermanentProfileEvent::Attribute{
    "PERMANENT_PROFILE",
    {INFO, "idfa", "idfv", "advertising_id", "appsflyer_device_id", "device_id", "platform", "country_code", "city",
     "os_version", "device_brand", "device_model", "version_name", "app_id", "app_name", "game_language",
     "device_language", REGISTER_DATE},
    Unique};
PermanentProfileEvent::PermanentProfileEvent(const AnalyticsDriverConfig& config) : AnalyticsEvent(Attribute) {
  const auto* filter = config.FindEvent(Name());
  if (!filter || !filter->DisabledParams.contains(INFO)) {
    AnalyticsValue::Map info = DescribeDevice();
    if (filter)
      for (const std::string& key : filter->DisabledParams) info.Remove(key);
    AddParam(INFO, std::move(info));
  }
  AddParam(REGISTER_DATE, std::to_string(UnixMillisecondsNow()));
}

const AnalyticsEventAttribute GameOpenEvent::Attribute{"Game Open", {SESSION_NUMBER}};
GameOpenEvent::GameOpenEvent(int sessionCount) : AnalyticsEvent(Attribute, {sessionCount}) {}

const AnalyticsEventAttribute GameCloseEvent::Attribute{"Game Close", {SESSION_NUMBER, DURATION}};
GameCloseEvent::GameCloseEvent(int sessionCount, std::int64_t milliseconds)
    : AnalyticsEvent(Attribute, {sessionCount, milliseconds}) {}

const AnalyticsEventAttribute AdWatchEvent::Attribute{
    "Ad Watch", {RESULT, TYPE, ORIGIN, ITEM, DEMAND, PROGRESS, MECHANIC_TYPE, IMPRESSION_ID}};
AdWatchEvent::AdWatchEvent(AdWatchResultType result, AdWatchSegmentType segment, const AdPlacementInfo& placement,
                           AdWatchMechanicType mechanic, std::string auctionId)
    : AnalyticsEvent(Attribute,
                     {EnumName(result), ToLowerCase(EnumName(segment)), placement.Origin, placement.Item,
                      placement.Demand, placement.Progress, EnumName(mechanic), NullIfEmpty(std::move(auctionId))}) {}

const AnalyticsEventAttribute AdRevenueEvent::Attribute{
    "Ad Revenue",
    {RESULT, DEMAND_SOURCE, IMPRESSION_DEPTH, IMPRESSION_ID, NET_PAYOUT, PLACEMENT_TYPE, PRICE_ACCURACY, INSTANCE_NAME,
     COUNTRY_CODE, CURRENCY, INSTANCE_ID, APPSFLYER_ID, PLATFORM, LIFETIME_REVENUE}};
AdRevenueEvent::AdRevenueEvent(AdWatchResultType result, std::string adNetwork, int impressionDepth,
                               std::string auctionId, std::optional<double> revenue, std::string adUnit,
                               std::string precision, std::string instanceName, std::string countryCode,
                               std::string instanceId, std::string platform, std::optional<double> lifetimeRevenue)
    : AnalyticsEvent(Attribute,
                     {EnumName(result), std::move(adNetwork), impressionDepth, NullIfEmpty(std::move(auctionId)),
                      Narrowed(revenue), std::move(adUnit), std::move(precision), NullIfEmpty(std::move(instanceName)),
                      NullIfEmpty(std::move(countryCode)), "USD", std::move(instanceId), AppsflyerDriver::DeviceId(),
                      std::move(platform), Narrowed(lifetimeRevenue)}) {}

const AnalyticsEventAttribute BannerClickEvent::Attribute{"Banner Click", {ID}};
BannerClickEvent::BannerClickEvent(std::string creativeId) : AnalyticsEvent(Attribute, {std::move(creativeId)}) {}

const AnalyticsEventAttribute InappPurchaseEvent::Attribute{
    "Payment", {PACK, AMOUNT, EXTRA, CURRENCY_USER, AMOUNT_USER, PRODUCT, ID}};
InappPurchaseEvent::InappPurchaseEvent(std::string productName, Decimal nominalCost, PaymentType paymentType,
                                       std::string userCurrency, Decimal actualCost, std::string productId,
                                       std::string transactionId)
    : AnalyticsEvent(Attribute, {std::move(productName), nominalCost, EnumName(paymentType), std::move(userCurrency),
                                 actualCost, std::move(productId), NullIfEmpty(std::move(transactionId))}) {}

const AnalyticsEventAttribute InappPurchaseEventAF::Attribute{
    "af_purchase",
    {InappPurchaseEvent::PACK, InappPurchaseEvent::AMOUNT, InappPurchaseEvent::EXTRA, AF_CURRENCY, AF_REVENUE,
     InappPurchaseEvent::PRODUCT, InappPurchaseEvent::ID}};
InappPurchaseEventAF::InappPurchaseEventAF(std::string productName, Decimal nominalCost, PaymentType paymentType,
                                           std::string userCurrency, Decimal actualCost, std::string productId,
                                           std::string transactionId)
    : AnalyticsEvent(Attribute, {std::move(productName), nominalCost, EnumName(paymentType), std::move(userCurrency),
                                 actualCost, std::move(productId), NullIfEmpty(std::move(transactionId))}) {}

const AnalyticsEventAttribute TutorialStartEvent::Attribute{"Tutorial Start", {TUTORIAL_ID}};
TutorialStartEvent::TutorialStartEvent(std::string tutorialId) : AnalyticsEvent(Attribute, {std::move(tutorialId)}) {}

const AnalyticsEventAttribute TutorialStepCompleteEvent::Attribute{"Tutorial Step Complete",
                                                                   {TUTORIAL_ID, TUTORIAL_STEP_ID, GAME_TIME_DURATION}};
TutorialStepCompleteEvent::TutorialStepCompleteEvent(std::string tutorialId, std::string stepId, int seconds)
    : AnalyticsEvent(Attribute, {std::move(tutorialId), std::move(stepId), seconds}) {}

const AnalyticsEventAttribute TutorialFinishEvent::Attribute{"Tutorial Finish", {TUTORIAL_ID, DURATION}};
TutorialFinishEvent::TutorialFinishEvent(std::string tutorialId, std::int64_t seconds)
    : AnalyticsEvent(Attribute, {std::move(tutorialId), seconds}) {}

}  // namespace Zolt::Core
