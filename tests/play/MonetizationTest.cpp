#include "engine/data/JsonText.h"
#include "engine/input/EventSystem.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/services/ads/IAdsMediator.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/purchases/local/LocalStoreLedger.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"
#include "tests/play/PlayedGame.h"
#include "tests/play/Steering.h"
#include "tests/play/farm/FarmTutorialSave.h"
#include "tests/play/farm/PlayedFarm.h"
#include "tests/play/map/MapTutorialSave.h"

// Advertisements, purchases and the monthly card in the whole game, with the local SDKs.
namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
constexpr double Day = 86400;

// A running game that the test drives frame by frame. Any logged error fails the test.
class MonetizationTest : public FarmTest {
 protected:
  // `pause` is the time since the last run, in seconds.
  void Start(double pause = 0) {
    _subscriptions.Clear();
    LaunchOptions options = Options();
    if (_game)
      options.ClockAhead = pause;
    else
      options.Clock = DateTime::Utc(2026, 6, 15, 12).ToUnixSeconds();
    if (_game) Application::Get().Quitting.Send();
    _game.reset();
    _game = std::make_unique<PlayedFarm>(options);
    _game->Open();
    _module = &_game->View.Player->Owner().GetScene()->GetContainer();
    _subscriptions += Get<ModuleHistory>().OnModuleLoaded().Subscribe([this](Container* module) { _module = module; });
    _subscriptions += Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { _events.push_back(event->ToString()); });
    Wait(2);
  }
  void OpenMap() {
    Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    Wait(4);
  }
  void Wait(double seconds) {
    for (int frames = static_cast<int>(seconds * 20); frames > 0; --frames) _game->Host.Frame(0.05f);
  }
  void Tap(std::string_view name, double thenWait = 1) {
    const FoundElement element = FindElement(name);
    ASSERT_TRUE(element.CanBeTapped) << name;
    New<ScriptedInput>()->TapPoint(element.Center).Forget();
    Wait(thenWait);
  }
  void WatchAd() { Steering(_game->Host).WatchAd(); }
  static bool IsVisible(std::string_view name) { return static_cast<bool>(FindElement(name)); }
  static std::string Text(std::string_view name) {
    const FoundElement element = FindElement(name);
    return element ? element.Object->Get<Label>()->Text() : "not visible";
  }
  template <class T>
  T& Get() {
    return _module->Get<T>();
  }
  SceneObject& Player() { return _game->View.Player->Owner(); }
  SceneObject& Well() { return _game->View.Well->Owner(); }
  int Balance(ConsumableCurrencyTypes type) { return Get<CurrencyStorage>().GetCurrencyValue(type); }
  long CountEvents(std::string_view name, std::string_view text = {}) const {
    return std::ranges::count_if(_events, [&](const std::string& event) {
      return event.find(name) != event.npos && event.find(text) != event.npos;
    });
  }
  void ExpectGameIsRunning() {
    EXPECT_TRUE(EventSystem::Current()->IsEnabled());
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_TRUE(Application::Get().HasFocus());
    EXPECT_EQ(Get<CommonProfile>().Sounds.Get(), AudioState::Enabled);
  }

 private:
  std::unique_ptr<PlayedFarm> _game;
  Container* _module = nullptr;
  std::vector<std::string> _events;
  Subscriptions _subscriptions;
};

TEST_F(MonetizationTest, UpgradeIsGivenForWatchedAdvertisementsButOneClosedEarlyDoesNotCount) {
  Start();
  const Property<int>& level = Get<PlayerProgressProfile>().PlayerUpgradesSaveData.MovementSpeedProgress;
  Tap("Bar/Player");
  Tap("Speed/Advertisement");
  EXPECT_EQ(Time::Scale(), 0);
  Tap("CloseAd");
  EXPECT_EQ(level, 0);
  ExpectGameIsRunning();

  constexpr int Price = 4;
  for (int watched = 0; watched < Price; ++watched) {
    EXPECT_EQ(level, 0);
    Tap("Speed/Advertisement");
    WatchAd();
  }
  EXPECT_EQ(level, 1);
  EXPECT_EQ(Balance(Money), 0);
  EXPECT_EQ(CountEvents("Ad Watch", "player_upgrade"), Price + 1);
  EXPECT_EQ(CountEvents("Ad Revenue", "Aborted"), 1);
  ExpectGameIsRunning();
}

