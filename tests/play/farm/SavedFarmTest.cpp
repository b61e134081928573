#include <map>
#include <random>
#include "engine/core/Format.h"
#include "engine/host/Application.h"
#include "engine/host/Script.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/saves/CommonProfile.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/play/farm/PlayedFarm.h"

namespace Tidewell {
namespace {

int FarmNumber(World& world) { return world.ActiveScene()->GetContainer().Get<CommonProfile>().LevelNumber(); }

std::string Heading(int farm, int money) { return Format("farm {0}, {1} in the purse\n", farm, money); }

// All that has to survive, as somebody sees it who looks around, one line for each thing.
std::string Describe(World& world) {
  FarmView view;
  if (!view.RefreshNow(world)) return "no farm is open\n";
  std::string text = Heading(FarmNumber(world), view.Purse->GetSpendableValue(ConsumableCurrencyTypes::Money));
  for (auto* garden : view.Gardens)
    text += garden->GardenProductId() + " plot: " + FarmView::GardenStateOf(*garden) + "\n";
  for (auto& [id, fill] : view.Progress->InteractiveObjectsFillStates) {
    const auto* taken = view.Progress->TakenProducts.Find(id);
    text += Format("{0} in {1}\n", fill + (taken ? **taken : 0), id);
  }
  for (auto* pile : view.MoneyPiles) text += Format("pile of {0} Money\n", pile->RxCurrentFinalIncome().Get());
  for (auto& [id, owed] : view.Progress->ObjectsPurchaseProgress)
    text += Format("{0} costs {1}\n", id, owed.RemainingCost());
  for (auto& id : view.Progress->RxBoughtObjects) text += id + " is bought\n";
  for (auto& [gallery, levels] : view.Progress->GalleriesProgress)
    for (auto& [type, level] : levels->UpgradesProgress)
      if (level > 0) text += Format("{0} {1} {2}\n", gallery, type, level.Get());
  const auto& player = view.Progress->PlayerUpgradesSaveData;
  return text +
         Format("speed {0}, capacity {1}\n", player.MovementSpeedProgress.Get(), player.ProductsCapacityProgress.Get());
}

// The products on the piles and in the hands of the player and his helpers, one line for each kind.
std::string DescribeProducts(const FarmView& view) {
  std::map<std::string, int> counts;
  for (auto* pile : view.Piles) counts[pile->ProductId()] += pile->FillState();
  std::vector<const BaseProductsHolder*> hands{&view.Hands()};
  for (auto* worker : view.Workers) hands.push_back(&worker->ProductsHolder());
  for (auto* holder : hands)
    for (auto& product : holder->CurrentProducts()) ++counts[product->ID];
  std::string text;
  for (auto& [id, count] : counts) text += Format("{0} {1}\n", count, id);
  return text;
}

// Whether a product is on its way from somebody's hands to a building, which counts it when it arrives.
bool IsAnyDelivered(const FarmView& view) {
  int left = -view.Hands().ProductsCount();
  for (auto* worker : view.Workers) left -= worker->ProductsHolder().ProductsCount();
  for (auto& [id, taken] : view.Progress->TakenProducts) left += *taken;
  return left != 0;
}

std::string Ripened(std::string farm) {
  constexpr std::string_view Growing = "plot: Growth";
  for (std::size_t at; (at = farm.find(Growing)) != farm.npos;) farm.replace(at, Growing.size(), "plot: Harvest");
  return farm;
}

class SavedFarm : public FarmTest {
 protected:
  LaunchOptions OptionsOfRound(int round) const {
    LaunchOptions options = Options(round + 1);
    options.Clock = DateTime::Utc(2026, 6, 15 + round).ToUnixSeconds();
    return options;
  }

