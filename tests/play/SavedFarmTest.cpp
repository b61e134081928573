#include <csignal>

#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/host/Application.h"
#include "engine/platform/AtomicFile.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/economy/currency/CurrencyStack.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/storage/ProductsStorage.h"
#include "tests/play/PlayedFarm.h"

namespace Tidewell {
namespace {

// All that has to survive, as somebody sees it who looks around, one line for each thing.
std::string Describe(World& world) {
  FarmView view;
  if (!view.LookAgain(world)) return "no farm is open\n";
  std::string text = Format("{0} in the purse\n", view.Purse->GetSpendableValue(ConsumableCurrencyTypes::Money));
  for (auto* garden : view.Gardens) text += garden->GardenProductId() + " plot: " + FarmView::PhaseOf(*garden) + "\n";
  for (auto* pile : view.Piles) text += Format("pile of {0} {1}\n", pile->FillState().Get(), pile->ProductId());
  for (auto* shelf : view.Shelves) text += Format("shelf with {0} {1}\n", shelf->FillState().Get(), shelf->ProductId());
  for (auto* pile : view.MoneyPiles) text += Format("pile of {0} Money\n", pile->RxCurrentFinalIncome().Get());
  for (auto& [id, owed] : view.Progress->ObjectsPurchaseProgress)
    text += Format("{0} costs {1}\n", id, owed.RemainingCost());
  for (auto& id : view.Progress->RxBoughtObjects) text += id + " is bought\n";
  for (auto& [gallery, levels] : view.Progress->GalleriesProgress)
    for (auto& [type, level] : levels->UpgradesProgress) text += Format("{0} {1} {2}\n", gallery, type, level.Get());
  const auto& player = view.Progress->PlayerUpgradesSaveData;
  return text +
         Format("speed {0}, capacity {1}\n", player.MovementSpeedProgress.Get(), player.ProductsCapacityProgress.Get());
}

std::string Ripened(std::string farm) {
  constexpr std::string_view Growing = "plot: Growth";
  for (std::size_t at; (at = farm.find(Growing)) != farm.npos;) farm.replace(at, Growing.size(), "plot: Harvest");
  return farm;
}

class SavedFarm : public FarmTest {
 protected:
  // Another process plays on until it is killed so many milliseconds after its first save. Whenever it saves, it notes
  // what the farm looks like, before and after.
  void PlayAndDie(int seed, int milliseconds) {
    for (const char* note : {"to be saved", "saved"}) AtomicFile::RemoveBeside(File(note));
    const pid_t child = fork();
    if (child == 0) {
      if (!std::freopen("/dev/null", "w", stdout) || !std::freopen("/dev/null", "w", stderr)) _exit(1);
      PlayedFarm game(Options(seed));
      std::string farm;
      Log::Listen([&](LogLevel, const std::string& line) {
        if (!line.ends_with("Save all profile sections") || !game.View.LookAgain(game.Host.GetWorld())) return;
        AtomicFile::WriteBeside(File("to be saved"), farm = Describe(game.Host.GetWorld()));
      });
      while (true) {
        game.PlayUntil([&] { return !farm.empty(); }, 60);
        AtomicFile::WriteBeside(File("saved"), std::exchange(farm, {}));
      }
    }
    constexpr int Patience = 60000;
    for (int waited = 0; waited < Patience && Noted("saved").empty(); ++waited) usleep(1000);
    usleep(static_cast<useconds_t>(milliseconds) * 1000);
    kill(child, SIGKILL);
    int status = 0;
    waitpid(child, &status, 0);
    ASSERT_TRUE(WIFSIGNALED(status)) << "the game ended by itself";
  }
  std::string Noted(const std::string& when) { return Ripened(AtomicFile::ReadBeside(File(when)).value_or("")); }
};

TEST_F(SavedFarm, IsAsItWasWhateverTimePassesMeanwhile) {
  constexpr double TenMinutes = 600, Hour = 3600, Week = 7 * 24 * 3600;
  std::string farm;
  {
    PlayedFarm game(Options());
    const auto isBusy = [&] {
      const FarmView& view = game.View;
      if (!game.View.Look(game.Host.GetWorld()) || view.Hands().ProductsCount() == 0) return false;
      const auto isGrowing = [](auto* garden) { return FarmView::PhaseOf(*garden) == "Growth"; };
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
  for (int round = 0; round <= 8; ++round) {
    const int milliseconds = Random::Range(0, 400);
    if (round > 0) PlayAndDie(round, milliseconds);
    SCOPED_TRACE("round " + std::to_string(round) + ", killed after " + std::to_string(milliseconds) + " ms");
    PlayedFarm game(Options(round));
    game.Open();
    const std::string farm = Describe(game.Host.GetWorld());
    if (round > 0) EXPECT_THAT(Ripened(farm), testing::AnyOf(Noted("saved"), Noted("to be saved")));
    // And it goes on from there.
    EXPECT_TRUE(game.PlayUntil([&] { return Describe(game.Host.GetWorld()) != farm; }, 30));
    EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
  }
}

}  // namespace
}  // namespace Tidewell
