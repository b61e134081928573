#include <filesystem>

#include "engine/platform/AtomicFile.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/activities/UniqueActivitiesManager.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/shops/Shop.h"
#include "tests/play/StandstillWatch.h"
#include "tests/play/farm/SteeredFarm.h"
#include "tests/play/mall/AutoplayedMall.h"
#include "tests/play/map/MapLedger.h"
#include "tests/play/map/MapPlayer.h"

namespace Tidewell {
namespace {

using testing::IsEmpty;

constexpr double Minutes = 60;
constexpr double MinutesToBuild[] = {25, 45, 55};  // each mall

class MallPlayThrough : public MallTest {
 protected:
  // The contents of the files below `folder`, without those of the mall's subfolder unless that is `folder`.
  static std::map<std::string, std::string> ReadFiles(const std::string& folder) {
    std::map<std::string, std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
      if (entry.is_regular_file() && !entry.path().string().starts_with(folder + "/mall/"))
        files[entry.path()] = AtomicFile::Read(entry.path()).value_or("");
    return files;
  }

  // Each of these is one run of the game.
  void PlayIntoTheFifthShop() {
    AutoplayedMall mall(Options());
    const Subscription events = FollowEvents(mall);
    EXPECT_TRUE(mall.PlayUntil([&] { return !mall.Ledger.Takings().empty(); }, 90)) << "first sale";
    const auto isInFifthShop = [&] {
      return mall.View.Shops.size() == 5 && mall.View.Shops[4]->Visitors().Count() > 0;
    };
    ASSERT_TRUE(mall.PlayUntil(isInFifthShop, 20 * Minutes)) << mall.Keeper.Tell();
    _minutes = Time::UnscaledNow() / Minutes;
    EXPECT_LT(mall.LongestTimeWithoutPurchase(), 3 * Minutes);
    Finish(mall);
  }
  void PlayToTheLastGoal() {
    AutoplayedMall mall(Options());
    const Subscription events = FollowEvents(mall);
    EXPECT_EQ(MoneyIn(mall), _money);
    ASSERT_TRUE(mall.PlayUntil([&] { return mall.CompletedShops() == 9; }, 30 * Minutes)) << mall.Keeper.Tell();
    _minutes += Time::UnscaledNow() / Minutes;
    std::cout << _minutes << " minutes to the ninth shop\n";
    EXPECT_LT(mall.LongestTimeWithoutPurchase(), 3 * Minutes);
    ASSERT_TRUE(mall.PlayUntil([&] { return mall.HasTakenAllGoals(); }, 10 * Minutes)) << mall.Keeper.Tell();
    OpenLootBox(mall, "MediumBox/Buy");
    Finish(mall);
    const auto& progress = mall.Get<OldPlayerProgressProfile>();
    EXPECT_EQ(progress.PlayerSkinsData.ActiveSkin.Get(), _skin);
    EXPECT_NE(_skin, "Farmer") << "the default skin";
    EXPECT_GE(progress.PlayerExpLevel.ClaimedRewardsCount, 5);
    // The shopkeeper may have come to rest on a mark whose window opens a second later.
    if (FindElement("Close").CanBeTapped) mall.Tap("Close");
    mall.Tap("Bar/Map");
    EXPECT_TRUE(mall.IdleUntil([] { return FindElement("MapScreen") && !FindElement("LoadingScreen"); }, 10));
    mall.Idle(2);
  }
  void CollectCoinsOnTheMap() {
    MapLedger::Totals totals;
    for (int visit = 0; totals.Earned[ConsumableCurrencyTypes::Coins] < 1000; ++visit) {
      ASSERT_LT(visit, 15);
      LaunchOptions options = Options();
      options.ClockAhead = 4 * 3600;
      PlayedMap map(options);
      map.OpenMap();
      const MapLedger ledger(map, totals);
      MapPlayer player(map);
      player.FollowTutorial();
      player.CollectAll();
    }
  }
  void HireATableManager() {
    AutoplayedMall mall(Options());
    mall.Keeper.WantedStars = 60;
    OpenLootBox(mall, "CoinLargeBox/Buy");
    const auto isHired = [&] {
      return std::ranges::any_of(mall.Get<StockProfile>().TableManagersLevelProgress,
                                 [](const auto& manager) { return *manager.second > 0; });
    };
    EXPECT_TRUE(mall.PlayUntil(isHired, 10 * Minutes)) << mall.Keeper.Tell();
    Finish(mall);
  }

  double _minutes = 0;  // of building
  std::set<ActivityTypes> _resolvedEvents;
  std::set<ActivityTypes> _eventsToIgnore{ActivityTypes::VipClient, ActivityTypes::Thief};

