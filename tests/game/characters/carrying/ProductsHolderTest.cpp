#include "game/characters/carrying/ProductsHolderController.h"
#include "game/characters/carrying/ProductsStackWithBounce.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

const std::string Wheat = "Test/Wheat", Pumpkin = "Test/Pumpkin", Gift = "Test/Gift";

class ProductsHolderTest : public TestYard {
 protected:
  ProductsHolderTest() : player(AddPlayer()), holder(player.ProductsHolder()) {}

  ProductsStack& AddMixedPile() {
    auto& object = AddFromText(R"({
      "components": { "ProductsStack": { "_productsRoot": ".", "_maxIndicator": "Max", "_canAddDifferentProducts": true, "_defaultMaxProductsCapacity": 6 } },
      "children": { "Max": {} } })");
    auto& pile = *object.Get<ProductsStack>();
    pile.Initialize(Products());
    return pile;
  }
  void Add(const std::string& id, int count = 1) {
    for (int i = 0; i < count; ++i) holder.AddProductAsync(id, {5, 0, 0}, {}, [this] { ++returned; }).Forget();
  }
  static std::string Ids(const BaseProductsHolder& holder) {
    std::string ids;
    for (auto& product : holder.CurrentProducts()) ids += product->ID[5];  // W, P, G
    return ids;
  }
  int ObjectsInPile() { return static_cast<int>(player.Owner().Find("Body/Load")->Children().size()); }

  PlayerCharacter& player;
  BaseProductsHolder& holder;
  int returned = 0;
};

TEST_F(ProductsHolderTest, SingleKindHolderRejectsOtherProductsAndStopsAtCapacity) {
  EXPECT_TRUE(holder.CanAddProduct(Pumpkin));
  EXPECT_TRUE(holder.AddProduct(Wheat));
  EXPECT_FALSE(holder.CanAddProduct(Pumpkin));
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(holder.AddProduct(Wheat));
  EXPECT_FALSE(holder.HasProduct(Pumpkin));
  SceneObject* sign = player.Owner().Find("Max");
  EXPECT_FALSE(sign->IsActive());
  EXPECT_TRUE(holder.AddProduct(Wheat));
  EXPECT_TRUE(sign->IsActive());
  EXPECT_NEAR(sign->Position().y - holder.Owner().Position().y, 5 * 0.3f + 0.5f, 0.02f);
  EXPECT_FALSE(holder.AddProduct(Wheat));
  stats.Capacity = 7;
  EXPECT_FALSE(sign->IsActive());
  EXPECT_TRUE(holder.RemoveProduct(Wheat));
  EXPECT_EQ(holder.ProductsCount(), 4);
  EXPECT_NEAR(holder.CurrentProducts()[3]->OriginSpawnLocalPosition.y, 3 * 0.3f, 0.01f);

  EXPECT_FALSE(AddMixedPile().AddProduct("Test/Nothing"));
}

TEST_F(ProductsHolderTest, MixedHolderRemovesTheLowestMatchingProduct) {
  auto& pile = AddMixedPile();
  for (auto& id : {Wheat, Pumpkin, Wheat}) pile.AddProduct(id);
  const auto lowest = pile.CurrentProducts()[0];
  EXPECT_TRUE(pile.RemoveProduct(Wheat));
  EXPECT_EQ(Ids(pile), "PW");
  EXPECT_FALSE(pile.CurrentProducts().Contains(lowest));
}

TEST_F(ProductsHolderTest, AsyncAddsRunInSequenceAndCountWhenTheirAnimationStarts) {
  Add(Wheat, 2);
  EXPECT_EQ(holder.ProductsCount(), 1);
  const auto first = holder.CurrentProducts()[0];
  Advance(0.14);
  EXPECT_GT(first->ProductObj->Position().y, 1) << "on an arc";
  EXPECT_EQ(holder.ProductsCount(), 1);
  Advance(0.5);
  EXPECT_EQ(holder.ProductsCount(), 2);
  EXPECT_LT(glm::distance(first->ProductObj->LocalPosition(), first->OriginSpawnLocalPosition), 0.01f);
  EXPECT_TRUE(holder.IsReturnableProducts());

  holder.RemoveProductAsync(Wheat, {3, 0, 3}, {}).Forget();
  EXPECT_EQ(holder.ProductsCount(), 1);
  EXPECT_EQ(ObjectsInPile(), 3) << "the frame, one sheaf held, one flying away";
  Advance(0.4);
  EXPECT_EQ(ObjectsInPile(), 2);
}

