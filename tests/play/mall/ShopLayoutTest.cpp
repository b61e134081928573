#include "engine/navigation/Navigation.h"
#include "engine/physics/Collider.h"
#include "game/mall/shops/Shop.h"
#include "tests/play/mall/PlayedMall.h"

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

INSTANTIATE_TEST_SUITE_P(Malls, ShopLayoutTest, ::testing::Values(1, 2, 3));

}  // namespace
}  // namespace Tidewell
