#include "game/economy/currency/CurrencyDrain.h"
#include "game/economy/currency/ICrystalsShop.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum ConsumableCurrencyTypes;

class CurrencyStorageTest : public EconomyTest {};

TEST_F(CurrencyStorageTest, SubscribersAreNotifiedBeforeTheAnalyticsEvent) {
  const auto subscription = currencies.RxCurrencyValueChanged().Subscribe([&](const ResourceChangeInfo& change) {
    EXPECT_EQ(Balance(Coins), change.NewValue());
    EXPECT_THAT(events, IsEmpty());
  });
  currencies.AddCurrency(Coins, 30, {"collect revenue", "Desk1", glm::vec3(1, 0, -2.5f)});
  EXPECT_THAT(changes, ElementsAre(ResourceChangeInfo(Coins, 0, 30)));
  EXPECT_THAT(events, ElementsAre(R"("Meta Coins Add" {"type":"collect revenue","product":"Desk1","amount":30,)"
                                  R"("balance":30,"coordinates":"1:-2.5","location":"1"})"));
}

TEST_F(CurrencyStorageTest, AsyncRemovalPaysOnlyIfTheBalanceSuffices) {
  Earn(50);
  EXPECT_TRUE(currencies.RemoveCurrencyAsync(Money, 20, {"Buy object", "Desk2"}).IsDone());
  EXPECT_EQ(Balance(), 30);
  currencies.RemoveCurrencyAsync(Money, 31, {"Buy object", "Desk2"}).Forget();
  EXPECT_EQ(Balance(), 30);
  currencies.RemoveCurrencyAsync(Money, 30, {"Buy object", "Desk2"}).Forget();
  EXPECT_EQ(Balance(), 0);
  EXPECT_EQ(events.size(), 3u);  // the failed payment logs no event
}

TEST_F(CurrencyStorageTest, SilentChangesAreSentLaterAsOne) {
  Earn(10, Crystals);
  changes.clear();
  currencies.AddCurrency(Crystals, 100, {"inapp", "box"}, true);
  currencies.AddCurrency(Crystals, 50, {"inapp", "box"}, true);
  EXPECT_EQ(Balance(Crystals), 160);
  EXPECT_THAT(changes, IsEmpty());
  currencies.FireCachedCurrencyChanges(Crystals);
  currencies.FireCachedCurrencyChanges(Crystals);
  EXPECT_THAT(changes, ElementsAre(ResourceChangeInfo(Crystals, 10, 160)));
}

TEST_F(CurrencyStorageTest, SilentChangeSentAfterAnotherChangeEndsAtTheCurrentBalance) {
  currencies.AddCurrency(Crystals, 100, {"inapp", "box"}, true);
  Earn(7, Crystals);
  changes.clear();
  currencies.FireCachedCurrencyChanges(Crystals);
  EXPECT_THAT(changes, ElementsAre(ResourceChangeInfo(Crystals, 7, 107)));
}

TEST_F(CurrencyStorageTest, BalanceSaturatesAtTheIntMaximumAndMayGoNegative) {
  Earn(INT32_MAX);
  Earn(5);
  EXPECT_EQ(Balance(), INT32_MAX);
  currencies.RemoveCurrency(Money, INT32_MAX, {"Server command", "NaN"});
  currencies.RemoveCurrency(Money, 70, {"Server command", "NaN"});
  EXPECT_EQ(Balance(), -70);
}

TEST_F(CurrencyStorageTest, TypeNoneLogsAnErrorAndChangesNothing) {
  Earn(7, None);
  EXPECT_THAT(changes, IsEmpty());
  EXPECT_THAT(events, IsEmpty());
  EXPECT_THAT(problems, ElementsAre("[Custom Logs] Such type not presented in switch case None"));
}

TEST_F(CurrencyStorageTest, InsufficientFundsOpenTheStoreOnlyForCrystals) {
  struct Store : Object, ICrystalsShop {
    Task<> OpenCrystalsShopAndWaitForClose() override { co_await closed; }
    Completion<> closed;
  };
  const auto module = New<Container>("module", program.Get());
  const auto store = New<Store>();
  module->BindInstance(store);
  program->Get<ModuleHistory>().SendModuleLoaded(*module);

  const auto forMoney = currencies.RemoveCurrencyAsync(Money, 5, {"buy", "hat"});
  const auto forCrystals = currencies.RemoveCurrencyAsync(Crystals, 5, {"buy", "hat"});
  EXPECT_TRUE(forMoney.IsDone());
  EXPECT_FALSE(forCrystals.IsDone());
  Earn(5, Crystals);
  store->closed.TrySet();
  EXPECT_TRUE(forCrystals.IsDone());
  EXPECT_EQ(Balance(Crystals), 5);  // the payment is not retried
  module->Close();
}