 private:
  // The mall is built within about ten events, too few to leave their types to chance: those not yet resolved come
  // first.
  Subscription FollowEvents(AutoplayedMall& mall) {
    const auto favourUnresolved = [this] {
      using enum ActivityTypes;
      std::map<ActivityTypes, float> weights;
      for (const ActivityTypes type : {VipClient, AngryClient, BrokenObject, WorkersStrike, Thief})
        weights[type] = _resolvedEvents.contains(type) ? 1 : 1000;
      SetEventWeights(weights);
    };
    favourUnresolved();
    mall.Keeper.IgnoresOnce = _eventsToIgnore;
    return mall.Get<UniqueActivitiesManager>().ObsActivitySuccessfullyCompleted().Subscribe(
        [=, this, &mall](ActivityTypes type) {
          _resolvedEvents.insert(type);
          _eventsToIgnore = mall.Keeper.IgnoresOnce;
          favourUnresolved();
        });
  }
  // The shopkeeper may come to rest on a mark that opens a window.
  static void RestWithoutWindow(AutoplayedMall& mall) {
    mall.Keeper.Rest();
    mall.ClosesPopups = true;
    mall.Idle(1);
    mall.ClosesPopups = false;
  }
  static void OpenLootBox(AutoplayedMall& mall, const std::string& button) {
    const int cards = mall.Get<ManagerCardsStorage>().GetCountAllManagerCards();
    // After a start, offers open by themselves, each a second after the last popup has closed.
    double coveredAt = Time::UnscaledNow();
    const auto isScreenFree = [&] {
      if (!FindElement("Bar/Store").CanBeTapped) coveredAt = Time::UnscaledNow();
      return Time::UnscaledNow() - coveredAt > 3;
    };
    ASSERT_TRUE(mall.PlayUntil(isScreenFree, 60));
    RestWithoutWindow(mall);
    for (const std::string& element : {std::string("Bar/Store"), button, std::string("OpenBox")})
      mall.ScrollAndTap(element);
    mall.ScrollAndTap("LootBoxPopup/Continue");
    mall.ScrollAndTap("StorePopup/Close");
    EXPECT_GT(mall.Get<ManagerCardsStorage>().GetCountAllManagerCards(), cards);
  }
  // Lets the ledger settle, and notes what the next run must find.
  void Finish(AutoplayedMall& mall) {
    mall.Keeper.Spends = false;
    mall.PlayUntil([] { return false; }, 35);
    mall.PlayUntil([] { return FindElement("Bar/Map").CanBeTapped; }, 30);
    RestWithoutWindow(mall);
    std::cout << mall.Timeline();
    EXPECT_THAT(mall.Ledger.Faults(), IsEmpty());
    _eventsToIgnore = mall.Keeper.IgnoresOnce;  // an event that ended last has not been noted yet
    _money = MoneyIn(mall);
    if (!mall.Keeper.ChosenSkin().empty()) _skin = mall.Keeper.ChosenSkin();
  }

  // With what lies on the piles, since the next run may begin beside one.
  static int MoneyIn(const AutoplayedMall& mall) {
    int money = mall.View.Balance();
    for (const CurrencyStack* pile : mall.View.Piles)
      if (pile->CurrencyType() == ConsumableCurrencyTypes::Money) money += pile->RxCurrentFinalIncome();
    return money;
  }