TEST_F(MonetizationTest, GameHasFocusOnlyWhileItsWindowHasItAndNoAdvertisementCoversIt) {
  Start();
  Application& application = Application::Get();
  Tap("Bar/Player");
  Tap("Speed/Advertisement");
  application.SetFocus(false);
  application.SetFocus(true);
  EXPECT_FALSE(application.HasFocus()) << "the advertisement is still shown";

  application.SetFocus(false);
  Wait(15);
  ASSERT_FALSE(IsVisible("CloseAd")) << "it closes by itself in the end";
  EXPECT_FALSE(application.HasFocus()) << "the player is in another window";
  application.SetFocus(true);
  ExpectGameIsRunning();
}

TEST_F(MonetizationTest, WellBalloonCanBeTappedThroughTheJoystick) {
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  Start();
  Player().SetPosition(Well().Find("Spot")->Position());
  Wait(2);
  Tap("Offer/Button");
  WatchAd();
  EXPECT_EQ(CountEvents("Ad Revenue", "Success"), 1);
  EXPECT_TRUE(IsVisible("Progress/Timer"));
}

TEST_F(MonetizationTest, BannerStripFollowsTheMediator) {
  Start();
  Get<IAdsMediator>().IsBannerRequired() = true;
  Wait(1);
  Tap("Strip");
  EXPECT_EQ(CountEvents("Banner Click"), 1);
  OpenMap();
  EXPECT_FALSE(IsVisible("Strip"));
}

TEST_F(MonetizationTest, InterstitialsRunOnlyWhileTheirLogicIsStarted) {
  Start();
  auto& bridge = Get<GameAdsBridge>();
  const Property<int>& shown = Get<CommonProfile>().InterVideoCounter;
  Wait(70);
  bridge.ShowInter({"test"});
  Wait(10);
  EXPECT_EQ(shown, 0) << "as shipped, nothing starts the logic";

  bridge.OnMonthlyCardPurchaseStateChanged(false);
  bridge.ShowInter({"early"});
  Wait(11);
  for (int i = 0; i < 2; ++i) bridge.ShowInter({"twice"});
  Wait(1);
  EXPECT_THAT(Text("Countdown/Seconds"), testing::MatchesRegex("[1-3]"));
  WatchAd();
  EXPECT_EQ(shown, 1);
  EXPECT_EQ(CountEvents("Ad Watch", "twice"), 1);
  EXPECT_EQ(Balance(Crystals), 5);

  Tap("Settings");  // a touch restarts the idle time
  Wait(55);
  EXPECT_EQ(shown, 1);
  Wait(7);
  WatchAd();
  EXPECT_EQ(CountEvents("Ad Watch", "afk"), 1);
  EXPECT_EQ(Balance(Crystals), 10);

  Wait(31);
  bridge.ShowInter({"stopped"});
  Wait(1);
  ASSERT_TRUE(IsVisible("Countdown/Seconds"));
  bridge.OnMonthlyCardPurchaseStateChanged(true);
  Wait(70);
  EXPECT_EQ(shown, 2);
  Tap("Settings/Close");  // the countdown has released the input
}

class MonthlyCardTest : public MonetizationTest {
 protected:
  MonthlyCardTest() { AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), MapTutorialCompleted); }

  void StartWithOffer() {
    Start();
    Get<CommonProfile>().LevelsPassedCount = 2;
    Get<MetaMapProgressProfile>().HexMapState.TotalHexesBoughtCount = 1;  // there is no offer on the first visit
    OpenMap();
  }
  void ReturnAfter(double seconds) {
    Start(seconds);
    OpenMap();
  }
  void Buy() {
    Tap("BuyCard");
    Tap("ConfirmPurchase", 7);
  }
  void ShowInterstitials(int count) {
    Property<int>& counter = Get<CommonProfile>().InterVideoCounter;
    for (int i = 0; i < count; ++i) counter = counter + 1;
    Wait(2);
  }
  Decimal Bonus() { return Get<IIncomeBonusProvider>().GetIncomeBonusPercent(Coins); }
};

