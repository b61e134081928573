#include "engine/core/ScopeExit.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/LogLines.h"

namespace Engine {
namespace {

using ::testing::AllOf;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;
using ::testing::Pair;

TEST(Reactive, SubscriberGetsTheCurrentValueThenOnlyChanges) {
  Property<int> money{5};
  std::vector<int> heard;
  auto all = money.Subscribe([&](int now) { heard.push_back(now); });
  money = 5;
  money = 7;
  money.SetAndNotify(7);
  EXPECT_THAT(heard, ElementsAre(5, 7, 7));
  all.Dispose();
  money = 8;
  EXPECT_EQ(heard.size(), 3u);
}

TEST(Reactive, NestedSetDropsTheOlderValueForRemainingSubscribers) {
  Property<int> level{0};
  std::vector<std::string> heard;
  const auto listen = [&](const char* name) {
    return level.SubscribeToChanges([&heard, name](int now) { heard.push_back(name + std::to_string(now)); });
  };
  auto first = listen("a");
  auto raises = level.SubscribeToChanges([&](int now) {
    if (now == 1) level = 2;
  });
  auto last = listen("b");
  level = 1;
  EXPECT_THAT(heard, ElementsAre("a1", "a2", "b2"));
  EXPECT_EQ(level.Get(), 2);
}

TEST(Reactive, SubscribersMayBeAddedAndRemovedDuringSend) {
  Signal bell;
  std::string heard;
  Subscription second, third, newcomer;
  auto first = bell.Subscribe([&] {
    heard += '1';
    second.Dispose();
    if (!newcomer) newcomer = bell.Subscribe([&] { heard += 'n'; });
  });
  second = bell.Subscribe([&] { heard += '2'; });
  third = bell.Subscribe([&] {
    heard += '3';
    third.Dispose();  // itself
  });
  bell.Send();
  EXPECT_EQ(heard, "13") << "who comes meanwhile hears the next one";
  bell.Send();
  EXPECT_EQ(heard, "131n");
}

TEST(Reactive, DestroyingTheSourceInASubscriberSkipsTheRest) {
  auto crop = std::make_unique<Property<std::string>>("sown");
  std::vector<std::string> heard;
  Subscription before = crop->SubscribeToChanges([&](const std::string&) { crop = nullptr; });
  Subscription after = crop->SubscribeToChanges([&](const std::string& now) { heard.push_back(now); });
  crop->Set("ripe");
  EXPECT_FALSE(crop);
  EXPECT_THAT(heard, IsEmpty());
  before.Dispose();
  after.Dispose();
}

TEST(Reactive, ASubscriberThatOwnsAnotherOneMayEndWhileItIsCalled) {
  struct Holder : Object {
    Subscription Own;
  };
  Signal bell;
  Subscription once;
  {
    auto holder = New<Holder>();
    holder->Own = bell.Subscribe([] {});
    once = bell.Subscribe([&once, holder] { once.Dispose(); });
  }
  bell.Send();
  EXPECT_FALSE(bell.HasListeners());
}

TEST(Reactive, DisposedPropertyIgnoresSetAndKeepsItsValue) {
  Property<int> money{5};
  int calls = 0;
  auto listening = money.SubscribeToChanges([&](int) { ++calls; });
  money.Dispose();
  money = 6;
  money.SetAndNotify(7);
  EXPECT_EQ(money.Get(), 5);
  EXPECT_EQ(calls, 0);
}

TEST(Reactive, StreamOperatorsFilterCombineAndUnsubscribe) {
  Property<int> a{1};
  Property<int> b{10};
  std::vector<std::string> heard;
  const auto write = [&](const char* name) {
    return [&heard, name](const auto& value) { heard.push_back(name + std::to_string(value)); };
  };
  Signal over;
  Subscriptions all;
  all += a.AsStream()
             .Where([](int now) { return now % 2 == 0; })
             .Select([](int now) { return now * 100; })
             .Subscribe(write("even "));
  all += a.AsStream()
             .CombineLatest(b.AsStream())
             .Select([](auto both) { return both.first + both.second; })
             .Subscribe(write("sum "));
  all += a.AsStream().Skip(1).First().Subscribe(write("first "));
  all += a.Changes().TakeUntil(over.AsStream()).Subscribe(write("until "));
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("sum 11"));
  a = 2;
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("even 200", "sum 12", "first 2", "until 2"));
  over.Send();
  a = 3;
  b = 20;
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("sum 13", "sum 23"));
  all.Dispose();
  a = 4;
  EXPECT_THAT(heard, IsEmpty());
}

TEST(Reactive, AThrowingEndIsLoggedAndTheGroupsOtherSubscriptionsStillEnd) {
  int ended = 0;
  {
    Subscriptions group;
    group += Subscription([&] { ++ended; });
    group += Subscription([] { throw std::runtime_error("ReactiveTest: a broken link"); });
    group += Subscription([&] { ++ended; });
  }
  EXPECT_EQ(ended, 2);
}