TEST_F(ProductsHolderTest, ProductThatIsInTheAirWhenTheLevelClosesReturnsToItsSource) {
  Add(Wheat);
  Advance(1);
  holder.RemoveProductAsync(Wheat, {3, 0, 3}, {}).Forget();
  Advance(0.1);
  EXPECT_EQ(returned, 0);
  container->GetTaskScope().CancelWaits();
  EXPECT_EQ(returned, 1);
}

TEST_F(ProductsHolderTest, ReturningCallsEverySourceCallbackEvenWhenCancelled) {
  Add(Wheat, 4);
  Advance(1.5);
  holder.ReturnProductsToSources({}).Forget();
  Add(Wheat);  // waits until the return has ended
  EXPECT_EQ(holder.ProductsCount(), 4) << "until the last one is thrown";
  Advance(0.1);
  // The top product is already being returned, so it cannot be removed.
  EXPECT_FALSE(holder.RemoveProduct(Wheat));
  Advance(2);
  EXPECT_EQ(returned, 4);
  EXPECT_EQ(holder.ProductsCount(), 1);
  Advance(0.4);
  EXPECT_EQ(ObjectsInPile(), 2);

  // Cancelling returns the remaining products at once and loses none.
  Add(Wheat, 3);
  Advance(1.5);
  CancellationSource hurry;
  holder.ReturnProductsToSources(hurry).Forget();
  hurry.Cancel();
  Advance(2 * Frame);
  EXPECT_EQ(holder.ProductsCount(), 0);
  EXPECT_EQ(returned, 8);
  EXPECT_FALSE(holder.IsReturnableProducts());
}

TEST_F(ProductsHolderTest, FullSignDisappearsWithTheFirstProductThatIsPutBack) {
  for (int i = 0; i < 5; ++i) holder.AddProduct(Wheat);
  const SceneObject& sign = *player.Owner().Find("Max");
  ASSERT_TRUE(sign.IsActive());

  holder.ReturnProductsToSources({}).Forget();

  EXPECT_FALSE(sign.IsActive());
}

TEST_F(ProductsHolderTest, ProductRemovedDuringAReturnIsNotReturned) {
  auto& pile = AddMixedPile();
  int back = 0;
  for (auto& id : {Wheat, Pumpkin, Pumpkin, Pumpkin}) {
    pile.AddProductAsync(id, {5, 0, 0}, {}, [&] { ++back; }).Forget();
    Advance(0.4);
  }
  pile.ReturnProductsToSources({}).Forget();
  EXPECT_TRUE(pile.RemoveProduct(Wheat));
  Advance(1);
  EXPECT_EQ(back, 3);
  EXPECT_EQ(pile.ProductsCount(), 0);
  EXPECT_TRUE(pile.AddProduct(Pumpkin)) << "the pile can be used again";
  EXPECT_NEAR(pile.CurrentProducts()[0]->OriginSpawnLocalPosition.y, 0, 0.001f);
}

TEST_F(ProductsHolderTest, ClearWaitsForTheRunningAddAndRemovesEverything) {
  Add(Wheat, 2);
  Advance(0.4);
  holder.ClearProducts();
  EXPECT_EQ(holder.ProductsCount(), 2);
  Advance(0.4);
  EXPECT_EQ(holder.ProductsCount(), 0);
  EXPECT_EQ(ObjectsInPile(), 1);
  EXPECT_EQ(returned, 0);
  EXPECT_TRUE(holder.AddProduct(Pumpkin));
}