TEST_F(MonthlyCardTest, IsOfferedBoughtClaimedOnThreeDaysAndExpires) {
  Start();
  OpenMap();
  EXPECT_FALSE(IsVisible("MonthlyCardButton")) << "not before the second farm is finished";

  StartWithOffer();
  EXPECT_EQ(Text("BuyCard/Text"), "$4.99");
  EXPECT_EQ(CountEvents("Offer Slot Start", "Coins_bonus_percent"), 1);
  EXPECT_EQ(CountEvents("Offer Start"), 1);
  Tap("BuyCard");
  Tap("CancelPurchase");
  Tap("PurchaseFailed/Ok");
  Tap("BuyCard");
  Tap("ConfirmPurchase", 2);
  EXPECT_FALSE(IsVisible("BuyCard")) << "it could be paid twice before the grant";
  EXPECT_EQ(Bonus(), 0);
  Wait(5);
  EXPECT_EQ(Balance(Crystals), 300);
  EXPECT_EQ(Bonus(), Decimal(0.2));
  EXPECT_EQ(CountEvents("Payment", "monthly_card"), 1);
  EXPECT_EQ(CountEvents("Offer Slot Complete"), 1);
  ExpectGameIsRunning();

  Tap("ClaimReward");
  EXPECT_FALSE(IsVisible("ClaimReward"));
  EXPECT_EQ(Text("NextReward/Time"), "11h 59m");
  int expected = 320;
  for (const auto& [pause, reward] : {std::pair(Day / 2, 20), std::pair(2 * Day, 25)}) {  // one day is missed
    ReturnAfter(pause);
    EXPECT_TRUE(IsVisible("MonthlyCardButton/Badge"));
    Tap("MonthlyCardButton");
    Tap("ClaimReward");
    EXPECT_EQ(Balance(Crystals), expected += reward);
    EXPECT_FALSE(IsVisible("MonthlyCardButton/Badge"));
  }

  ReturnAfter(28 * Day);
  EXPECT_EQ(Bonus(), 0);
  EXPECT_TRUE(IsVisible("BuyCard"));
  EXPECT_EQ(CountEvents("Offer Slot Start"), 2);
}

// The fixture fails on the errors about timers that are started twice.
TEST_F(MonthlyCardTest, GrantedOnTheFarmItRunsOnTheReturnToTheMap) {
  StartWithOffer();
  Tap("BuyCard");
  Tap("ConfirmPurchase", 1);
  Tap("MonthlyCardPopup/Close");
  Tap("ToFarm", 7);
  ASSERT_EQ(Balance(Crystals), 300);

  OpenMap();

  EXPECT_EQ(Bonus(), Decimal(0.2));
}

TEST_F(MonthlyCardTest, MidnightAndExpiryTakeEffectWhileThePopupIsOpen) {
  StartWithOffer();
  Buy();
  ReturnAfter(29.5 * Day - 90);  // just before the last midnight
  Tap("MonthlyCardButton");
  Tap("ClaimReward");
  EXPECT_EQ(Balance(Crystals), 360);
  Wait(90);
  Tap("ClaimReward");
  EXPECT_EQ(Balance(Crystals), 460);
  EXPECT_FALSE(IsVisible("NextReward")) << "that was the last one";

  ReturnAfter(Day / 2 - 90);
  Tap("MonthlyCardButton");
  EXPECT_EQ(Bonus(), Decimal(0.2));
  Wait(120);
  EXPECT_EQ(Bonus(), 0);
  EXPECT_EQ(Text("Head/Time"), "Not purchased");
}

TEST_F(MonthlyCardTest, InterstitialsBringRemindersAndOneDiscountThatSurvivesARestart) {
  StartWithOffer();
  Tap("MonthlyCardPopup/Close");
  ShowInterstitials(1);
  EXPECT_FALSE(IsVisible("BuyCard"));
  ShowInterstitials(1);
  EXPECT_EQ(Text("BuyCard/Text"), "$4.99");
  ShowInterstitials(5);
  EXPECT_EQ(Text("BuyCard/Text"), "$2.99");
  EXPECT_EQ(Text("OldPrice"), "$4.99");

  ReturnAfter(2 * 3600);
  EXPECT_FALSE(IsVisible("BuyCard")) << "the offer opens by itself only once";
  EXPECT_EQ(Text("MonthlyCardButton/Time"), "21h 59m");
  Tap("MonthlyCardButton");
  Buy();
  EXPECT_EQ(CountEvents("Payment", "monthly_card_sale"), 1);
  EXPECT_FALSE(IsVisible("OldPrice"));

  ReturnAfter(31 * Day);
  ShowInterstitials(20);
  EXPECT_EQ(Text("BuyCard/Text"), "$4.99");
}

