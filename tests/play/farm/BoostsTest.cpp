#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "engine/input/Input.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Joystick.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/network/InternetTime.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffGameScreenTimer.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalsPopup.h"
#include "tests/play/farm/SteeredFarm.h"

namespace Tidewell {

namespace {

using enum ConsumableCurrencyTypes;

// The shipped first farm with a boost configuration in which only one type comes out in time, and two goals.
class Boosts : public FarmTest {
 protected:
  void Open(BuffType type, double secondsClosed = 0, const std::string& extraFields = "") {
    game.reset();
    LaunchOptions options = Options();
    if (secondsClosed != 0) options.ClockAhead = secondsClosed;
    game.emplace(options, [&] {
      std::string buffs;
      for (const BuffType each : {BuffType::Speed, BuffType::Capacity, BuffType::Money}) {
        buffs += Format(
            R"({0}{{"_type": "{1}", "_cooldownSeconds": {2}, "_durationSeconds": 900, "_waitingStateDuration": 30,
            "_buffPowerInPercents": 1.15, "_currencyCost": {{"CurrencyType": "Crystals", "Amount": 5}} {3} }})",
            buffs.empty() ? "" : ",", each, each == type ? 5 : 80000, each == type ? extraFields : "");
      }
      Replace<BuffConfig>("data/BuffConfig.json", R"({"_buffViewTemplates": ["templates/boosts/SpeedPickup",
          "templates/boosts/CapacityPickup", "templates/boosts/MoneyPickup"], "_buffs": [)" +
                                                      buffs + "]}");
      Replace<FarmGoalsConfig>("data/farms/farm1/Goals.json", R"({"_openGoalsButtonConditionData": null, "_goalsInfo": [
          {"_id": "earn", "_description": "Earn", "_rewardType": "Money", "_rewardValue": 1, "_conditionData":
           {"$type": "CurrencyAccumulatedConditionData", "_typeCurrency": "Money", "_targetAccumulatedCurrency": 99999}},
          {"_id": "boost", "_description": "Boost", "_rewardType": "Money", "_rewardValue": 1, "_conditionData":
           {"$type": "CollectBuffsConditionData", "_countBuffs": 9}}]})");
    });
  }
  template <class T>
  static void Replace(const std::string& address, const std::string& text) {
    for (const Problem& problem : ReadJson(text, Assets::Load<T>(address), JsonMode::Replace))
      ADD_FAILURE() << problem.ToText();
  }

  std::vector<BuffSpawnPoint*> ActivePoints() { return game->Get<BuffsManager>().GetActiveBuffSpawnPoints(); }
  void WalkIntoPickup() {
    ASSERT_TRUE(game->IdleUntil([&] { return !ActivePoints().empty(); }, 6));
    game->WalkTo(ActivePoints().front()->Owner().Position());
    ASSERT_TRUE(game->IdleUntil([] { return FindElement("Pay").CanBeTapped; }, 3));
  }
  void BuyBoost() {
    game->View.Purse->AddCurrency(Crystals, 5, {"test", "test"});
    WalkIntoPickup();
    game->Tap("Pay");
    game->Idle(1);
  }
  float Speed() { return game->Get<IPlayerStatsInfoProvider>().RxCurrentMoveSpeed(); }
  int Collected() { return game->View.Goals->CollectedBuffs; }
  static std::string Text(const std::string& element) {
    const FoundElement found = FindElement(element);
    return found ? found.Object->Get<Label>()->Text() : "";
  }

  std::optional<SteeredFarm> game;
};

TEST_F(Boosts, SpeedBoostContinuesByTheClockAfterARestartAndCountsOnce) {
  Open(BuffType::Speed);
  const float usualSpeed = Speed();
  BuyBoost();
  EXPECT_FLOAT_EQ(Speed(), usualSpeed * 1.15f);
  EXPECT_THAT(ActivePoints(), testing::IsEmpty());
  EXPECT_THAT(Text("Boosts/1/Time"), testing::StartsWith("14m"));

  Open(BuffType::Speed, 600);
  EXPECT_FLOAT_EQ(Speed(), usualSpeed * 1.15f);
  EXPECT_THAT(Text("Boosts/1/Time"), testing::StartsWith("4m"));
  EXPECT_EQ(Collected(), 1);

  EXPECT_TRUE(game->IdleUntil([&] { return Speed() == usualSpeed; }, 300));
  EXPECT_EQ(Text("Boosts/1/Time"), "");
  EXPECT_FALSE(game->View.Progress->BuffTimers.Contains(BuffType::Speed));
  EXPECT_TRUE(game->IdleUntil([&] { return !ActivePoints().empty(); }, 6));
}

