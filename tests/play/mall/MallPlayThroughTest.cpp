#include <filesystem>

#include "engine/platform/AtomicFile.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/economy/currency/CurrencyStack.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/Shop.h"
#include "tests/play/StandstillWatch.h"
#include "tests/play/SteeredFarm.h"
#include "tests/play/mall/KeptMall.h"

namespace Tidewell {
namespace {

using testing::IsEmpty;

constexpr double Minutes = 60;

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
};

TEST_F(MallPlayThrough, FromAnEmptyFolderTheCityMallIsBuiltAtAGoodPaceAcrossARestart) {
  double minutes = 0;
  int balance = 0;
  std::string skin;
  {
    KeptMall mall(Options());
    EXPECT_TRUE(mall.PlayUntil([&] { return !mall.Ledger.Takings().empty(); }, 90)) << "first sale";
    const auto isInFifthShop = [&] {
      return mall.View.Shops.size() == 5 && mall.View.Shops[4]->Visitors().Count() > 0;
    };
    ASSERT_TRUE(mall.PlayUntil(isInFifthShop, 20 * Minutes)) << mall.Keeper.Tell();
    std::cout << mall.Timeline();
    EXPECT_LT(mall.LongestTimeWithoutPurchase(), 3 * Minutes);
    EXPECT_THAT(mall.Ledger.Faults(), IsEmpty());
    minutes = Time::UnscaledNow() / Minutes;
    skin = mall.Keeper.ChosenSkin();
    balance = mall.View.Balance();
  }
  KeptMall mall(Options());
  EXPECT_EQ(mall.View.Balance(), balance);
  ASSERT_TRUE(mall.PlayUntil([&] { return mall.CompletedShops() == 9; }, 30 * Minutes)) << mall.Keeper.Tell();
  minutes += Time::UnscaledNow() / Minutes;
  EXPECT_NEAR(minutes, 30, 6);
  EXPECT_LT(mall.LongestTimeWithoutPurchase(), 3 * Minutes);
  EXPECT_TRUE(mall.PlayUntil([&] { return mall.HasTakenAllGoals(); }, 10 * Minutes)) << mall.Keeper.Tell();
  std::cout << "after the restart:\n" << mall.Timeline() << minutes << " minutes to the ninth shop\n";

  const auto& progress = mall.View.Get<OldPlayerProgressProfile>();
  EXPECT_EQ(progress.PlayerSkinsData.ActiveSkin.Get(),
            mall.Keeper.ChosenSkin().empty() ? skin : mall.Keeper.ChosenSkin());
  EXPECT_THAT(mall.Ledger.Faults(), IsEmpty());
}

class AllMalls : public MallTest, public testing::WithParamInterface<bool> {};

TEST_P(AllMalls, AreFinishedInOneRunAndEveryShopTakesMoney) {
  constexpr double MinutesToBuild[] = {30, 45, 55};
  KeptMall mall(Options(GetParam() ? 2 : 1));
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
    const double minutes = (Time::UnscaledNow() - start) / Minutes;
    std::cout << "mall " << number << ": " << minutes << " minutes to the ninth shop, at most "
              << mall.LongestTimeWithoutPurchase(start) << " seconds without a purchase\n";
    EXPECT_NEAR(minutes, MinutesToBuild[number - 1], MinutesToBuild[number - 1] / 5);
    EXPECT_LT(mall.LongestTimeWithoutPurchase(start), 3 * Minutes);
    ASSERT_TRUE(mall.PlayUntil([&] { return mall.HasTakenAllGoals(); }, 15 * Minutes)) << mall.Keeper.Tell();
  }
  if (HasFailure()) std::cout << mall.Timeline();
  EXPECT_EQ(mall.Ledger.Takings().size(), 27u);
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
  // The visitors' pools grow in steps until they cover the largest crowd. Some 2,000 visitors come in these quarters, so
  // one leak for each would exceed the margins.
  constexpr int ObjectsPerCharacter = 55;
  EXPECT_LT(characters[3], 250);
  EXPECT_LT(objects[3] - objects[0], (characters[3] - characters[0]) * ObjectsPerCharacter + 800);
  EXPECT_LT(tasks[3] - tasks[0], 200);
  EXPECT_THAT(ledger.Faults(), IsEmpty());
}

TEST_F(MallPlayThrough, MallAndFarmLeaveEachOthersFilesAlone) {
  LaunchOptions farm = Options();
  farm.Scene.clear();
  const auto playMall = [this] { KeptMall(Options()).PlayUntil([] { return false; }, 40); };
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
