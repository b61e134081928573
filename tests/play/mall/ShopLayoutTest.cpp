#include "engine/navigation/Navigation.h"
#include "engine/physics/CharacterController.h"
#include "game/characters/BaseCharacter.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

// The shops' templates name the places that characters walk to in these ways.
bool IsDestination(const SceneObject& object) {
  static const std::set<std::string> names{"Area",     "CashierArea", "Stand",       "Visitor",
                                           "Customer", "VipPoint",    "StrikePoint", "Boost"};
  return names.contains(object.Name()) || object.Parent()->Name() == "Queue" ||
         (object.Parent()->Name() == "Staff" && object.Children().empty());
}

void ForEachActive(SceneObject& parent, const std::string& path,
                   const std::function<void(SceneObject&, const std::string&)>& visit) {
  for (const auto& child : parent.Children()) {
    if (!child->IsActive()) continue;
    visit(*child, path + "/" + child->Name());
    ForEachActive(*child, path + "/" + child->Name(), visit);
  }
}

class ShopLayoutTest : public MallTest, public ::testing::WithParamInterface<int> {};

TEST_P(ShopLayoutTest, InFinishedShopsEveryPlaceCanBeReachedAndNoTwoZonesOverlap) {
  MallSave(GetParam()).Shops(9).Write(Folder());
  PlayedMall mall(Options());
  auto& navigation = World::Current().GetNavigation();
  const auto shops = mall.CurrentScene().FindAll<Shop>(false);
  ASSERT_EQ(shops.size(), 9u);

  for (const auto& shop : shops) {
    std::vector<std::pair<std::string, Footprint>> zones;
    ForEachActive(shop->Owner(), shop->Owner().Name(), [&](SceneObject& object, const std::string& path) {
      if (IsDestination(object))
        EXPECT_EQ(navigation.FindPath(shop->EnterPosition(), object.Position()).Status, PathStatus::Complete) << path;
      const Collider* collider = object.Get<Collider>();
      if (!collider || !collider->IsTrigger()) return;
      for (const auto& [otherPath, other] : zones)
        EXPECT_FALSE(other.Overlaps(collider->GetFootprint())) << path << " overlaps " << otherPath;
      zones.emplace_back(path, collider->GetFootprint());
    });
    EXPECT_GE(zones.size(), 7u) << shop->Owner().Name();
  }
}

TEST_P(ShopLayoutTest, APlayerWhoWalksStraightAgainstAGatepostPassesItInBothDirections) {
  MallSave(GetParam()).Shops(9).Write(Folder());
  PlayedMall mall(Options());
  SceneObject& player = mall.Player()->Owner();
  for (const auto& shop : mall.CurrentScene().FindAll<Shop>(false)) {
    const SceneObject& floor = shop->Owner();
    // The inner post is seen from 1.3 to 1.9, the outer one from 4.05 on.
    for (const float x : {1.35f, 1.6f, 1.85f, 3.0f, 3.8f, 4.1f, 4.3f}) {
      for (const float inwards : {1.f, -1.f}) {
        if (inwards < 0 && x > 3.8f) continue;  // inside the right wall
        player.SetPosition(floor.ToWorld({x, 0, -5.85f - inwards}));
        const glm::vec3 velocity = floor.ToWorld({0, 0, 4 * inwards}) - floor.Position();
        for (int frame = 0; frame < 60; ++frame) player.Get<CharacterController>()->SimpleMove(velocity);
        EXPECT_GT(floor.ToLocal(player.Position()).z * inwards, -5.85f * inwards + 0.6f)
            << floor.Name() << ", x = " << x << (inwards > 0 ? ", going in" : ", going out");
      }
    }
  }
}

TEST_P(ShopLayoutTest, APlayerWhoEntersAtEitherSideOfTheDoorReachesTheStaffRoomAndComesBack) {
  MallSave(GetParam()).Shops(9).Write(Folder());
  PlayedMall mall(Options());
  mall.ClosesPopups = true;
  for (const auto& shop : mall.CurrentScene().FindAll<Shop>(false)) {
    SCOPED_TRACE(shop->Owner().Name());
    for (const float x : {2.2f, 3.8f}) {
      const glm::vec3 door = shop->Owner().ToWorld({x, 0, -5.2f});
      mall.Player()->Owner().SetPosition(door);
      mall.WalkTo(shop->OpenStaffArea().Owner().Position());
      mall.WalkTo(door);
    }
  }
}

TEST_P(ShopLayoutTest, ANewShopTakesNoMoneyFromThePlayerWhoHasJustPaidForIt) {
  MallSave save(GetParam());
  for (const ShopTypes type : MallSave::ShopsOf(GetParam())) save.Shop(type, /*isComplete=*/false);
  save.Money(5000).Write(Folder());
  PlayedMall mall(Options());
  mall.ClosesPopups = true;
  const auto money = [&] { return mall.Get<CurrencyStorage>().GetSpendableValue(ConsumableCurrencyTypes::Money); };
  for (const auto& shop : mall.CurrentScene().FindAll<Shop>(false)) {
    // The corners and the middle of the area in which the price of the plot is paid.
    for (const float x : {-1.05f, 0.4f, 1.85f})
      for (const float z : {-5.2f, -3.8f, -2.4f}) {
        const int before = money();
        mall.Player()->Owner().SetPosition(shop->Owner().ToWorld({x, 0, z}));
        mall.Idle(0.5);
        EXPECT_EQ(money(), before) << shop->Owner().Name() << " at " << x << " " << z;
      }
  }
}

TEST_P(ShopLayoutTest, NoStartOfThePlayerTouchesAPriceOrAnotherMark) {
  WarehouseSave save(GetParam());
  save.Tables(2);
  for (int shop = 5; shop < 9; ++shop) save.Shop(MallSave::ShopsOf(GetParam())[shop]);
  save.Write(Folder());
  PlayedMall mall(Options());
  SceneObject& player = mall.Player()->Owner();
  for (const auto* mark : mall.CurrentScene().FindAll<CancellablePlayerTrigger>()) {
    const SceneObject& owner = mark->Owner();
    // Thieves and special guests come later, and a plot's price is gone once its shop adds starts.
    if (owner.GetInParents<BaseCharacter>() || owner.GetInParents<OldShopPurchaseZone>() ||
        owner.GetInParents<StockPurchaseArea>())
      continue;
    mall.Get<ILevelProgress>().GetLastPlayerPosition() = owner.Position();
    player.SetPosition(mall.Get<PlayerSpawner>().GetClosestSpawnPoint({}));
    EXPECT_FALSE(player.Get<CharacterController>()->ContactArea().Overlaps(owner.Get<Collider>()->GetFootprint()))
        << owner.Path();
  }
}

INSTANTIATE_TEST_SUITE_P(Malls, ShopLayoutTest, ::testing::Values(1, 2, 3));

}  // namespace
}  // namespace Tidewell
