/*
 * Checks where a rack puts its products and which parts of a model take the shop colour. Both
 * tests write an object as JSON, instantiate it in the fixture's container and read the outcome
 * back from the object or from its draw list.
 */
#include "game/mall/look/ShopLook.h"

#include "engine/motion/ModelView.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

class ShopLookTest : public TestYard {
 protected:
  ShopLookTest() { AddShopLookComponents(); }
  Ref<SceneObject> Make(const std::string& json) {
    Problems problems;
    auto made = Template::FromText(json, "shop", problems);
    EXPECT_TRUE(problems.empty());
    return made->Instantiate(*container);
  }
};

TEST_F(ShopLookTest, RackFillsItsPlacesInLayersAndReusesTheFreedOne) {
  const auto shelf = Make(R"({ "position": [10, 0, 0], "scale": 2, "children": { "Max": {} }, "components": {
    "ProductsRack": { "_productsRoot": ".", "_maxIndicator": "Max", "_defaultMaxProductsCapacity": 4,
                      "_places": [[-1, 0, 0], [1, 0, 0]], "_layerHeight": 0.5 } } })");
  auto& rack = *shelf->Get<ProductsRack>();
  rack.Initialize(Products());
  // Places are local to the shelf: with position 10 and scale 2, -1 lands at 10 - 2 = 8 and 1 at
  // 12. The third product finds both places taken and opens a second layer, 0.5 * 2 = 1 higher.
  // The add, remove and add in each turn would move on to the next place if the freed one were not
  // reused.
  for (const glm::vec3 place : {glm::vec3(8, 0, 0), glm::vec3(12, 0, 0), glm::vec3(8, 1, 0)}) {
    rack.AddProduct("Test/Wheat");
    rack.RemoveProduct("Test/Wheat");
    rack.AddProduct("Test/Wheat");
    EXPECT_LT(glm::distance(rack.GetLastProductPosition(), place), 1e-4f);
  }
}

TEST_F(ShopLookTest, ShopColorReachesOnlyThePaintedPartsOfAModel) {
  const auto shop = Make(R"({ "components": { "ShopColor": { "_color": "#FF0000" } }, "children": {
    "Desk": { "components": { "ModelView": { "_model": "ShopDesk" }, "ShopColorTint": {} } },
    "Apple": { "components": { "ModelView": { "_model": "Apple" }, "ShopColorTint": {} } } } })");
  const auto tintsOf = [&](const char* name) {
    DrawList list;
    shop->Find(name)->Get<ModelView>()->AddTo(list);
    std::vector<uint32_t> tints;
    for (const DrawList::Part& part : list.Parts()) tints.push_back(part.Tint);
    return tints;
  };
  constexpr uint32_t White = 0xFFFFFFFF, Red = 0xFF0000FF;
  EXPECT_EQ(tintsOf("Desk"), (std::vector{White, Red, White}));  // top, body, till
  EXPECT_EQ(tintsOf("Apple"), std::vector{Red});                 // without painted parts, the whole model
}

}  // namespace
}  // namespace Tidewell