  // A child process plays and is killed `frames` frames after its first save on the farm. With `finishesFarm` it leaves
  // for the next farm first. Returns what Describe has to start with after the child's last save.
  std::string PlayUntilKilled(int round, int frames, bool finishesFarm) {
    const bool isKilled = IsKilledInChild([&] {
      PlayedFarm game(OptionsOfRound(round));
      World& world = game.Host.GetWorld();
      bool hasSaved = false;
      Log::Listen([&](LogLevel, const std::string& line) {
        if (!line.ends_with("Save all profile sections") || !game.View.RefreshNow(world)) return;
        // A finished farm is saved as it is, with a flag that makes the next start open the next farm.
        AtomicFile::WriteUnflushed(
            File("expected"), game.View.Progress->GoToNextLevel ? Heading(FarmNumber(world) + 1, 0) : Describe(world));
        hasSaved = true;
      });
      game.Open();
      if (finishesFarm) ScriptHooks::Get().FinishModule("GoToNextFarm");
      if (!game.PlayUntil([&] { return hasSaved; }, 120)) return;
      game.Play(frames / 60.0);
      std::raise(SIGKILL);
    });
    EXPECT_TRUE(isKilled) << "the game never saved, or crashed";
    return Ripened(AtomicFile::Read(File("expected")).value_or("nothing was saved"));
  }
};

TEST_F(SavedFarm, IsAsItWasWhateverTimePassesMeanwhile) {
  constexpr double TenMinutes = 600, Hour = 3600, Week = 7 * 24 * 3600;
  std::string farm;
  {
    PlayedFarm game(Options());
    const auto isBusy = [&] {
      const FarmView& view = game.View;
      if (!game.View.Look(game.Host.GetWorld()) || view.Hands().ProductsCount() == 0) return false;
      const auto isGrowing = [](auto* garden) { return FarmView::GardenStateOf(*garden) == "Growth"; };
      const auto hasMoney = [](auto* pile) { return pile->RxCurrentFinalIncome() > 0; };
      const auto hasCustomers = [](auto* stall) { return stall->RxVisitorsQueue().Count() > 0; };
      return std::any_of(view.Gardens.begin(), view.Gardens.end(), isGrowing) &&
             std::any_of(view.MoneyPiles.begin(), view.MoneyPiles.end(), hasMoney) &&
             std::any_of(view.Stalls.begin(), view.Stalls.end(), hasCustomers);
    };
    game.Play(400);
    ASSERT_TRUE(game.PlayUntil(isBusy, 300));
    game.Host.GetApplication().SetFocus(false);
    farm = Ripened(Describe(game.Host.GetWorld()));
  }
  for (const double seconds : {TenMinutes, Hour, Week}) {
    LaunchOptions options = Options();
    options.ClockAhead = seconds;
    PlayedFarm game(options);
    game.Open();
    EXPECT_EQ(Describe(game.Host.GetWorld()), farm) << "after " << seconds << " seconds";
    EXPECT_EQ(game.View.Hands().ProductsCount(), 0);
    for (auto* stall : game.View.Stalls) EXPECT_EQ(stall->RxVisitorsQueue().Count(), 0u);
  }
}

TEST_F(SavedFarm, IsAsLastSavedWheneverTheGameIsKilled) {
  constexpr int Rounds = 6, RoundOfTheMove = 4;
  std::mt19937 random(1);
  for (int round = 0; round < Rounds; ++round) {
    const int frames = static_cast<int>(random() % (round == RoundOfTheMove ? 30 : 3600));
    SCOPED_TRACE(Format("round {0}, killed {1} frames after the first save", round, frames));
    const std::string expected = PlayUntilKilled(round, frames, round == RoundOfTheMove);
    LaunchOptions options = Options(round + 1);
    options.ClockAhead = 1;
    PlayedFarm game(options);
    game.Open();
    const std::string farm = Describe(game.Host.GetWorld());
    EXPECT_THAT(Ripened(farm), testing::StartsWith(expected));
    // And it goes on from there.
    EXPECT_TRUE(game.PlayUntil([&] { return Describe(game.Host.GetWorld()) != farm; }, 30));
    EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
  }
}

TEST_F(SavedFarm, HasTheCarriedProductsOnTheirPilesAgainAfterTheGameIsKilled) {
  constexpr int Rounds = 4;
  std::mt19937 random(1);
  for (int round = 0; round < Rounds; ++round) {
    const double start = static_cast<double>(random() % 200);
    const int frames = static_cast<int>(random() % 40);
    SCOPED_TRACE(Format("round {0}, killed {1} frames after a pick-up that follows second {2}", round, frames, start));
    const bool isKilled = IsKilledInChild([&] {
      PlayedFarm game(OptionsOfRound(round));
      World& world = game.Host.GetWorld();
      const auto carries = [&] { return game.View.Look(world) && game.View.Hands().ProductsCount() > 0; };
      game.Play(start);
      if (!game.PlayUntil([&] { return !carries(); }, 60) || !game.PlayUntil(carries, 60)) return;
      game.Play(frames / 60.0);
      if (!game.PlayUntil([&] { return game.View.RefreshNow(world) && !IsAnyDelivered(game.View); }, 10)) return;
      game.Host.GetApplication().SetFocus(false);
      game.View.RefreshNow(world);
      AtomicFile::WriteUnflushed(File("expected"), DescribeProducts(game.View));
      std::raise(SIGKILL);
    });
    ASSERT_TRUE(isKilled) << "the player never carried anything, or the game crashed";

    LaunchOptions options = Options(round + 1);
    options.ClockAhead = 1;
    PlayedFarm game(options);
    game.Open();
    EXPECT_EQ(DescribeProducts(game.View), AtomicFile::Read(File("expected")).value_or("nothing was saved"));
  }
}

}  // namespace
}  // namespace Tidewell