TEST_F(Boosts, AThumbThatComesDownWhileTheWindowIsOpeningPaysNothing) {
  Open(BuffType::Speed);
  game->View.Purse->AddCurrency(Crystals, 5, {"test", "test"});
  ASSERT_TRUE(game->IdleUntil([&] { return !ActivePoints().empty(); }, 6));
  game->WalkTo(ActivePoints().front()->Owner().Position());
  ASSERT_TRUE(game->IdleUntil([] { return static_cast<bool>(FindElement("Pay")); }, 3));
  const auto tap = [this] {
    Input::Feed({1, FindElement("Pay").Center, TouchPhase::Began});
    game->Idle(0.1);
    Input::Feed({1, FindElement("Pay").Center, TouchPhase::Ended});
    game->Idle(0.1);
  };
  game->Idle(0.15);
  tap();
  EXPECT_EQ(game->View.Purse->GetCurrencyValue(Crystals), 5);
  game->Idle(0.05);  // 0.4 s after the window has begun to open
  tap();
  EXPECT_EQ(game->View.Purse->GetCurrencyValue(Crystals), 0);
  game->Idle(1);  // until the window has closed
}

TEST_F(Boosts, BoostBoughtJustBeforeTheGameIsClosedRunsAfterTheRestart) {
  Open(BuffType::Speed);
  const float usualSpeed = Speed();
  game->View.Purse->AddCurrency(Crystals, 5, {"test", "test"});
  WalkIntoPickup();
  FindElement("Pay").Object->Get<Button>()->Click();
  EXPECT_EQ(game->View.Purse->GetCurrencyValue(Crystals), 0);

  Open(BuffType::Speed);
  EXPECT_FLOAT_EQ(Speed(), usualSpeed * 1.15f);
}

TEST_F(Boosts, CapacityBoostIsOverAfterAnHourOrAWeekAndNeverLongerThanItsDuration) {
  const auto capacity = [&] { return game->View.Hands().MaxProductsCapacity(); };
  for (const double seconds : {3600.0, 7 * 24 * 3600.0}) {
    Open(BuffType::Capacity);
    const int usualCapacity = capacity();
    BuyBoost();
    EXPECT_GT(capacity(), usualCapacity);
    Open(BuffType::Capacity, seconds);
    EXPECT_EQ(capacity(), usualCapacity);
    EXPECT_FALSE(game->View.Progress->BuffTimers.Contains(BuffType::Capacity));
  }

  game->View.Progress->BuffTimers.Set(BuffType::Capacity, InternetTime::UtcNow() + TimeSpan::FromDays(3));
  Open(BuffType::Capacity, 1);
  EXPECT_THAT(Text("Boosts/1/Time"), testing::StartsWith("14m"));
}

TEST_F(Boosts, MoneyBoostChargesAndPaysOnceHoweverOftenItIsPressed) {
  Open(BuffType::Money);
  const int prize = game->Get<MaxPurchaseZonePriceService>().GetMaxPurchaseZonePrice(Money) * 115 / 100;
  ASSERT_GT(prize, 0);
  WalkIntoPickup();
  Button& pay = *FindElement("Pay").Object->Get<Button>();
  EXPECT_EQ(Text("Power"), Format("+{0}", prize));
  EXPECT_FALSE(FindElement("Duration"));
  EXPECT_FALSE(pay.IsInteractable());

  game->View.Purse->AddCurrency(Crystals, 12, {"test", "test"});
  pay.Click();
  pay.Click();
  game->Idle(1);
  EXPECT_EQ(game->View.Purse->GetCurrencyValue(Crystals), 7);
  EXPECT_EQ(game->View.Purse->GetCurrencyValue(Money), prize);
  EXPECT_EQ(Collected(), 1);
}

TEST_F(Boosts, OfferClosesAndChargesOnceAlthoughAListenerOfTheBoostThrows) {
  Open(BuffType::Speed);
  WalkIntoPickup();
  game->View.Purse->AddCurrency(Crystals, 12, {"test", "test"});
  const Subscription failing = game->Get<BuffsManager>().RxBuffStateChanged().Subscribe(
      [](const BuffsManager::StateChange&) { throw std::runtime_error("a listener's fault"); });
  Log::Listen({});  // that fault is logged as an error
  Button& pay = *FindElement("Pay").Object->Get<Button>();
  pay.Click();
  pay.Click();
  game->Idle(1);
  EXPECT_EQ(game->View.Purse->GetCurrencyValue(Crystals), 7);
  EXPECT_FALSE(FindElement("Pay"));
}

