/*
 * Runs a guest's working visit on simulated time and checks which jobs it takes, in what order,
 * and how the visit ends. A test first sets piles, troughs and stored states, then calls Open, and
 * StartVisit hands the guest over as a task kept in visit. After that the tests advance time until
 * a condition holds or the task is done, and read the outcome from the progress values, the
 * products held and the reservations.
 */
#include "framework/core/network/InternetTime.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/visitors/VisitorHomeModel.h"
#include "tests/game/farm/TestGuestFarm.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Lends one visitor of Home1 to the farm, without the rest of a stay.
class FarmVisitorsTest : public TestGuestFarm {
 protected:
  // The order matters because the values are stored as LastActiveStateIndex: Seed is 0, Thirsty 1
  // and Growing 2.
  enum GardenState { Seed, Thirsty, Growing };

  FarmVisitorsTest() { Own({"Well", "Field", "Yard", "Home1"}); }
  // The garden state and the work limits are set before the farm opens. The spawner is then
  // switched off, so that the guest from StartVisit is not joined by others.
  void Open(int actions, int tries, GardenState garden) {
    progress.FarmObjectsStateData["Test/Field_garden_1"] = {garden, InternetTime::UtcNow()};
    SetFarmWork(actions, tries);
    OpenFarm();
    root->GetInChildren<VisitorsSpawner>()->DisableTemporarilySpawning();
    Advance(1);
  }
  // Puts the guest through spawning and entering the home by hand. The task goes into visit, which
  // FinishVisit polls, so a second call replaces the earlier visit.
  Ref<VisitorHomeModel> StartVisit(CancellationToken token = {}) {
    HotelHomeInteractObject& home = *hotel->GetPurchasedHomes()[0];
    auto* guest = root->GetInChildren<VisitorsSpawner>()->TrySpawnVisitorOnMallOpen(home.GetVisitorInteractionPoint());
    home.VisitorEnteredInHome(*guest);
    const auto model = New<VisitorHomeModel>(*guest, home, true);
    visit = container->Get<FarmTouristsManipulatorProvider>().ManipulateVisitor(hotel, model, token);
    return model;
  }
  double FinishVisit() {
    return AdvanceUntil([&] { return visit.IsDone(); }, 300);
  }
  int GardenIndex() const { return progress.FarmObjectsStateData["Test/Field_garden_1"].LastActiveStateIndex; }

  Property<int>& foodTrough = Fill("Yard_food_container");
  Property<int>& waterTrough = Fill("Yard_water_container");
  Property<int>& waterPile = Fill("Well_storage");
  Property<int>& wheatPile = Fill("Field_storage");
  Task<> visit;
};