// ---- CurrencyDrain

class CurrencyDrainTest : public EconomyTest {
 protected:
  // Calls Flow for `seconds` or until the drain is over; returns the time that took.
  float Stand(CurrencyDrain& drain, float seconds) {
    float time = 0;
    for (; time < seconds && !drain.IsOver(); time += Frame) drain.Flow(Frame);
    return time;
  }
  int price = 60;
};

TEST_F(CurrencyDrainTest, AnyPriceTakesThePaymentTime) {
  for (int amount : {1, 60, 12'345, 1'000'000}) {
    Earn(amount);
    price = amount;
    {
      CurrencyDrain drain(currencies, Money, price, 2, {"Buy object", "Desk2"});
      EXPECT_NEAR(Stand(drain, 10), 2, 0.05) << amount;
      EXPECT_EQ(price, 0);
    }
    EXPECT_EQ(Balance(), 0);
  }
}

TEST_F(CurrencyDrainTest, IncomeDuringThePaymentOfTheRichestPlayerIsNoLoss) {
  Earn(INT32_MAX);
  price = 2000;
  {
    CurrencyDrain drain(currencies, Money, price, 2, {"Buy object", "Desk2"});
    Stand(drain, 1);
    Earn(5000);
    Stand(drain, 10);
  }
  EXPECT_EQ(price, 0);
  EXPECT_EQ(Balance(), INT32_MAX - 2000);
}

TEST_F(CurrencyDrainTest, DestroyingEarlyCommitsTheDrainedAmountAsOneChange) {
  Earn(100);
  changes.clear();
  {
    CurrencyDrain drain(currencies, Money, price, 2, {"Buy object", "Desk2"});
    Stand(drain, 1);
  }
  EXPECT_NEAR(price, 30, 1);
  EXPECT_EQ(Balance(), 100 - (60 - price));
  EXPECT_EQ(changes.size(), 1u);
}

TEST_F(CurrencyDrainTest, SavedBalanceMatchesThePriceDuringTheDrain) {
  Earn(100);
  CurrencyDrain drain(currencies, Money, price, 2, {"Buy object", "Desk2"});
  Stand(drain, 1);
  EXPECT_LT(price, 40);
  EXPECT_EQ(program->Get<CurrencyProfile>().CurrentGoldValue + (60 - price), 100);
  Stand(drain, 10);
  drain.Finish();
  EXPECT_EQ(price, 0);
  EXPECT_EQ(Balance(), 40);
}

TEST_F(CurrencyDrainTest, DrainedMoneyCannotBeSpentElsewhere) {
  Earn(60);
  int otherPrice = 60;
  CurrencyDrain drain(currencies, Money, price, 2, {"Buy object", "Desk2"});
  CurrencyDrain other(currencies, Money, otherPrice, 2, {"Buy object", "Field"});
  Stand(drain, 1);
  EXPECT_FALSE(currencies.HasEnoughCurrency(Money, 60));
  currencies.RemoveCurrencyAsync(Money, 40, {"buy", "boots"}).Forget();
  EXPECT_EQ(Balance(), 60);

  Stand(other, 10);
  EXPECT_EQ((60 - price) + (60 - otherPrice), 60);
  EXPECT_TRUE(drain.IsOver());
  drain.Finish();
  other.Finish();
  EXPECT_EQ(Balance(), 0);
}

TEST_F(CurrencyDrainTest, AmountNoLongerCoveredIsAddedBackToThePrice) {
  Earn(60);
  CurrencyDrain drain(currencies, Money, price, 2, {"Buy object", "Desk2"});
  Stand(drain, 10);
  currencies.RemoveCurrency(Money, 50, {"Server command", "NaN"});
  drain.Finish();
  EXPECT_EQ(price, 50);
  EXPECT_EQ(Balance(), 0);
}

TEST_F(CurrencyDrainTest, ZeroPaymentTimePaysInOneFrame) {
  Earn(60);
  CurrencyDrain drain(currencies, Money, price, 0, {"Buy object", "Desk2"});
  drain.Flow(Frame);
  EXPECT_EQ(price, 0);
}

}  // namespace
}  // namespace Tidewell
