#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/farm/hotel/HotelCashBoxInteractObject.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "tests/game/farm/TestGuestFarm.h"

namespace Tidewell {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum GalleryUpgradeType;
using enum HomeRoomModel::State;

class HotelTest : public TestGuestFarm {
 protected:
  HotelHomeInteractObject& Home(int number = 1) const { return hotel->Homes()[number - 1].InteractObjectTyped(); }
  std::vector<HomeRoomModel::State> Rooms(int number = 1) const {
    std::vector<HomeRoomModel::State> states;
    for (auto& room : Home(number).Rooms()) states.push_back(room->RxCurrentState());
    return states;
  }
  ReactiveList<VisitorCharacter*>& Queue() const {
    return root->GetInChildren<HotelCashBoxInteractObject>()->RxVisitorsQueue();
  }
  int Paid() const { return progress.MoneyStackProgress["HotelGallery"]; }
  int Served() const { return container->Get<GoalsProfile>().GetClientServedRx("HotelGallery"); }
  std::string BubbleIcon() const { return Home().Owner().Find("Rooms/1/Icon")->Get<Image>()->Icon(); }
  void OpenWithoutGuests() {
    OpenFarm();
    root->GetInChildren<VisitorsSpawner>()->DisableTemporarilySpawning();
  }
};

TEST_F(HotelTest, NoGuestComesUntilAVisitorConditionIsComplete) {
  OpenFarm();
  Advance(30);
  EXPECT_TRUE(hotel->Visitors().IsEmpty());
}

TEST_F(HotelTest, GuestBooksPaysRestsTwiceAndLeavesADirtyRoom) {
  Own({"Home1"});
  stats.None = Decimal(0.25);
  OpenFarm();
  EXPECT_EQ(BubbleIcon(), "Bed");
  AdvanceUntil([&] { return Rooms()[0] == Booking; });
  VisitorCharacter* guest = Queue()[0];
  EXPECT_EQ(Home().Rooms()[0]->CurrentVisitor(), guest);
  EXPECT_EQ(BubbleIcon(), "BedTaken");
  EXPECT_NEAR(AdvanceUntil([&] { return Served() == 1; }), 1.5, 0.1);
  EXPECT_EQ(Paid(), 10);
  EXPECT_EQ(root->GetInChildren<CurrencyStack>()->RxCurrentFinalIncome(), 13) << "with the income bonus";

  AdvanceUntil([&] { return !guest->Owner().IsActive(); });
  EXPECT_NEAR(AdvanceUntil([&] { return guest->Owner().IsActive(); }), 10, 0.1);
  EXPECT_THAT(Rooms(), ElementsAre(Dirty));
  EXPECT_EQ(BubbleIcon(), "Broom");
  Advance(60);
  EXPECT_FALSE(hotel->Visitors().Contains(guest) && !Queue().Contains(guest)) << "has left";
  EXPECT_EQ(Queue().Count(), 2u) << "the others wait for a clean room, up to the limit";
  EXPECT_TRUE(Queue()[0]->Owner().Find("NoRoom")->IsActive());
  EXPECT_EQ(Served(), 1);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(HotelTest, QueueLimitStopsAtThePositionsAndARoomWithoutBubbleIsLogged) {
  Own({"Home1", "Home2"});
  OpenFarm();
  Advance(150);
  EXPECT_EQ(Queue().Count(), 4u);
  EXPECT_THAT(Rooms(2), Each(Dirty));
  EXPECT_EQ(Paid(), 10 + 5 * 100);
  EXPECT_FALSE(Home(2).Owner().Find("Upgrades")->IsActive()) << "it has a single level";
  EXPECT_THAT(problems, ElementsAre(HasSubstr("There are 4 bubble rooms, you try get5")));
}

TEST_F(HotelTest, PooledVisitorWhoReturnsDoesNotTakeOverItsOldRoom) {
  Own({"Home1"});
  OpenWithoutGuests();
  Upgrade("Test/Home1", HotelHomeLevelIndex, 1);
  VisitorCharacter& guest = *root->GetInChildren<VisitorsSpawner>()->TrySpawnVisitorOnMallOpen(*root);
  for (int stay = 0; stay < 2; ++stay) {
    Home().BookingByVisitor(guest);
    Home().VisitorEnteredInHome(guest);
    Home().VisitorExitFromHome(guest);
    Home().MarkFreeBookingByVisitor(guest);
  }
  EXPECT_THAT(Rooms(), ElementsAre(Dirty, Dirty, Empty));
}

TEST_F(HotelTest, UpgradeAddsRoomsNeverRemovesThemAndClampsAnUnknownIndex) {
  Own({"Home1"});
  OpenFarm();
  AdvanceUntil([&] { return Rooms()[0] == Booking; });
  Upgrade("Test/Home1", HotelHomeLevelIndex, 1);
  EXPECT_THAT(Rooms(), ElementsAre(Booking, Empty, Empty));
  EXPECT_EQ(Home().Owner().Find("Building")->Get<ModelView>()->ModelName(), "HotelHome2");
  EXPECT_EQ(Home().Owner().Get<Collider>()->Size().x, 3.5f);
  AdvanceUntil([&] { return Served() == 2; });
  EXPECT_EQ(Paid(), 10 + 20) << "the payment under way keeps the old price";

  Upgrade("Test/Home1", HotelHomeLevelIndex, 2);
  EXPECT_EQ(Rooms().size(), 3u);
  EXPECT_EQ(Home().CurrentPricePerRoomForVisitor(), 30);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Test/Home1 has no level with the index 7")));
}

TEST_F(HotelTest, WaitingAtADirtyHomeWithALoadShakesTheRoomBubbles) {
  Own({"Home1"});
  OpenWithoutGuests();
  auto& player = AddPlayer();
  int refusals = 0;
  const Subscription counting = player.Refused().Subscribe([&] { ++refusals; });
  const SceneObject& bubbles = *Home().Owner().Find("Rooms");
  const glm::vec3 rest = bubbles.LocalPosition(), mark = Home().Owner().Find("Zone")->Position();
  player.ProductsHolder().AddProduct(Food);
  player.Owner().SetPosition(mark);
  Advance(3);
  EXPECT_EQ(refusals, 0) << "there is nothing to clean";

  player.Owner().SetPosition(Aside);
  Advance(1);
  Home().Rooms()[0]->MarkDirty();
  player.Owner().SetPosition(mark);
  Advance(0.3);
  EXPECT_EQ(refusals, 0) << "the player may only be passing";
  AdvanceUntil([&] { return bubbles.LocalPosition() != rest; }, 1);
  EXPECT_EQ(refusals, 1);

  player.Owner().SetPosition(Aside);
  Advance(3);
  EXPECT_EQ(refusals, 1);
  EXPECT_EQ(bubbles.LocalPosition(), rest);
}

TEST_F(HotelTest, PlayerCleansWithEmptyHandsAndLeavingMakesTheRoomDirtyAgain) {
  Own({"Home1"});
  OpenWithoutGuests();
  Home().Rooms()[0]->MarkDirty();
  auto& player = AddPlayer();
  player.ProductsHolder().AddProduct(Food);
  const glm::vec3 mark = Home().Owner().Find("Zone")->Position();
  player.Owner().SetPosition(mark);
  Advance(3);
  EXPECT_THAT(Rooms(), ElementsAre(Dirty));

  player.ProductsHolder().RemoveProduct(Food);
  AdvanceUntil([&] { return Rooms()[0] == Cleaning; });
  player.Owner().SetPosition(Aside);
  Advance(3);
  EXPECT_THAT(Rooms(), ElementsAre(Dirty));

  Home().MarkAsBusy(AddWorker());
  player.Owner().SetPosition(mark);
  EXPECT_NEAR(AdvanceUntil([&] { return Rooms()[0] == Empty; }), 1.2, 0.15);
}

TEST_F(HotelTest, OneWorkerCleansAllRoomsOfAHomeAtTheUpgradedSpeed) {
  Own({"Home1"});
  OpenWithoutGuests();
  Upgrade("Test/Home1", HotelHomeLevelIndex, 1);
  for (auto& room : Home().Rooms()) room->MarkDirty();
  Upgrade("HotelGallery", WorkersCount, 2);
  AdvanceUntil([&] { return Rooms()[0] == Cleaning; });
  Upgrade("HotelGallery", HotelHomesWorkerDurationCleaning, 1);
  EXPECT_NEAR(AdvanceUntil([&] { return Rooms()[0] == Empty; }), 4, 0.1);
  EXPECT_THAT(Rooms(), ElementsAre(Empty, Cleaning, Dirty)) << "the second worker stays out of a reserved home";
  EXPECT_NEAR(AdvanceUntil([&] { return Rooms()[2] == Empty; }), 2, 0.2);

  Advance(10);
  const WorkerCharacter& worker = *root->GetInChildren<GalleryStaffManager>()->SpawnedWorkers()[0];
  EXPECT_LT(glm::distance(worker.CurrentPosition(), root->Find("Hotel/Staff/1")->Position()), 0.2f);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(HotelTest, GuestStaysInItsRoomUntilAFarmIsRegistered) {
  Own({"Home1"});
  OpenFarm(false);
  Advance(90);
  EXPECT_THAT(Rooms(), ElementsAre(Booking));
  farm->Initialize();
  EXPECT_NEAR(AdvanceUntil([&] { return Rooms()[0] == Dirty; }), 5.25, 0.35);
}

TEST_F(HotelTest, DisposeCreditsThePaymentUnderWayAndEndsEverythingElse) {
  Own({"Home1"});
  OpenFarm();
  AdvanceUntil([&] { return Rooms()[0] == Booking; });
  const VisitorCharacter& guest = *Queue()[0];
  const glm::vec3 place = guest.CurrentPosition();
  const std::size_t visitors = hotel->Visitors().Count();
  hotel->Dispose();
  Advance(60);
  EXPECT_EQ(Paid(), 10);
  EXPECT_EQ(guest.CurrentPosition(), place);
  EXPECT_EQ(hotel->Visitors().Count(), visitors);
  EXPECT_THAT(problems, IsEmpty());
}

// The farm is saved a moment later, and closed only after that.
TEST_F(HotelTest, LeavingTheFarmCreditsThePaymentUnderWayAtOnce) {
  Own({"Home1"});
  OpenFarm();
  AdvanceUntil([&] { return Rooms()[0] == Booking; });
  moduleLifetime.Cancel();
  Advance(0.1);
  EXPECT_EQ(Paid(), 10);
  EXPECT_EQ(Served(), 1);
}

TEST_F(HotelTest, HomeWithoutConfigurationStaysInertWhileTheOthersWork) {
  auto& config = Assets::Load<HotelGalleryConfig>("data/farms/farm1/Hotel.json");
  const_cast<std::vector<HotelHomeConfigData>&>(config.Homes).pop_back();
  Own({"Home1", "Home2"});
  OpenFarm();
  Advance(60);
  EXPECT_THAT(Rooms(2), IsEmpty());
  EXPECT_EQ(Paid(), 10);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Could not find home with id: Test/Home2")));
}

TEST_F(HotelTest, GuestsOnTheirWayNeverWalkThroughAGuestWhoQueues) {
  Own({"Home1", "Home2"});
  OpenFarm();
  Upgrade("HotelGallery", WorkersCount, 1);
  float closest = 100;
  for (double end = Time::Now() + 240; Time::Now() < end; Advance(Frame))
    for (auto* walking : hotel->Visitors())
      for (auto* queueing : Queue())
        if (walking->Owner().IsActive() && !Queue().Contains(walking) && !queueing->RxIsMove())
          closest = std::min(closest, glm::distance(walking->CurrentPosition(), queueing->CurrentPosition()));
  EXPECT_GT(Served(), 12);
  EXPECT_GT(closest, 0.6f);
}

}  // namespace

}  // namespace Tidewell
