#include "engine/host/Application.h"
#include "engine/host/Script.h"
#include "engine/platform/AtomicFile.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/widgets/Button.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "tests/play/farm/PlayedFarm.h"

namespace Tidewell {
namespace {

// The player does something else in the middle of an action.
class Interrupted : public FarmTest {
 protected:
  Interrupted() {
    AtomicFile::Write(File("profiles/PlayerProgressProfile.json"), R"({
      "RxBoughtObjects": ["Farm1/Desk2"], "MoneyStackProgress": {"Farm1/Desk1": 300},
      "InteractiveObjectsFillStates": {"Farm1/WheatField_storage": {"Value": 5}}})");
    game.emplace(Options());
    game->Open();
    Wait(1);
  }

  void Wait(double seconds) {
    for (int frame = 0; frame < seconds * 60; ++frame) game->Host.Frame(1 / 60.0f);
  }
  void StandAt(const Component& place) { game->View.Player->Owner().SetPosition(Bot::PlaceOf(place)->Position()); }
  ProductsStorage& WheatStorage() {
    game->View.RefreshNow(game->Host.GetWorld());
    return **std::ranges::find(game->View.Piles, "Products/Wheat", &ProductsStorage::ProductId);
  }

  std::optional<PlayedFarm> game;
};

TEST_F(Interrupted, LeavingTheFarmDuringACollectionStopsTheMoneySound) {
  std::string log;
  const Log::Listener failOnErrors = Log::Listen([&](LogLevel, const std::string& line) { log += line + "\n"; });
  const auto stack =
      std::ranges::find_if(game->View.MoneyPiles, [](auto* one) { return one->RxCurrentFinalIncome() > 0; });
  ASSERT_NE(stack, game->View.MoneyPiles.end());
  StandAt(**stack);
  Wait(0.1);
  ASSERT_EQ((*stack)->RxCurrentFinalIncome(), 0);

  ScriptHooks::Get().FinishModule("GoToMap");
  Wait(3);

  Log::Listen(failOnErrors);
  EXPECT_THAT(log, testing::ContainsRegex("Stop sound [^\n]*MoneyPickup"));
}

TEST_F(Interrupted, LeavingTheFarmAtWorkReportsWhatWasDoneAndNoMore) {
  std::string log;
  const Log::Listener failOnErrors = Log::Listen([&](LogLevel, const std::string& line) { log += line + "\n"; });
  StandAt(*game->View.Well);
  Wait(6);
  ScriptHooks::Get().FinishModule("GoToMap");
  Wait(3);
  EXPECT_THAT(log, testing::HasSubstr(R"("product":"Farm1/Well","amount":3,)"));

  game.reset();
  game.emplace(Options());
  game->Open();
  log.clear();
  Log::Listen([&](LogLevel, const std::string& line) { log += line + "\n"; });
  StandAt(*game->View.Gardens.front());
  Wait(0.1);
  ScriptHooks::Get().FinishModule("GoToMap");
  Wait(3);
  Log::Listen(failOnErrors);
  EXPECT_THAT(log, testing::HasSubstr("Moving To Location"));
  EXPECT_THAT(log, testing::Not(testing::HasSubstr("Player Action"))) << "nothing is sown yet";
}

TEST_F(Interrupted, LeavingTheFarmWhileProductsArePutBackLosesNone) {
  // On the side that has no plots.
  game->View.Player->Owner().SetPosition(WheatStorage().Owner().Position() - glm::vec3(0, 0, 0.9f));
  Wait(3);
  ASSERT_GT(game->View.Hands().ProductsCount(), 2);
  game->View.Player->Owner().SetPosition({0, 0, 0});
  Wait(0.5);

  FindElement("PutBack").Object->GetInChildren<Button>()->Click();
  ScriptHooks::Get().FinishModule("GoToMap");
  Wait(3);
  game.reset();
  game.emplace(Options());
  game->Open();

  EXPECT_EQ(WheatStorage().FillState(), 5);
}

TEST_F(Interrupted, QuittingWhileProductsArePutBackDoublesNone) {
  game->View.Player->Owner().SetPosition(WheatStorage().Owner().Position() - glm::vec3(0, 0, 0.9f));
  Wait(3);
  ASSERT_GT(game->View.Hands().ProductsCount(), 2);
  game->Ledger.Watch(game->Host.GetWorld());

  FindElement("PutBack").Object->GetInChildren<Button>()->Click();
  game->Host.GetApplication().Quitting.Send();

  game->Ledger.Watch(game->Host.GetWorld());
  EXPECT_THAT(game->Ledger.Faults(), testing::IsEmpty());
}

// FarmTest fails on the error "Can't load Panel ... from state Showing".
TEST_F(Interrupted, StoppingOnAnUpgradeZoneWhileItsPopupIsOpenDoesNothing) {
  ASSERT_TRUE(std::ranges::any_of(game->View.UpgradeSpots,
                                  [](auto* zone) { return zone->Owner().template GetInParents<MarketGallery>(); }));
  for (int round = 0; round < 2; ++round) {
    for (const OpenPopupZone* zone : game->View.UpgradeSpots) {
      StandAt(*zone);
      Wait(1.5);
      EXPECT_TRUE(FindElement("Close"));
    }
  }
}

}  // namespace
}  // namespace Tidewell