// Four actions cover four jobs: the animal's product, the water trough, the seed and the watering.
// The food trough starts full at 4 and therefore offers no job.
TEST_F(FarmVisitorsTest, JobsAreDoneInTheOrderAnimalTroughSeedWater) {
  progress.FarmObjectsStateData["Test/Yard_animal_1"] = {3, InternetTime::UtcNow()};
  foodTrough = 4, waterTrough = 1, waterPile = 10;
  Open(4, 1, Seed);
  // Keeps the hen from the troughs, so that their fill shows only the guest's work.
  const auto& other = AddWorker(Aside);
  for (auto* trough : yard->GetProductContainers()) trough->MarkAsBusyByAnimal(other);
  const auto model = StartVisit();
  const auto snapshot = [&] { return std::vector<int>{Fill("Yard_storage"), waterTrough, GardenIndex()}; };

  // Stopping as soon as one value changes and then comparing all three shows the order: the later
  // jobs must still be untouched.
  AdvanceUntil([&] { return Fill("Yard_storage") == 1; });
  EXPECT_THAT(snapshot(), ElementsAre(1, 1, Seed));
  AdvanceUntil([&] { return waterTrough == 4; });
  EXPECT_THAT(snapshot(), ElementsAre(1, 4, Seed));
  // The trough held 1 of 4, so 3 units leave the pile: 10 - 3 = 7. Watering the garden later takes
  // one more, which leaves 6.
  EXPECT_EQ(waterPile, 7) << "only what was missing";
  FinishVisit();
  EXPECT_THAT(snapshot(), ElementsAre(1, 4, Growing));
  EXPECT_EQ(waterPile, 6);
  EXPECT_TRUE(model->IsAtHome);
  EXPECT_FALSE(model->Visitor->Owner().IsActive());
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(FarmVisitorsTest, WithoutWorkTheGuestStaysHomeAndWaitsBetweenTriesButNotAfterTheLast) {
  const struct {
    int Actions, Tries;
    double Seconds;
  } cases[] = {{0, 3, 0}, {3, 0, 0}, {1, 1, 0}, {2, 3, 5}};
  // No pile is filled here, so neither the thirsty garden nor the troughs give a job that can be
  // done. Three tries have two waits between them, together 5 seconds; a single try has none.
  for (const auto [actions, tries, seconds] : cases) {
    Open(actions, tries, Thirsty);
    const auto model = StartVisit();
    EXPECT_TRUE(model->IsAtHome);
    EXPECT_NEAR(FinishVisit(), seconds, 0.2) << actions << " actions, " << tries << " tries";
    EXPECT_TRUE(yard->WaterContainer().CanBeFilledWithProduct(AddWorker(Aside))) << "was never reserved";
    CloseFarm();
  }
}

TEST_F(FarmVisitorsTest, WhatNoLongerFitsIntoTheTroughIsDiscarded) {
  waterTrough = 4;
  for (const int filledByOthers : {3, 4}) {
    // The values outlive CloseFarm, so the second round has to start from an empty trough and a
    // full pile again.
    foodTrough = 0, wheatPile = 10;
    Open(1, 1, Growing);
    yard->FoodContainer().MarkAsBusyByAnimal(AddWorker(Aside));
    const auto model = StartVisit();
    // The trough changes only once the guest carries its 4 units, too late for it to take fewer.
    // With 3 filled by others one unit fits and three are dropped, with 4 all four are; the wheat
    // pile stays at 6 because nothing is returned.
    AdvanceUntil([&] { return model->Visitor->ProductsHolder().ProductsCount() == 4; });
    foodTrough = filledByOthers;
    FinishVisit();
    EXPECT_EQ(foodTrough, 4);
    EXPECT_EQ(wheatPile, 6);
    EXPECT_EQ(model->Visitor->ProductsHolder().ProductsCount(), 0);
    CloseFarm();
  }
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(FarmVisitorsTest, JobThatIsGoneOnArrivalIsReleasedAndTheGuestGoesHome) {
  foodTrough = 4, waterTrough = 4, waterPile = 1;
  Open(1, 1, Thirsty);
  const auto model = StartVisit();
  const auto& other = AddWorker(Aside);
  const FarmGarden& garden = *farm->GetPurchasedGardens()[0];
  // No time has passed since StartVisit, so the job is reserved at the start of the visit and not
  // on arrival.
  EXPECT_FALSE(garden.CanBeFilledWithWater(other)) << "is reserved";
  waterPile = 0;
  FinishVisit();
  EXPECT_TRUE(garden.CanBeFilledWithWater(other));
  EXPECT_TRUE(model->IsAtHome);
}

TEST_F(FarmVisitorsTest, CancelledVisitLeavesTheGuestWhereItStands) {
  Open(3, 3, Seed);
  CancellationSource stay;
  const auto model = StartVisit(stay);
  Advance(2);
  stay.Cancel();
  // Read after the cancellation, so that 20 more seconds must not move the guest at all. The task
  // still has to end, although the guest is not brought home.
  const glm::vec3 place = model->Visitor->CurrentPosition();
  Advance(20);
  EXPECT_TRUE(visit.IsDone());
  EXPECT_EQ(model->Visitor->CurrentPosition(), place);
  EXPECT_FALSE(model->IsAtHome);
  EXPECT_EQ(GardenIndex(), Seed);
}

}  // namespace

}  // namespace Tidewell
