#include "engine/host/Application.h"
#include "engine/host/Script.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/hotel/HotelCashBoxInteractObject.h"
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "tests/play/EditedFarmTest.h"
#include "tests/play/StandstillWatch.h"

namespace Tidewell {
namespace {

using RoomState = HomeRoomModel::State;

// The first farm with everything bought and upgraded, and enough water and feed for hours: only the player pumps, and
// the market workers take every sheaf that the guests harvest.
class BuiltFarm : public EditedFarmTest {
 protected:
  BuiltFarm() {
    BuildEverything();
    Edit([](FarmView& view) {
      for (auto* trough : view.All<AnimalYardProductContainer>())
        view.PileOf(trough->ProductId(), 0)->AddProduct(trough->ProductId(), 5000);
    });
  }

  // Runs without any input, in long frames. Calls `everySecond` with a current view.
  template <class Check>
  static void LeaveAlone(PlayedFarm& game, int seconds, Check everySecond) {
    constexpr int FramesPerSecond = 12;
    for (; seconds > 0 && !HasFailure(); --seconds) {
      for (int frame = 0; frame < FramesPerSecond; ++frame) {
        game.Host.Frame(1.0f / FramesPerSecond);
        game.Ledger.Watch(game.Host.GetWorld());
      }
      game.View.Look(game.Host.GetWorld());
      everySecond();
    }
  }
};

TEST_F(BuiltFarm, LeavingItWhileAGuestPaysKeepsHisPrice) {
  std::optional<PlayedFarm> game(std::in_place, Options());
  game->Open();
  const HotelGallery& hotel = *game->View.All<HotelGallery>().at(0);
  auto& queue = hotel.Owner().GetInChildren<HotelCashBoxInteractObject>()->RxVisitorsQueue();
  const auto isPaying = [&] {
    return std::ranges::any_of(hotel.GetPurchasedHomes(), [&](auto* home) {
      return std::ranges::any_of(home->Rooms(), [&](auto& room) { return queue.Contains(room->CurrentVisitor()); });
    });
  };
  for (int frame = 0; frame < 3600 && !isPaying(); ++frame) game->Host.Frame(1 / 60.0f);
  ASSERT_TRUE(isPaying());
  const int paid = game->View.Progress->MoneyStackProgress[HotelGallery::PROGRESS_ID];
  const int served = game->View.Goals->GetClientServedRx(HotelGallery::PROGRESS_ID);

  ScriptHooks::Get().FinishModule("GoToMap");
  for (int frame = 0; frame < 180; ++frame) game->Host.Frame(1 / 60.0f);
  game.reset();
  game.emplace(Options());
  game->Open();
  EXPECT_GT(game->View.Progress->MoneyStackProgress[HotelGallery::PROGRESS_ID], paid);
  EXPECT_EQ(game->View.Goals->GetClientServedRx(HotelGallery::PROGRESS_ID), served + 1);
}

TEST_F(BuiltFarm, LeavingItReturnsAllThatGuestsCarry) {
  PlayedFarm game(Options());
  game.Open();
  const std::string water = game.View.WaterId();
  const ProductsStorage& pile = *game.View.PileOf(water);
  Scene& farm = *pile.Owner().GetScene();
  int most = 0, total = 0;
  for (int frame = 0; frame < 7200 && most < 2; ++frame) {
    game.Host.Frame(1 / 60.0f);
    most = 0;
    total = pile.FillState();
    for (const auto* guest : farm.FindAll<VisitorCharacter>()) {
      const int carried = guest->ProductsHolder().GetCountProducts(water);
      most = std::max(most, carried);
      total += carried;
    }
  }
  ASSERT_EQ(most, 2);

  ScriptHooks::Get().FinishModule("GoToMap");
  game.Host.Frame(1 / 60.0f);

  EXPECT_EQ(pile.FillState(), total);
}

TEST_F(BuiltFarm, TwoHoursLeftToGuestsAndWorkersNothingSticksOrGrows) {
  constexpr int HalfHour = 30 * 60;
  PlayedFarm game(Options());
  game.Open();
  const FarmView& view = game.View;
  const HotelGallery& hotel = *view.All<HotelGallery>().at(0);
  auto& queue = hotel.Owner().GetInChildren<HotelCashBoxInteractObject>()->RxVisitorsQueue();
  StandstillWatch watch;
  int fewestObjects = 0, fewestTasks = 0;
  const auto check = [&] {
    std::size_t rooms = 0;
    for (auto* home : hotel.GetPurchasedHomes())
      for (auto& room : home->Rooms()) {
        ++rooms;
        watch.Observe(room.Get(),
                      std::pair(int(room->RxCurrentState().Get()), static_cast<void*>(room->CurrentVisitor())), 300,
                      "a room");
      }
    for (auto* animal : view.All<AnimalContainer>())
      watch.Observe(animal, animal->CurrentState()->StateName(), 600, "an animal");
    for (auto* guest : hotel.Visitors()) {
      const glm::vec3 place = guest->CurrentPosition();
      const bool mayRest = queue.Contains(guest) || !guest->Owner().IsActive();
      watch.Observe(guest, std::tuple(place.x, place.z, mayRest ? Time::Now() : 0), 20, "a guest");
    }
    EXPECT_LE(hotel.Visitors().Count(), 2 * rooms + 4);
    fewestObjects = std::min(fewestObjects, Object::Count());
    fewestTasks = std::min(fewestTasks, TaskScope::CountAllWaits());
  };

  std::vector<int> objects, tasks, served;
  for (int quarter = 0; quarter < 4; ++quarter) {
    fewestObjects = fewestTasks = std::numeric_limits<int>::max();
    const int before = view.Goals->GetClientServedRx(HotelGallery::PROGRESS_ID);
    LeaveAlone(game, HalfHour, check);
    objects.push_back(fewestObjects);
    tasks.push_back(fewestTasks);
    served.push_back(view.Goals->GetClientServedRx(HotelGallery::PROGRESS_ID) - before);
    std::printf("%d guests, at least %d objects and %d tasks\n", served.back(), fewestObjects, fewestTasks);
  }
  std::printf("%s", game.Ledger.Summary().c_str());
  EXPECT_THAT(served, testing::Each(testing::Gt(50)));
  // The first half hour fills the pools. One leak for each guest would exceed these margins.
  EXPECT_LT(objects[3] - objects[1], served[2] + served[3]);
  EXPECT_LT(tasks[3] - tasks[1], 15);
  EXPECT_THAT(game.Ledger.Faults(), testing::IsEmpty());
}

TEST_F(BuiltFarm, AfterAnyBreakRoomsAreFreeTroughsAreAsLeftAndOnlyWalksAreOver) {
  constexpr double TenMinutes = 600, Hour = 3600, Week = 7 * 24 * 3600;
  const auto statesOf = [](const FarmView& view) {
    std::vector<std::string> states;
    for (auto* animal : view.All<AnimalContainer>()) states.push_back(animal->CurrentState()->StateName());
    return states;
  };
  // What workers have taken from a pile is back in it after a restart.
  const auto countOf = [](const FarmView& view, const ProductsStorage& pile) {
    int count = pile.FillState();
    for (auto& [id, fill] : view.Progress->InteractiveObjectsFillStates)
      if (const auto* taken = view.Progress->TakenProducts.Find(id); taken && &fill == &pile.FillState())
        count += **taken;
    return count;
  };
  const auto stockOf = [&](const FarmView& view) {
    std::vector<int> stock{*view.Progress->MoneyStackProgress.Find(HotelGallery::PROGRESS_ID)};
    for (auto* trough : view.All<AnimalYardProductContainer>()) stock.push_back(trough->RxFillState());
    for (auto* animal : view.All<AnimalContainer>()) stock.push_back(countOf(view, animal->OutcomeStorage()));
    return stock;
  };

  double clockAhead = 0;
  for (const double closed : {TenMinutes, Hour, Week}) {
    SCOPED_TRACE(closed);
    LaunchOptions options = Options();
    std::vector<std::string> states;
    std::vector<int> stock;
    {
      options.ClockAhead = clockAhead;
      PlayedFarm game(options);
      game.Open();
      LeaveAlone(game, 240, [] {});
      for (int seconds = 0; seconds < 600 && std::ranges::count(statesOf(game.View), "Walking") == 0; ++seconds)
        LeaveAlone(game, 1, [] {});
      game.Host.GetApplication().SetFocus(false);
      states = statesOf(game.View);
      stock = stockOf(game.View);
      ASSERT_THAT(states, testing::Contains("Walking"));
      clockAhead += Time::UnscaledNow() + closed;
    }
    options.ClockAhead = clockAhead;
    PlayedFarm game(options);
    game.Open();
    std::ranges::replace(states, "Walking", "Eating");
    EXPECT_EQ(statesOf(game.View), states);
    EXPECT_EQ(stockOf(game.View), stock);
    for (auto* home : game.View.All<HotelHomeInteractObject>())
      for (auto& room : home->Rooms()) EXPECT_EQ(room->RxCurrentState().Get(), RoomState::Empty);
  }
}

}  // namespace

}  // namespace Tidewell
