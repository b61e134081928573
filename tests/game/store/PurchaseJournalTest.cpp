/*
 * Follows purchases through the journal, from the moment they are applied until they are granted,
 * across simulated restarts. The profiles live as long as the fixture while the journal is
 * replaced at each start, so whatever a new journal knows about an unfinished purchase comes from
 * the shop profile. One test uses a granter that fails once, the other the real reward chain with
 * a failing analytics driver.
 */
#include "game/store/common/PurchaseJournal.h"

#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/Rewards.h"
#include "game/store/shop/InappShopPurchaseHandler.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Loads without trouble but throws as soon as its configuration is asked for, which puts the
// failure inside the calls that report a reward.
class BrokenDriver : public AnalyticsDriver {
 public:
  const AnalyticsDriverConfig& Config() const override { throw std::runtime_error("no connection"); }
  void SetUserProperties(const AnalyticsValue::Map&) override {}

 protected:
  Task<> InternalLoad() override { return {}; }
  void SendEvent(const EventNames&, const AnalyticsValue::Map&) override {}
};

// Fails at its first purchase.
struct LateGranter : IPurchaseGranter {
  bool Grants(const std::string&) const override { return true; }
  void Grant(const PurchaseInfo& purchase) override {
    // Throws before the name is recorded, so Granted lists successful grants only. Attempts
    // survives a new journal, which lets the retry succeed.
    if (++Attempts == 1) throw std::runtime_error("no catalogue");
    Granted.push_back(purchase.ProductName);
  }
  void OnGranted(const PurchaseInfo&) override { ++Announced; }

  int Attempts = 0, Announced = 0;
  std::vector<std::string> Granted;
};

class PurchaseJournalTest : public TestApplication {
 protected:
  PurchaseJournalTest() {
    All<ProfileSection> sections;
    sections.assign({shop.Get(), common.Get(), purse.Get()});
    profiles->Construct(sections, *common, nullptr);
    profiles->Load().Forget();
  }
  // Acts as a program start: a new journal is built over the same shop profile and loaded, then
  // time passes the grant delay so that purchases left pending come due.
  void Start(IPurchaseGranter& granter) {
    All<IPurchaseGranter> granters;
    granters.push_back(&granter);
    journal = New<PurchaseJournal>();
    journal->Construct(*shop, *profiles, granters);
    journal->Load().Forget();
    Advance(PurchaseJournal::GrantDelaySeconds + 1);
  }
  void Buy(const PurchaseInfo& purchase) {
    journal->ApplyPurchase(purchase);
    Advance(PurchaseJournal::GrantDelaySeconds + 1);
  }

  Ref<InappShopProfile> shop = New<InappShopProfile>();
  Ref<CommonProfile> common = New<CommonProfile>();
  Ref<CurrencyProfile> purse = New<CurrencyProfile>();
  Ref<ProfileService> profiles = New<ProfileService>();
  Ref<PurchaseJournal> journal;
};

TEST_F(PurchaseJournalTest, PurchaseWhoseGrantFailedIsGrantedOnceAtTheNextStart) {
  LateGranter granter;
  Start(granter);
  Buy({.ProductName = "pack"});
  EXPECT_TRUE(journal->IsPending("pack"));
  EXPECT_EQ(granter.Announced, 0);
  // One failed grant gives two messages, the exception itself and the note that the purchase stays
  // pending.
  EXPECT_THAT(problems, ElementsAre(HasSubstr("no catalogue"), HasSubstr("pack is not granted yet")));

  // The first start delivers the pending pack and the second must find nothing left to deliver.
  for (int start = 0; start < 2; ++start) Start(granter);

  EXPECT_THAT(granter.Granted, ElementsAre("pack"));
  EXPECT_EQ(granter.Announced, 1);
  EXPECT_FALSE(journal->IsPending("pack"));
}

TEST_F(PurchaseJournalTest, BundleIsGrantedWholeAndOnceAlthoughAnalyticsFails) {
  const auto history = New<ModuleHistory>();
  const auto driver = New<BrokenDriver>();
  const auto analytics = New<AnalyticsService>();
  All<AnalyticsDriver> drivers;
  drivers.push_back(driver.Get());
  analytics->Construct(common.Get(), drivers, nullptr, nullptr, nullptr);
  const auto currencies = New<CurrencyStorage>();
  currencies->Construct(*history, *purse, *common, *analytics);
  const auto cards = New<ManagerCardsStorage>();
  cards->Construct(*purse, *analytics, *common);
  const auto rewards = New<RewardGranter>();
  rewards->Construct(*currencies, *cards);
  const auto handler = New<InappShopPurchaseHandler>();
  // The journal calls this handler, which pays through rewards into currencies and cards, and both
  // of those report to the analytics with the broken driver.
  handler->Construct(*shop, *rewards);
  Start(*handler);

  Buy({.ProductName = "bundle_opening", .Payout = {{"Crystals", 240}, {"Coins", 5}, {"Cloth", 2}}});
  // Another start after the payout would double the amounts if the purchase were still stored as
  // unhandled.
  Start(*handler);

  EXPECT_EQ(currencies->GetCurrencyValue(Crystals), 240);
  EXPECT_EQ(currencies->GetCurrencyValue(Coins), 5);
  // Cloth is paid out as manager cards, so its amount of 2 shows up here and not as a currency.
  EXPECT_EQ(cards->GetCountAllManagerCards(), 2);
  EXPECT_EQ(shop->ProductBoughtCount["bundle_opening"], 1);
  EXPECT_THAT(shop->NotHandledPurchases, IsEmpty());
}

}  // namespace
}  // namespace Tidewell
