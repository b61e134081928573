#include "framework/services/purchases/PurchaseService.h"

#include "engine/platform/AtomicFile.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseHandler.h"
#include "framework/services/sdk/PlatformInfo.h"
#include "tests/framework/services/OnlineStage.h"
#include "tests/framework/services/purchases/TestStoreSdk.h"

namespace Zolt::Core {
namespace {

using testing::HasSubstr;
using LoadResult = PurchaseLoadResult;

struct RecordingHandler : Object, IPurchaseHandler {
  void ApplyPurchase(const PurchaseInfo& info) override { Applied.push_back(info); }
  std::vector<PurchaseInfo> Applied;
};

class PurchaseServiceTest : public OnlineStage {
 protected:
  PurchaseServiceTest() {
    config->InappProducts = {{"gems_pack", "gems", PaymentType::Regular, ProductType::Consumable, {{"Crystals", 50}}},
                             {"gold_skin", "skin", PaymentType::Offer, ProductType::NonConsumable, {}}};
    container->BindInstance(config);
    container->BindInstance(sdk);
    container->BindInstance(handler);
    auto splash = scene->Create("StaticSplash");
    BindPanel(*container, splash->Add<Panel>(), PanelOptions::None, BaseApp::STATIC_SPLASH);
    container->Bind<SystemView>();
    container->Bind<FullscreenSpinner>();
    container->Bind<ProfileService>();
    container->Bind<PurchaseHandler>();
    container->Bind<PurchaseService>();
  }

  void StartService(bool isOnline = true) {
    StartNetwork(isOnline);
    container->Get<FullscreenSpinner>().Load().Forget();
    container->Get<ProfileService>().Load().Forget();
    Service().Load().Forget();
  }
  void StartConnected() {
    StartService();
    sdk->AnswerInitialization();
  }
  PurchaseService& Service() { return container->Get<PurchaseService>(); }
  ProductDef Gems() const { return config->InappProducts[0].ToProductDef(); }
  ProductDef Skin() const { return config->InappProducts[1].ToProductDef(); }
  static ProductDef Extra(const std::string& id) { return {id, id, {}, {}, {}}; }
  template <class T>
  bool IsShown(const char* id) {
    return Loader<T>(id).State().Get() == PanelLoaderState::Showing;
  }