  int _money = 0;
  std::string _skin;
};

TEST_F(MallPlayThrough, FromAnEmptyFolderTheCityMallIsBuiltAtAGoodPaceAcrossARestart) {
  ASSERT_NO_FATAL_FAILURE(PlayIntoTheFifthShop());
  ASSERT_NO_FATAL_FAILURE(PlayToTheLastGoal());
  EXPECT_NEAR(_minutes, MinutesToBuild[0], MinutesToBuild[0] / 5);
  EXPECT_EQ(_resolvedEvents.size(), 5u);
  EXPECT_THAT(_eventsToIgnore, IsEmpty());
  ASSERT_NO_FATAL_FAILURE(CollectCoinsOnTheMap());
  HireATableManager();
}

class AllMalls : public MallTest, public testing::WithParamInterface<bool> {};

TEST_P(AllMalls, AreFinishedInOneRunAndEveryShopTakesMoney) {
  AutoplayedMall mall(Options(GetParam() ? 2 : 1));
  mall.Keeper.ChoosesLastShop = GetParam();
  for (int number = 1; number <= 3; ++number) {
    SCOPED_TRACE(Format("mall {0}", number));
    mall.Keeper.GoesToNextMall = true;
    ASSERT_TRUE(mall.PlayUntil([&] { return mall.View.MallNumber() == number; }, 1 * Minutes)) << mall.Keeper.Tell();
    mall.Keeper.GoesToNextMall = false;
    EXPECT_THAT(mall.View.Shops, IsEmpty());
    const double start = Time::UnscaledNow();

    ASSERT_TRUE(mall.PlayUntil([&] { return mall.CompletedShops() == 9; }, 80 * Minutes)) << mall.Keeper.Tell() << "\n"
                                                                                          << mall.Timeline();
    const std::vector<ShopTypes> listed = MallSave::ShopsOf(number);
    EXPECT_EQ(mall.View.Shops[1]->Type(), listed[GetParam() ? 3 : 1]) << "the choice for the second plot";
    const double minutes = (Time::UnscaledNow() - start) / Minutes;
    std::cout << "mall " << number << ": " << minutes << " minutes to the ninth shop, at most "
              << mall.LongestTimeWithoutPurchase(start) << " seconds without a purchase\n";
    EXPECT_NEAR(minutes, MinutesToBuild[number - 1], MinutesToBuild[number - 1] / 5);
    EXPECT_LT(mall.LongestTimeWithoutPurchase(start), 3 * Minutes);
    ASSERT_TRUE(mall.PlayUntil([&] { return mall.HasTakenAllGoals(); }, 15 * Minutes)) << mall.Keeper.Tell();
    for (const Shop* shop : mall.View.Shops) {
      // He may not have been to the last shop's pile yet.
      const auto* pile = shop->Owner().GetInChildren<CurrencyStack>(false);
      EXPECT_TRUE(mall.Ledger.Takings().contains(shop->Type()) || (pile && pile->RxCurrentFinalIncome() > 0))
          << EnumName(shop->Type());
    }
  }
  if (HasFailure()) std::cout << mall.Timeline();
  EXPECT_THAT(mall.Ledger.Faults(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Order, AllMalls, testing::Bool(),
                         [](const auto& info) { return info.param ? "LastShopFirst" : "FirstShopFirst"; });

TEST_F(MallPlayThrough, AnHourLeftToTheStaffEveryShopKeepsSellingAndNothingGrows) {
  MallSave().Shops(9).Workers(2).Write(Folder());
  PlayedMall mall(Options());
  MallView view;
  MallLedger ledger(view);
  StandstillWatch watch;
  std::map<const void*, std::pair<Ref<ShopVisitorModel>, double>> arrivals;
  std::vector<int> objects, tasks, characters;
  for (int quarter = 0; quarter < 4; ++quarter) {
    for (int second = 0; second < 15 * Minutes && !HasFailure(); ++second) {
      mall.Idle(1);
      ASSERT_TRUE(view.Look(mall.Host.GetWorld()));
      ledger.Watch();
      for (const Shop* shop : view.Shops) {
        const std::string name = EnumName(shop->Type());
        const int income = shop->Owner().GetInChildren<CurrencyStack>(false)->RxCurrentFinalIncome();
        watch.Observe(shop, income, 2 * Minutes, "the income of " + name);
        for (const auto& visitor : shop->Visitors()) {
          // The reference keeps another visit from taking its address.
          const double arrival = arrivals.try_emplace(visitor.Get(), visitor, Time::Now()).first->second.second;
          EXPECT_LT(Time::Now() - arrival, 4 * Minutes) << "a visitor is stranded in " << name;
        }
      }
      std::erase_if(arrivals, [](const auto& visit) { return visit.second.first->ReferenceCount() == 1; });
    }
    objects.push_back(Object::Count());
    tasks.push_back(TaskScope::CountAllWaits());
    characters.push_back(static_cast<int>(mall.CurrentScene().FindAll<VisitorCharacter>(true).size()));
  }
  // The visitors' pools grow in steps until they cover the largest crowd. Some 2,000 visitors come in these quarters,
  // so one leak for each would exceed the margins.
  constexpr int ObjectsPerCharacter = 55;
  EXPECT_LT(characters[3], 250);
  EXPECT_LT(objects[3] - objects[0], (characters[3] - characters[0]) * ObjectsPerCharacter + 800);
  EXPECT_LT(tasks[3] - tasks[0], 200);
  EXPECT_THAT(ledger.Faults(), IsEmpty());
}

TEST_F(MallPlayThrough, MallAndFarmLeaveEachOthersFilesAlone) {
  LaunchOptions farm = Options();
  farm.Scene.clear();
  const auto playMall = [this] { AutoplayedMall(Options()).PlayUntil([] { return false; }, 40); };
  const auto playFarm = [&] { SteeredFarm(farm).Play(40); };
  playFarm();
  const auto farmFiles = ReadFiles(Folder());

  playMall();
  EXPECT_EQ(ReadFiles(Folder()), farmFiles);
  const auto mallFiles = ReadFiles(Folder() + "/mall");
  ASSERT_THAT(mallFiles, testing::Not(IsEmpty()));

  playFarm();
  EXPECT_EQ(ReadFiles(Folder() + "/mall"), mallFiles);
}

}  // namespace
}  // namespace Tidewell