TEST_F(Boosts, ClosedOfferLeavesThePickupUntilItExpiresWithItsAdvertisementCount) {
  Open(BuffType::Speed, 0, R"(, "_adsCountPrice": 3)");
  game->View.Purse->AddRewardsProgress("Speed", 2);
  WalkIntoPickup();
  BuffSpawnPoint* point = ActivePoints().front();
  EXPECT_THAT(Text("Power"), testing::HasSubstr("115%"));
  EXPECT_EQ(Text("Watch/Text"), "2/3 ads");
  game->Tap("Close");
  game->Idle(1);
  EXPECT_THAT(ActivePoints(), testing::ElementsAre(point));

  EXPECT_TRUE(game->IdleUntil([&] { return ActivePoints().empty(); }, 30));
  EXPECT_FALSE(point->IsBusy);
  EXPECT_EQ(game->View.Purse->GetRewardProgressValue("Speed"), 0);
  EXPECT_EQ(Collected(), 0);
}

TEST_F(Boosts, AStopInPassingOpensNoOffer) {
  Open(BuffType::Speed);
  ASSERT_TRUE(game->IdleUntil([&] { return !ActivePoints().empty(); }, 6));
  const glm::vec3 pickup = ActivePoints().front()->Owner().Position();
  game->WalkTo(pickup);
  game->Idle(0.2);
  game->WalkTo(pickup + glm::vec3(2, 0, 0));
  game->Idle(1);
  EXPECT_FALSE(FindElement("Pay"));
}

TEST_F(Boosts, LockedBoostAppearsAtOnceWhenItsConditionIsMetAtTheNearestFreePoint) {
  Open(BuffType::Speed, 0, R"(, "_conditionInfo": {"$type": "CollectBuffsConditionData", "_countBuffs": 1})");
  game->Idle(10);
  EXPECT_THAT(ActivePoints(), testing::IsEmpty());

  BuffsManager& manager = game->Get<BuffsManager>();
  BuffSpawnPoint* nearest = manager.TryGetClosestSpawnPoint(BuffType::Speed);
  game->View.Goals->CollectedBuffs = 1;
  EXPECT_THAT(ActivePoints(), testing::ElementsAre(nearest));
  EXPECT_THAT(manager.TryGetClosestSpawnPoint(BuffType::Money),
              testing::AllOf(testing::NotNull(), testing::Ne(nearest)));
  EXPECT_EQ(manager.TryGetClosestSpawnPoint(BuffType::MetaCurrency), nullptr);
}

// ---- show-me

TEST_F(Boosts, ShowMeWithoutAPickupExplainsUntilTheNextTouch) {
  Open(BuffType::None);
  game->Tap("Bar/Goals");
  game->Tap("ShowMe");
  game->Idle(1);
  ASSERT_THAT(Text("Hint/Bubble"), testing::HasSubstr("No boost"));
  EXPECT_GT(FindElement("Hint/Bubble").Center.y, FindElement("ShowMe").Center.y);

  game->Tap("Window/Title");
  EXPECT_FALSE(FindElement("Hint/Bubble"));
}

TEST_F(Boosts, ShowMeHidesThePopupAndBlocksInputUntilTheCameraIsBackOrThePopupCloses) {
  Open(BuffType::Speed);
  game->Idle(6);
  game->Tap("Bar/Goals");
  game->Idle(1);
  GoalsPopup& popup = *FindElement("ShowMe").Object->GetInParents<GoalsPopup>();
  const auto alpha = [&] { return popup.Owner().Get<CanvasGroup>()->Alpha(); };
  const Joystick& joystick = game->Get<Joystick>();

  game->Tap("ShowMe");
  EXPECT_EQ(alpha(), 0);
  EXPECT_FALSE(joystick.IsTracking());
  EXPECT_TRUE(game->IdleUntil([&] { return alpha() == 1; }, 10));
  EXPECT_TRUE(joystick.IsTracking());
  EXPECT_FALSE(game->Get<ICamerasSpecification>().CameraController().IsBlending());

  game->Tap("ShowMe");
  popup.Hide();
  game->Idle(0.6);
  EXPECT_TRUE(joystick.IsTracking());
  EXPECT_TRUE(FindElement("Bar/Goals").CanBeTapped);
}

}  // namespace

}  // namespace Tidewell