  Ref<InAppConfig> config = New<InAppConfig>();
  Ref<TestStoreSdk> sdk = New<TestStoreSdk>();
  Ref<RecordingHandler> handler = New<RecordingHandler>();
};

TEST_F(PurchaseServiceTest, ConfirmedPurchaseIsDispatchedSavedAndReportedOnce) {
  StartConnected();
  ProductDef doubled = Gems();
  doubled.Payouts[0].quantity = 100;
  const TaskResult outcome = Service().PurchaseAsync(doubled, "shop");

  EXPECT_EQ(sdk->Deliver("gems", "order-1"), PurchaseProcessingResult::Complete);
  EXPECT_THAT(*AtomicFile::Read(ProfileService::GetSectionPath(Profile())), HasSubstr("order-1"));
  EXPECT_EQ(sdk->Deliver("gems", "order-1"), PurchaseProcessingResult::Complete);

  EXPECT_TRUE(outcome->Succeeded());
  const PurchaseInfo expected{"shop", ProductType::Consumable, "gems_pack", "gems", Decimal(4.99),
                              "USD",  {{"Crystals", 100}}};
  EXPECT_THAT(handler->Applied, testing::ElementsAre(expected));
  EXPECT_EQ(Profile().PurchasesCounter, 1);
  ASSERT_EQ(events.size(), 2u);
  EXPECT_THAT(events[0], HasSubstr(R"("pack":"gems_pack","amount":4.99,"extra":"Regular","currencyUser":"EUR",)"
                                   R"("amountUser":3.5,"product":"gems","id":"order-1")"));
  EXPECT_THAT(events[1], HasSubstr("af_purchase"));

  sdk->Deliver("gems", "order-2");  // nobody in this run asked for it
  EXPECT_EQ(handler->Applied.at(1).Payout, Gems().Payouts);
  EXPECT_EQ(handler->Applied.at(1).Placement, "");
}

TEST_F(PurchaseServiceTest, TransactionStaysPendingUntilTheProfileCanBeSaved) {
  StartConnected();
  container->Get<ProfileService>().WaitForDisk();
  const std::string profiles = ProfileService::ProfilesDirectory();
  std::filesystem::remove_all(profiles);
  AtomicFile::Write(profiles, "a file in place of the folder");
  EXPECT_EQ(sdk->Deliver("gems", "order-1"), PurchaseProcessingResult::Pending);

  std::filesystem::remove(profiles);
  EXPECT_EQ(sdk->Deliver("gems", "order-1"), PurchaseProcessingResult::Complete);
  EXPECT_EQ(handler->Applied.size(), 1u);
}

TEST_F(PurchaseServiceTest, ConfirmationAfterTheTimeoutStillGrantsAndReports) {
  StartConnected();
  const TaskResult outcome = Service().PurchaseAsync(Gems());
  EXPECT_EQ(*TaskResult(Service().FetchProductsAsync(Extra("hat"))), LoadResult::PurchasingIsBusy);
  Advance(9.9);
  EXPECT_FALSE(*outcome);
  Advance(0.2);
  sdk->Deliver("gems", "order-1");
  EXPECT_EQ(outcome->Error(), "Timeout");
  EXPECT_EQ(handler->Applied.size(), 1u);
  EXPECT_EQ(CountEvents("Payment"), 1);
}

TEST_F(PurchaseServiceTest, ReplacedPurchaseTimesOutAndTheSecondGetsTheAnswer) {
  StartConnected();
  const TaskResult first = Service().PurchaseAsync(Gems());
  Advance(6);
  const TaskResult second = Service().PurchaseAsync(Gems());
  Advance(6);
  EXPECT_EQ(first->FetchError, LoadResult::Timeout);
  EXPECT_FALSE(*second);
  sdk->Deliver("gems", "order-1");
  EXPECT_TRUE(second->Succeeded());
}

TEST_F(PurchaseServiceTest, CancelledPurchaseWaitsForTheStoreButDoesNotBlockFetchesForEver) {
  StartConnected();
  CancellationSource source;
  const TaskResult outcome = Service().PurchaseAsync(Gems(), "", 10, source);
  source.Cancel();
  Advance(11);
  EXPECT_FALSE(*outcome);
  Service().FetchProductsAsync(Extra("hat")).Forget();
  EXPECT_EQ(sdk->Fetches.size(), 1u);
  sdk->Deliver("gems", "order-1");
  EXPECT_TRUE(outcome->Succeeded());
}

TEST_F(PurchaseServiceTest, RefusalGrantsNothingAndShowsOnePopup) {
  StartConnected();
  const TaskResult outcome = Service().PurchaseAsync(Gems());
  for (int i = 0; i < 2; ++i) Service().OnPurchaseFailed("gems", PurchaseFailureReason::PaymentDeclined, "");
  Advance(11);
  EXPECT_EQ(outcome->ToText(), "Result=PurchaseError; PurchaseError=PaymentDeclined;");
  EXPECT_TRUE(IsShown<Popup>(BaseApp::PURCHASE_FAILED_ID));
  EXPECT_EQ(Panels().Count(), 1u);
  EXPECT_TRUE(handler->Applied.empty());
  EXPECT_THAT(problems, testing::IsEmpty());
}

TEST_F(PurchaseServiceTest, SdkThatThrowsEndsThePurchaseWithAnErrorAndLeavesTheServiceUsable) {
  StartConnected();
  sdk->IsBroken = true;
  const TaskResult unknown = Service().PurchaseAsync(Extra("hat"));
  const TaskResult known = Service().PurchaseAsync(Gems());
  Advance(1);
  ASSERT_TRUE(*unknown && *known);
  EXPECT_EQ(unknown->FetchError, LoadResult::Unknown);
  EXPECT_EQ(known->PurchaseError, PurchaseFailureReason::Unknown);

  sdk->IsBroken = false;
  Service().FetchProductsAsync(Extra("hat")).Forget();
  EXPECT_EQ(sdk->Fetches.size(), 1u);
}

TEST_F(PurchaseServiceTest, OfflinePurchaseNeverReachesTheStore) {
  StartConnected();
  SetOnline(false);
  EXPECT_EQ(TaskResult(Service().PurchaseAsync(Gems()))->FetchError, LoadResult::NoInternet);
  EXPECT_EQ(*TaskResult(Service().FetchProductsAsync(Gems())), LoadResult::Success);
  EXPECT_EQ(*TaskResult(Service().FetchProductsAsync(Extra("hat"))), LoadResult::NoInternet);
  EXPECT_TRUE(sdk->Purchases.empty());
}

TEST_F(PurchaseServiceTest, MalformedReceiptGrantsButIsNotReported) {
  StartConnected();
  const TaskResult outcome = Service().PurchaseAsync(Gems());
  EXPECT_EQ(sdk->Deliver("gems", "order-1", R"({"Store": "GooglePlay", "Payload": 7})"),
            PurchaseProcessingResult::Complete);
  EXPECT_TRUE(outcome->Succeeded());
  EXPECT_EQ(handler->Applied.size(), 1u);
  EXPECT_THAT(events, testing::IsEmpty());
  EXPECT_EQ(problems.size(), 1u);
}

TEST_F(PurchaseServiceTest, OwnedNonConsumableIsNeitherSoldNorGrantedAgain) {
  StartConnected();
  sdk->Deliver("skin", "order-1");
  EXPECT_TRUE(TaskResult(Service().PurchaseAsync(Skin()))->Succeeded());
  sdk->Deliver("skin", "order-2");
  EXPECT_TRUE(sdk->Purchases.empty());
  EXPECT_EQ(handler->Applied.size(), 1u);
  EXPECT_EQ(Profile().PurchasesCounter, 2);
}

TEST_F(PurchaseServiceTest, ResetFlagMakesProductsConsumableOnlyInDevelopmentBuilds) {
  StartService();
  Profile().ResetPurchasesInProgress = true;
  for (const auto& [build, type] :
       {std::pair("Development", ProductType::Consumable), std::pair("Release", ProductType::NonConsumable)}) {
    BuildAs("1.9.0", build);
    Service().OnInitializeFailed(InitializationFailureReason::AppNotKnown, "");
    Service().FetchProductsAsync(Skin(), 0.1f).Forget();
    Advance(0.2);
    EXPECT_EQ(sdk->Initializations.back().at(0).Type, type) << build;
  }
}

TEST_F(PurchaseServiceTest, HandlersOfModulesAreCalledOnceAndOnlyWhileLoaded) {
  StartConnected();
  const auto module = New<Container>("module", container.Get());
  const auto own = New<RecordingHandler>();
  module->BindInstance(own);
  container->Get<ModuleHistory>().SendModuleLoaded(*module);
  sdk->Deliver("gems", "order-1");
  container->Get<ModuleHistory>().SendModuleUnloaded(*module);
  sdk->Deliver("gems", "order-2");
  EXPECT_EQ(own->Applied.size(), 1u);
  EXPECT_EQ(handler->Applied.size(), 2u) << "although the module resolves it too";
}

TEST_F(PurchaseServiceTest, OverlappingFetchesShareARequestOrWaitForIt) {
  StartConnected();
  sdk->NotForSale = {"boots"};
  const TaskResult both = Service().FetchProductsAsync({Extra("hat"), Extra("scarf")});
  const TaskResult subset = Service().FetchProductsAsync(Extra("hat"));
  const TaskResult impatient = Service().FetchProductsAsync(Extra("hat"), 1);
  const TaskResult other = Service().FetchProductsAsync(Extra("boots"));
  Advance(2);
  EXPECT_EQ(*impatient, LoadResult::Timeout);
  EXPECT_EQ(sdk->Fetches.size(), 1u);
  sdk->AnswerFetch();
  Advance(0.1);
  EXPECT_EQ(*both, LoadResult::Success);
  EXPECT_EQ(*subset, LoadResult::Success);
  ASSERT_EQ(sdk->Fetches.size(), 2u);
  sdk->AnswerFetch();
  Advance(0.1);
  EXPECT_EQ(*other, LoadResult::ProductNotFound);
}

TEST_F(PurchaseServiceTest, ReconnectionEndsWithTheStoresReasonOrATimeout) {
  StartService();
  const TaskResult unanswered = Service().FetchProductsAsync(Gems(), 1);
  Advance(1.1);
  EXPECT_EQ(*unanswered, LoadResult::Timeout);
  EXPECT_EQ(sdk->Initializations.size(), 1u) << "it joined the running initialization";

  const TaskResult refused = Service().FetchProductsAsync(Gems(), 1.5f);
  for (int attempt = 0; attempt < 2; ++attempt) {
    Service().OnInitializeFailed(InitializationFailureReason::AppNotKnown, "");
    Advance(0.8);
  }
  EXPECT_EQ(*refused, LoadResult::AppNotKnown);
  Advance(10);
  EXPECT_EQ(sdk->Initializations.size(), 2u) << "the attempts end with the fetch";
}

TEST_F(PurchaseServiceTest, ManyPricesReconnectNoMoreOftenThanOne) {
  StartService();
  const auto attemptsInAMinute = [this] {
    const std::size_t before = sdk->Initializations.size();
    for (int i = 0; i < 600; ++i) {
      Service().OnInitializeFailed(InitializationFailureReason::PurchasingUnavailable, "");
      Advance(0.1);
    }
    return sdk->Initializations.size() - before;
  };
  Service().TryGetProductPriceStringAsync(Gems()).Forget();
  const std::size_t attempts = attemptsInAMinute();
  for (int price = 0; price < 4; ++price) Service().TryGetProductPriceStringAsync(Gems()).Forget();
  EXPECT_EQ(attemptsInAMinute(), attempts);
}

TEST_F(PurchaseServiceTest, PriceAppearsOnceAGameStartedOfflineGetsANetwork) {
  StartService(false);
  Service().OnInitializeFailed(InitializationFailureReason::PurchasingUnavailable, "");
  const TaskResult price = Service().TryGetProductPriceStringAsync(Gems());
  Advance(60);
  EXPECT_FALSE(*price);
  SetOnline(true);
  Advance(0.1);
  ASSERT_EQ(sdk->Initializations.size(), 2u);
  sdk->AnswerInitialization();
  Advance(0.1);
  if (!sdk->Fetches.empty()) sdk->AnswerFetch();
  Advance(0.1);
  EXPECT_EQ(*price, "$4.99");
  EXPECT_EQ(*TaskResult(Service().TryGetProductPriceAsync(Gems())), Decimal(4.99));
}

TEST_F(PurchaseServiceTest, RestoreReportsWhetherAnythingReachedTheHandlers) {
  StartConnected();
  EXPECT_EQ(*TaskResult(Service().RestorePurchase()), RestorePurchasesResult::NothingRestore) << "not on this platform";
  PlatformInfo platform;
  platform.Platform = RuntimePlatform::IPhonePlayer;
  const Subscription phone = PlatformInfo::Override(platform);

  for (const auto& [expected, popup] :
       {std::pair(RestorePurchasesResult::RestoreSuccessful, BaseApp::SUCCESSFUL_RESTORE_ID),
        std::pair(RestorePurchasesResult::NothingRestore, BaseApp::NOTHING_RESTORE_ID)}) {
    const TaskResult result = Service().RestorePurchase();
    EXPECT_EQ(*TaskResult(Service().RestorePurchase()), RestorePurchasesResult::PurchasingIsBusy);
    sdk->RestoreDone(true, "");
    sdk->Deliver("skin", "order-1");
    EXPECT_TRUE(IsShown<Panel>(BaseApp::SPIN_ID));
    Advance(3);
    EXPECT_FALSE(IsShown<Panel>(BaseApp::SPIN_ID)) << "it would cover the popup";
    ASSERT_TRUE(IsShown<Popup>(popup));
    Loader<Popup>(popup).GetPanel()->Hide();
    Advance(1);
    EXPECT_EQ(*result, expected);
  }
  const TaskResult failed = Service().RestorePurchase();
  sdk->RestoreDone(false, "no account");
  Advance(1);
  EXPECT_EQ(*failed, RestorePurchasesResult::RestoreFail);
  EXPECT_TRUE(Panels().IsEmpty());
}

TEST(GoogleReceiptTest, ReadsTheFirstItemDetailsAndRejectsMalformedTexts) {
  const auto withDetails = [](const std::string& details) {
    return R"({"Store":"GooglePlay","Payload":"{\"json\":\"{\\\"productId\\\":\\\"gems\\\",\\\"orderId\\\":\\\"o1\\\"}\",)"
           R"(\"skuDetails\":)" +
           details + R"(}"})";
  };
  const std::pair<std::string, std::string> cases[] = {
      {withDetails(R"([\"{\\\"price_amount_micros\\\":990000,\\\"price_currency_code\\\":\\\"USD\\\"}\",\"{}\"])"),
       "gems o1 0.99 USD"},
      {withDetails(R"([\"{\\\"price_amount_micros\\\":30000000000}\"])"), "gems o1 30000 Unknown"},
      {withDetails("[]"), "gems o1 -1 Unknown"},
      {withDetails("[5]"), "The item details of the receipt are malformed"},
      {withDetails("5"), "The payload of the receipt is malformed"},
      {R"({"Store":"googleplay","Payload":"{}"})", "No googleplay store type specified"},
      {"null", "Can not deserialize wrapper"},
      {"", "Can not deserialize wrapper"},
      {R"({"Store":)", "Can not deserialize wrapper"}};
  for (const auto& [text, expected] : cases) {
    std::string error;
    const auto receipt = GoogleReceipt::Parse(text, error);
    EXPECT_EQ(
        receipt ? Format("{0} {1} {2} {3}", receipt->ProductId, receipt->OrderId, receipt->Price, receipt->CurrencyCode)
                : error,
        expected)
        << text;
  }
}

}  // namespace
}  // namespace Zolt::Core
