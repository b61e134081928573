#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/level/VisitorGate.h"
#include "tests/play/EditedFarmTest.h"
#include "tests/play/farm/SteeredFarm.h"

namespace Tidewell {
namespace {

// The points of a grid to which `body` can walk from where it stands. The navigation mesh cannot tell: it is built for
// a slimmer body, and so leaves gaps open that stop the player.
std::vector<glm::vec2> PlacesWithinReach(Physics& physics, const Footprint& body) {
  constexpr float CellSize = 0.15f, StepHeight = 0.3f;
  const float radius = body.Half.x;
  const auto isFree = [&](glm::vec2 place) {
    glm::vec2 away;
    const auto isInTheWay = [&](const Footprint& solid) {
      return solid.Top > StepHeight && solid.Distance(place, away) < radius;
    };
    return physics.Ground().Distance(place, away) >= radius &&
           std::ranges::none_of(physics.SolidsAround(place, radius), isInTheWay);
  };

  std::vector<glm::vec2> places;
  std::vector<std::pair<int, int>> open{{0, 0}};
  std::set<std::pair<int, int>> seen{{0, 0}};
  while (!open.empty()) {
    const auto [x, z] = open.back();
    open.pop_back();
    const glm::vec2 place = body.Center + CellSize * glm::vec2(x, z);
    if (!isFree(place)) continue;
    places.push_back(place);
    for (const std::pair<int, int>& next : {std::pair{x + 1, z}, {x - 1, z}, {x, z + 1}, {x, z - 1}})
      if (seen.insert(next).second) open.push_back(next);
  }
  return places;
}

// The parameter is the number of the farm.
class FarmLayout : public EditedFarmTest, public ::testing::WithParamInterface<int> {};

TEST_P(FarmLayout, WithEverythingBuiltThePlayerCanWalkIntoEveryZone) {
  StartAtFarm(GetParam());
  BuildEverything();
  PlayedFarm game(Options());
  game.Open();
  const Footprint body = game.View.Player->Owner().Get<CharacterController>()->GetFootprint();

  const auto places = PlacesWithinReach(game.Host.GetWorld().GetPhysics(), body);

  ASSERT_THAT(game.View.All<CancellablePlayerTrigger>(), testing::Not(testing::IsEmpty()));
  for (const CancellablePlayerTrigger* trigger : game.View.All<CancellablePlayerTrigger>()) {
    const Footprint zone = trigger->Owner().Get<Collider>()->GetFootprint();
    const auto touchesZone = [&](glm::vec2 place) {
      glm::vec2 away;
      return zone.Distance(place, away) < body.Half.x;
    };
    EXPECT_TRUE(std::ranges::any_of(places, touchesZone)) << trigger->Owner().Path();
  }
}

TEST_P(FarmLayout, WithEverythingBuiltAPlayerWhoArrivesTouchesNoMark) {
  StartAtFarm(GetParam());
  BuildEverything();
  SteeredFarm game(Options());
  game.Idle(3);
  const Footprint contact = game.View.Player->Owner().Get<CharacterController>()->ContactArea();
  for (const CancellablePlayerTrigger* mark : game.View.All<CancellablePlayerTrigger>())
    EXPECT_FALSE(mark->Owner().Get<Collider>()->GetFootprint().Overlaps(contact)) << mark->Owner().Path();
}

TEST_P(FarmLayout, APlayerBehindAnAnimalThatOffersItsProductCanWalkPastIt) {
  StartAtFarm(GetParam());
  BuildEverything();
  PlayedFarm game(Options());
  game.Open();
  SceneObject& player = game.View.Player->Owner();
  const auto& animals = game.View.All<AnimalContainer>();
  ASSERT_THAT(animals, testing::Not(testing::IsEmpty()));
  for (const AnimalContainer* animal : animals) animal->Owner().Find("Solid")->SetActive(true);
  for (const AnimalContainer* animal : animals) {
    const glm::vec3 place = animal->Owner().Position(), middleOfPen = animal->Owner().Parent()->Position();
    for (const glm::vec3 behind : {glm::vec3(0, 0, 1), glm::normalize(place - middleOfPen)})
      for (const float sideways : {-1.0f, 0.0f, 1.0f}) {
        player.SetPosition(place + 0.2f * behind);
        for (int frame = 0; frame < 60; ++frame)
          player.Get<CharacterController>()->SimpleMove(4.0f * glm::normalize(glm::vec3(sideways, 0, -1)));
        EXPECT_GT(glm::distance(player.Position(), place), 1.2f) << animal->Owner().Path() << ", " << sideways;
      }
  }
}

TEST_P(FarmLayout, GatesOpenForThePlayerWhoCanWalkOutAndBack) {
  StartAtFarm(GetParam());
  SteeredFarm game(Options());
  const auto gates = game.CurrentScene().FindAll<VisitorGate>(false);
  ASSERT_THAT(gates, testing::Not(testing::IsEmpty()));
  for (const VisitorGate* gate : gates) {
    const SceneObject& road = *gate->Owner().Parent();
    const std::uint32_t closed = gate->PoseVersion();
    game.WalkTo(road.ToWorld({2, 0, 0}));
    EXPECT_NE(gate->PoseVersion(), closed) << road.Path();
    game.WalkTo(road.ToWorld({-2, 0, 0}));
  }
}

INSTANTIATE_TEST_SUITE_P(Each, FarmLayout, testing::Values(1, 2, 3));

}  // namespace
}  // namespace Tidewell
