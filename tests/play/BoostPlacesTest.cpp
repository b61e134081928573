#include "engine/motion/Landscape.h"
#include "engine/physics/CharacterController.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/economy/boosts/BuffView.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "tests/play/EditedFarmTest.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

// The places in which a pickup and the price could be touched at once.
Footprint AreaBeside(const Collider& price, const Footprint& player) {
  Footprint area = price.GetFootprint();
  area.Half = area.Reach() + 2.0f * player.Half;
  area.Right = {1, 0};
  area.Shape = ColliderShape::Box;
  return area;
}

// Whoever stopped at a mark that a pickup touches would open the boost's offer unasked. Some marks only show at times,
// such as those of dirty machines. No stop may reach a pickup and a price, or the price would go on taking the player's
// money behind the offer's window.
void ExpectBoostsClearOfMarks(Scene& level, int leastPrices) {
  const auto points = level.FindAll<BuffSpawnPoint>(false);
  EXPECT_GE(points.size(), 3u);
  Footprint pickup = level.FindFirst<BuffView>()->Owner().Get<Collider>()->GetFootprint();
  const Footprint player = level.FindFirst<PlayerCharacter>(false)->Owner().Get<CharacterController>()->ContactArea();
  int prices = 0;
  for (const Collider* mark : level.FindAll<Collider>()) {
    const SceneObject& owner = mark->Owner();
    // A thief's mark goes with him, and the warehouse's price is gone once there are boosts in it.
    if (owner.GetInParents<BaseCharacter>() || owner.GetInParents<StockPurchaseArea>() || owner.Get<BuffView>() ||
        !(owner.Get<CancellablePlayerTrigger>() || owner.Get<CurrencyStack>()))
      continue;
    const SceneObject* forSale = owner.Parent()->Name() == "ForSale" ? owner.Parent() : nullptr;
    const bool isPrice = forSale || owner.Get<FuelConverterLoadZone>();
    prices += isPrice;
    for (const BuffSpawnPoint* point : points) {
      const glm::vec3 place = point->Owner().Position();
      pickup.Center = {place.x, place.z};
      // On the farms, a building's own price is gone once it has a boost.
      const bool isOwnPrice = forSale && point->Owner().IsUnder(*forSale->Parent());
      EXPECT_FALSE(pickup.Overlaps(isPrice && !isOwnPrice ? AreaBeside(*mark, player) : mark->GetFootprint()))
          << point->Owner().Path() << " is too close to " << owner.Path();
    }
  }
  EXPECT_GE(prices, leastPrices);
}

// The parameters are the number of the farm or mall, and whether everything is built.
class FarmBoostPlaces : public EditedFarmTest, public testing::WithParamInterface<std::tuple<int, bool>> {};

TEST_P(FarmBoostPlaces, EachIsClearOfMarksPricesPlantsAndFences) {
  const auto [farm, isComplete] = GetParam();
  StartAtFarm(farm);
  if (isComplete)
    BuildEverything();
  else
    BuildHalf();
  PlayedFarm game(Options());
  game.Open();
  Scene& level = *game.View.Player->Owner().GetScene();
  ExpectBoostsClearOfMarks(level, 10);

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

TEST_P(MallBoostPlaces, EachIsClearOfMarksAndPrices) {
  const auto [mall, isComplete] = GetParam();
  WarehouseSave save(mall);
  save.Tables(isComplete ? 2 : 1);
  const std::size_t shops = isComplete ? 9 : 6;
  for (std::size_t shop = 5; shop < shops; ++shop) save.Shop(MallSave::ShopsOf(mall)[shop], isComplete);
  save.Write(Folder());
  PlayedMall game(Options());
  constexpr int PricesOfAShop = 7;
  ExpectBoostsClearOfMarks(game.CurrentScene(), PricesOfAShop * static_cast<int>(shops));
}

INSTANTIATE_TEST_SUITE_P(Each, MallBoostPlaces, testing::Combine(testing::Values(1, 2, 3), testing::Bool()));

}  // namespace
}  // namespace Tidewell