TEST_F(ProductsHolderTest, ReturnableFlagFollowsTheLastAddAndResetsWhenEmpty) {
  auto& pile = AddMixedPile();
  pile.AddProduct(Gift);
  EXPECT_FALSE(pile.IsReturnableProducts());
  pile.AddProduct(Wheat);
  EXPECT_TRUE(pile.IsReturnableProducts());
  pile.RemoveProduct(Wheat);
  EXPECT_TRUE(pile.IsReturnableProducts());
  pile.RemoveProduct(Gift);
  EXPECT_FALSE(pile.IsReturnableProducts());
}

TEST_F(ProductsHolderTest, StackLeansAndBouncesWhileItsOwnerWalks) {
  for (int i = 0; i < 4; ++i) holder.AddProduct(Wheat);
  const auto bottom = holder.CurrentProducts()[0], top = holder.CurrentProducts()[3];
  const auto offset = [](auto& product) {
    return product->ProductObj->LocalPosition() - product->OriginSpawnLocalPosition;
  };
  Advance(0.5);
  EXPECT_EQ(offset(top), glm::vec3(0));
  Push({0, 1});
  float highest = 0;
  for (int i = 0; i < 50; ++i) {
    Advance(Frame);
    highest = std::max(highest, offset(top).y);
  }
  EXPECT_GT(highest, 0.05f);
  EXPECT_LT(offset(top).z, -0.1f);
  EXPECT_NEAR(offset(bottom).z, 0, 0.01f);
  Push({0, 0});
  Advance(1);
  EXPECT_NEAR(offset(top).y, 0, 0.01f) << "a hop comes to its end";
}

TEST_F(ProductsHolderTest, ShopWithATrayUsesItAndOtherShopsUseTheDefaultHolder) {
  auto& object = AddFromText(R"({
    "components": { "ProductsHolderController": { "_defaultProductsHolder": "Pile",
      "_productsHoldersByShops": [{ "_shopType": "Burger", "_productsHolder": "Tray" }] } },
    "children": {
      "Pile": { "components": { "ProductsStack": { "_productsRoot": "." } } },
      "Tray": { "components": { "ProductsTray": { "_productsRoot": ".", "_trayView": "View",
                                                  "_localProductPoints": [[1, 0, 0], [2, 0, 0]] } },
                "children": { "View": {} } } } })");
  auto& controller = *object.Get<ProductsHolderController>();
  int count = -1;
  controller.Initialize(Products(), [&](int now) { count = now; });
  EXPECT_FALSE(object.Find("Tray")->IsActive());

  controller.SwitchProductsHolderForShop(ShopTypes::Burger);
  BaseProductsHolder& tray = controller.CurrentProductsHolder();
  EXPECT_FALSE(object.Find("Pile")->IsActive());
  EXPECT_FALSE(object.Find("Tray/View")->IsActive());
  EXPECT_TRUE(tray.AddProduct(Wheat));
  EXPECT_TRUE(tray.AddProduct(Wheat));
  EXPECT_FALSE(tray.AddProduct(Wheat)) << "one product per point";
  EXPECT_EQ(count, 2);
  EXPECT_TRUE(object.Find("Tray/View")->IsActive());
  EXPECT_EQ(tray.Owner().Children().back()->Position(), glm::vec3(2, 0, 0));

  controller.SwitchProductsHolderForShop(ShopTypes::Cloth);
  EXPECT_EQ(&controller.CurrentProductsHolder().Owner(), object.Find("Pile"));
  EXPECT_FALSE(tray.Owner().IsActive());
  EXPECT_EQ(count, 0);
  controller.Dispose();
}

TEST_F(ProductsHolderTest, WalkingThroughAShopExitDiscardsCarriedProducts) {
  AddFromText(R"({ "position": [4, 0, 0], "components": { "Collider": { "_isTrigger": true, "_size": [2, 2, 2] },
    "TriggerTransmitter": {}, "ShopExitTrigger": { "_playerTrigger": "." } } })");
  holder.AddProduct(Wheat);
  Push({1, 0});
  Advance(0.3);
  EXPECT_EQ(holder.ProductsCount(), 1);
  Advance(2);
  EXPECT_EQ(holder.ProductsCount(), 0);
}

}  // namespace
}  // namespace Tidewell
