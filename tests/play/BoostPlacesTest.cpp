#include "engine/motion/Landscape.h"
#include "engine/physics/Collider.h"
#include "game/characters/BaseCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/economy/boosts/BuffView.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "tests/play/EditedFarmTest.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

// Whoever stopped at a mark that a pickup touches would open the boost's offer unasked. Some marks only show at times,
// such as those of dirty machines.
void ExpectNoBoostTouchesAMark(Scene& level) {
  const auto points = level.FindAll<BuffSpawnPoint>(false);
  EXPECT_GE(points.size(), 3u);
  Footprint pickup = level.FindFirst<BuffView>()->Owner().Get<Collider>()->GetFootprint();
  for (const Collider* mark : level.FindAll<Collider>()) {
    const SceneObject& owner = mark->Owner();
    // A thief's mark goes with him.
    if (owner.GetInParents<BaseCharacter>() || owner.Get<BuffView>() ||
        !(owner.Get<CancellablePlayerTrigger>() || owner.Get<CurrencyStack>()))
      continue;
    for (const BuffSpawnPoint* point : points) {
      const glm::vec3 place = point->Owner().Position();
      pickup.Center = {place.x, place.z};
      EXPECT_FALSE(pickup.Overlaps(mark->GetFootprint())) << point->Owner().Path() << " touches " << owner.Path();
    }
  }
}

// The parameters are the number of the farm or mall, and whether everything is built.
class FarmBoostPlaces : public EditedFarmTest, public testing::WithParamInterface<std::tuple<int, bool>> {};

TEST_P(FarmBoostPlaces, NoneTouchesAMarkOrLiesUnderPlantsOrAFence) {
  const auto [farm, isComplete] = GetParam();
  StartAtFarm(farm);
  if (isComplete)
    BuildEverything();
  else
    BuildHalf();
  PlayedFarm game(Options());
  game.Open();
  Scene& level = *game.View.Player->Owner().GetScene();
  ExpectNoBoostTouchesAMark(level);

  // These lie flat under the pickup.
  const auto isFlat = [](const std::string& model) { return model == "Pebble" || model == "FallenLeaves"; };
  constexpr float PickupRadius = 0.66f;
  for (const BuffSpawnPoint* point : level.FindAll<BuffSpawnPoint>(false)) {
    for (const Landscape::Thing& thing : level.FindFirst<Landscape>()->Things())
      EXPECT_TRUE(isFlat(thing.Model) ||
                  glm::distance(glm::vec3(thing.Place[3]), point->Owner().Position()) > PickupRadius)
          << thing.Model << " at " << point->Owner().Path();
  }
}

INSTANTIATE_TEST_SUITE_P(Each, FarmBoostPlaces, testing::Combine(testing::Values(1, 2, 3), testing::Bool()));

class MallBoostPlaces : public MallTest, public testing::WithParamInterface<std::tuple<int, bool>> {};

TEST_P(MallBoostPlaces, NoneTouchesAMark) {
  const auto [mall, isComplete] = GetParam();
  WarehouseSave save(mall);
  save.Tables(isComplete ? 2 : 1);
  for (std::size_t shop = 5; shop < (isComplete ? 9u : 6u); ++shop)
    save.Shop(MallSave::ShopsOf(mall)[shop], isComplete);
  save.Write(Folder());
  PlayedMall game(Options());
  ExpectNoBoostTouchesAMark(game.CurrentScene());
}

INSTANTIATE_TEST_SUITE_P(Each, MallBoostPlaces, testing::Combine(testing::Values(1, 2, 3), testing::Bool()));

}  // namespace
}  // namespace Tidewell