TEST_F(MonthlyCardTest, ReminderWaitsUntilASecondAfterOtherPopupsAndTutorials) {
  StartWithOffer();
  Tap("MonthlyCardPopup/Close");
  Tap("Settings");
  Property<bool>& isTutorialPlaying = Get<TutorialPlayStateProxy>().IsTutorialPlaying;
  isTutorialPlaying = true;
  ShowInterstitials(2);
  Tap("Settings/Close", 3);
  EXPECT_FALSE(IsVisible("BuyCard"));
  isTutorialPlaying = false;
  Wait(0.8);
  EXPECT_FALSE(IsVisible("BuyCard"));
  Wait(0.6);
  EXPECT_TRUE(IsVisible("BuyCard"));
}

using PurchasesAndAdsDebugTest = PlayedGame;

TEST_F(PurchasesAndAdsDebugTest, PagesShowAnAdvertisementAndSaveTheResetFlag) {
  Play(
      "wait 3\nkey F8\ntap Max Ads Mediator\ntap Show Rewarded\n"
      "wait 4\ntap CloseAd\nuntil 1 finished with result Showed\n"
      "key F8\ntap Reset Purchases\nuntil 1 the game should have quit\n");
  EXPECT_THAT(*AtomicFile::Read(folder / "data/profiles/Common.json"),
              testing::ContainsRegex(R"("ResetPurchasesInProgress": ?true)"));
}

using PurchaseJournalTest = PlayedGame;

TEST_F(PurchaseJournalTest, GrantsEachSavedEntryOnceAndKeepsThoseWithoutAGranter) {
  const std::string card = R"({"ProductName": "monthly_card", "Payout": [{"subtype": "Crystals", "quantity": 300.9}]})";
  PutSave("InappShopProfile",
          R"({"NotHandledPurchases": [{"ProductName": "unknown_pack"}, )" + card + "," + card + "]}");
  for (int start = 0; start < 2; ++start)
    EXPECT_THAT(Printed(Play("wait 9\nprint crystals\nquit\n"), "crystals"), testing::ElementsAre(600));
  EXPECT_THAT(*AtomicFile::Read(folder / "data/profiles/InappShopProfile.json"), testing::HasSubstr("unknown_pack"));
}

// The parameter is the script between the store's sheet and the kill, and whether the player has paid by then.
class KilledPurchaseTest : public PlayedGame, public testing::WithParamInterface<std::pair<const char*, bool>> {};

TEST_P(KilledPurchaseTest, IsGrantedExactlyOnceAfterTheRestart) {
  const auto [steps, isPaid] = GetParam();
  PutSave("StepsCompletedProfile", MapTutorialCompleted);
  PutSave("Common", R"({"LevelsPassedCount": {"Value": 2}})");
  PutSave("MetaMapProgressProfile", R"({"HexMapState": {"TotalHexesBoughtCount": {"Value": 1}}})");
  PlayUntilKilled(std::string("wait 3\nfinish GoToMap\nwait 4\ntap BuyCard\nwait 1\n") + steps + "kill\n");
  PlayUntilKilled("wait 3\nkill\n");  // again, before a grant left in the journal is due

  for (int start = 0; start < 2; ++start)
    EXPECT_THAT(Printed(Play("wait 9\nprint crystals\nquit\n"), "crystals"), testing::ElementsAre(isPaid ? 300 : 0));
  LocalStoreLedger ledger;
  ReadJson(AtomicFile::Read(folder / "data/store/ledger.json").value_or("{}"), ledger, JsonMode::Replace);
  EXPECT_EQ(ledger.Transactions().size(), isPaid);
  for (const auto& transaction : ledger.Transactions()) EXPECT_TRUE(transaction.IsCompleted);
}

INSTANTIATE_TEST_SUITE_P(Steps, KilledPurchaseTest,
                         testing::Values(std::pair("", false),
                                         std::pair("tap ConfirmPurchase\nuntil 2 Transaction is pending\n", true),
                                         std::pair("tap ConfirmPurchase\nuntil 2 af_purchase\n", true),
                                         std::pair("tap ConfirmPurchase\nuntil 2 Transaction is complete\n", true),
                                         std::pair("tap ConfirmPurchase\nuntil 7 Granted monthly_card\n", true)));

}  // namespace
}  // namespace Tidewell