struct FaultyField {
  explicit FaultyField(const Property<int>& water) {
    _all += water.SubscribeToChanges([](int) { throw std::runtime_error("no well"); });
  }
  explicit FaultyField(const Signal& rain) {
    _all += rain.Subscribe([] { throw std::runtime_error("no roof"); });
  }
  Subscriptions _all;
};

TEST(Reactive, ThrowingSubscriberIsLoggedByNameAndTheOthersAndTheNotifierGoOn) {
  const LogLines log;
  Property<int> water;
  Signal rain;
  ReactiveList<int> crops;
  std::string heard;
  Subscriptions all;
  const FaultyField field(water), roof(rain);
  all += water.SubscribeToChanges([&](int now) { heard += std::to_string(now); });
  all += rain.Subscribe([&] { heard += "rain"; });
  all += crops.Added().Subscribe([](auto&) { throw std::runtime_error("no barn"); });
  all += rain.Subscribe([] { throw Cancelled(); });

  water = 1;
  water = 2;
  rain.Send();
  crops.Add(7);

  EXPECT_EQ(heard, "12rain");
  EXPECT_EQ(crops.CountProperty(), 1u);
  EXPECT_THAT(log.Get(),
              ElementsAre(AllOf(HasSubstr("no well"), HasSubstr("FaultyField::FaultyField(")),
                          AllOf(HasSubstr("no roof"), HasSubstr("FaultyField::FaultyField(")), HasSubstr("no barn")));
}

TEST(ScopeExit, ThrowingActionIsLoggedAndDoesNotReplaceTheExceptionOnItsWay) {
  const LogLines log;
  try {
    const ScopeExit end([] { throw std::runtime_error("no gate"); });
    throw std::logic_error("no field");
  } catch (const std::exception& exception) {
    EXPECT_STREQ(exception.what(), "no field");
  }
  EXPECT_THAT(log.Get(), ElementsAre(HasSubstr("no gate")));
}

TEST(Reactive, ListAndMapSendAnEventForEachChange) {
  ReactiveList<std::string> goods;
  std::vector<std::string> heard;
  Subscriptions all;
  all +=
      goods.Added().Subscribe([&](auto& change) { heard.push_back("+" + std::to_string(change.Index) + change.Item); });
  all += goods.Removed().Subscribe(
      [&](auto& change) { heard.push_back("-" + std::to_string(change.Index) + change.Item); });
  all += goods.CountProperty().SubscribeToChanges([&](std::size_t count) { heard.push_back(std::to_string(count)); });
  goods.Add("egg");
  goods.Insert(0, "hay");
  goods.Remove("egg");
  EXPECT_FALSE(goods.Remove("egg"));
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("+0egg", "1", "+0hay", "2", "-1egg", "1"));

  ReactiveMap<std::string, int> prices;
  all += prices.Replaced().Subscribe([&](auto& change) {
    heard.push_back(change.Key + std::to_string(*change.Before) + std::to_string(change.Value));
  });
  prices.Set("hay", 3);
  prices.Set("egg", 1);
  prices.Set("hay", 4);
  EXPECT_THAT(heard, ElementsAre("hay34"));
  EXPECT_THAT(prices.Entries(), ElementsAre(Pair("hay", 4), Pair("egg", 1)));
}

class ReactiveTimeTest : public TestWorld {};

TEST_F(ReactiveTimeTest, DebounceSampleFrameAndDelayEmitAtTheRightTime) {
  Property<int> typed{0};
  std::vector<std::string> heard;
  const auto write = [&](const char* name) {
    return [&heard, name](int now) { heard.push_back(name + std::to_string(now)); };
  };
  Subscriptions all;
  all += typed.Changes().Debounce(0.5).Subscribe(write("rest "));
  all += typed.Changes().SampleFrame().Subscribe(write("frame "));
  all += typed.Changes().Delay(1).Subscribe(write("late "));
  for (int i = 1; i <= 3; ++i) typed = i;
  Advance(Frame);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("frame 3"));
  Advance(0.3);
  typed = 4;
  Advance(0.4);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("frame 4"));
  Advance(0.2);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("rest 4"));
  Advance(1);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("late 1", "late 2", "late 3", "late 4"));
  typed = 5;
  all.Dispose();
  Advance(2);
  EXPECT_THAT(heard, IsEmpty());
}

TEST_F(ReactiveTimeTest, WaitForResumesOnTheFirstMatchingValue) {
  struct Guest : Object {
    Task<int> WaitForMoney(const Property<int>* money, int price) {
      co_return co_await money->WaitFor([price](int now) { return now >= price; });
    }
  };
  Property<int> money{3};
  auto guest = New<Guest>();
  Task<int> has = guest->WaitForMoney(&money, 2), saves = guest->WaitForMoney(&money, 10);
  EXPECT_TRUE(has.IsDone());
  money = 9;
  EXPECT_FALSE(saves.IsDone());
  money = 12;
  EXPECT_TRUE(saves.IsDone()) << "inside the call";
}

}  // namespace
}  // namespace Engine
