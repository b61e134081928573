/*
 * Exercises product piles together with the characters that take from them and put back. A pile
 * keeps its count in the saved fill states and registers with a provider that finds storages by
 * product. Goods leave or join the count as soon as a transfer starts, while the animation follows
 * later, so the tests check counts both before and after letting time pass.
 */
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class ProductsStorageTest : public TestYard {
 protected:
  ProductsStorageTest() {
    container->Bind<PlayerProgressProfile>();
    container->Bind<StorageProviderHelper>();
  }
  ProductsStorage& AddPile(const std::string& id, const std::string& product, int count) {
    auto& progress = container->Get<PlayerProgressProfile>();
    // Has to be set before Initialize, so that the pile opens with this count as if it came from a
    // save.
    progress.InteractiveObjectsFillStates[id] = count;
    auto& pile = *TemplateRef<ProductsStorage>("templates/farm/Pile").Instantiate(*container);
    pile.Initialize(id, product, piles, progress, Products());
    return pile;
  }
  StorageProviderHelper piles;
};

TEST_F(ProductsStorageTest, CancelledTransferReturnsTheProductToTheStorage) {
  auto& pile = AddPile("pile", "Test/Wheat", 5);
  auto& worker = AddWorker();
  auto& hands = worker.ProductsHolder();
  CancellationSource stay;
  pile.InteractWithWorker(&worker, stay).Forget();
  pile.InteractWithWorker(&worker, stay).Forget();  // the holder is still busy with the first product
  EXPECT_EQ(pile.FillState(), 3) << "gone as soon as somebody reaches for it";
  Advance(0.1);
  // Interrupts the second transfer. The first product stays in the hands and the other goes back
  // to the pile: 3 + 1 = 4.
  stay.Cancel();
  Advance(1);
  EXPECT_EQ(hands.ProductsCount(), 1);
  EXPECT_EQ(pile.FillState(), 4);
  hands.ReturnProductsToSources({}).Forget();
  Advance(1);
  EXPECT_EQ(pile.FillState(), 5);
}

TEST_F(ProductsStorageTest, WhatThePlayerPutsBackStaysThereUntilHeStopsThereAnew) {
  auto& pile = AddPile("pile", "Test/Wheat", 5);
  auto& player = AddPlayer();
  player.Owner().SetPosition({0, 0, -1.5f});
  Advance(4);
  ASSERT_EQ(pile.FillState(), 0);

  player.PutBackProducts({});
  Advance(4);
  EXPECT_EQ(pile.FillState(), 5);
  EXPECT_EQ(player.ProductsHolder().ProductsCount(), 0);

  // Small steps back and forth near the pile must not start a new pickup. Only standing still,
  // below, does.
  for (const float way : {-1.f, 1.f}) {
    Push({0, way});
    Advance(0.7);
    EXPECT_EQ(pile.FillState(), 5);
  }
  Push({0, 0});
  Advance(4);
  EXPECT_EQ(pile.FillState(), 0);
}

TEST_F(ProductsStorageTest, APileThatRefusedOtherGoodsGivesItsOwnOnceThePlayerHasPutThemBack) {
  auto& pile = AddPile("pile", "Test/Wheat", 5);
  // Gives the pumpkin a pile to return to, well away from the one being tested.
  AddPile("other", "Test/Pumpkin", 0).Owner().SetPosition({9, 0, 0});
  auto& player = AddPlayer();
  player.ProductsHolder().AddProduct("Test/Pumpkin");
  player.Owner().SetPosition({0, 0, -1});
  Advance(2);
  ASSERT_EQ(pile.FillState(), 5);
  player.PutBackProducts({});
  Advance(4);
  EXPECT_EQ(pile.FillState(), 0);

  // This time the player returns the wheat itself, so the pile keeps it although he is still
  // standing there.
  player.PutBackProducts({});
  Advance(4);
  EXPECT_EQ(pile.FillState(), 5) << "but not once he doesn't want them";
}

TEST_F(ProductsStorageTest, PlayerWalksAcrossAnEmptyPalletAndIsNotPushedOffWhenItFills) {
  auto& pile = AddPile("pile", "Test/Wheat", 0);
  auto& player = AddPlayer();
  const auto walkAcross = [&] {
    player.Owner().SetPosition({0, 0, -2});
    Push({0, 1});
    Advance(2);
    return player.CurrentPosition().z;
  };
  EXPECT_GT(walkAcross(), 1);

  // Puts the player on the pallet before it fills, so the goods appear around him.
  player.Owner().SetPosition({0, 0, 0.2f});
  pile.AddProduct("Test/Wheat", 5);
  Push({0, 0.01f});
  Advance(0.1);
  EXPECT_NEAR(player.CurrentPosition().z, 0.2, 0.1);

  // Leads him off the pallet first. From then on the filled pallet blocks the way, and the next
  // walk ends before z = 0.
  Push({0, 1});
  Advance(1);
  EXPECT_LT(walkAcross(), 0) << "the goods are in the way";
}

TEST_F(ProductsStorageTest, PalletUnderThePlayerWaitsInOneTaskHoweverManyProductsCome) {
  auto& pile = AddPile("pile", "Test/Wheat", 0);
  AddPlayer().Owner().SetPosition({0, 0, 0.2f});
  Advance(Frame);
  pile.AddProduct("Test/Wheat", 1);
  // Counted after the first product, which may start a wait of its own. The 20 that follow must
  // not add another.
  const int waits = TaskScope::CountAllWaits();

  for (int i = 0; i < 20; ++i) pile.AddProduct("Test/Wheat", 1);

  EXPECT_EQ(TaskScope::CountAllWaits(), waits);
}

TEST_F(ProductsStorageTest, AddedProductsCountBeforeTheAnimationEnds) {
  auto& pile = AddPile("pile", "Test/Wheat", 0);
  const auto thrown = [&] { return pile.Owner().Children().size(); };
  const std::size_t before = thrown();
  pile.AddProductAsync("Test/Wheat", 3, {4, 0, 0}, {}).Forget();
  EXPECT_EQ(pile.FillState(), 3);
  EXPECT_EQ(thrown(), before + 1) << "one flies for all of them";
  Advance(1);
  EXPECT_EQ(thrown(), before);
  // Goods of the wrong kind are refused with a logged problem, and the count stays at 3.
  pile.AddProduct("Test/Pumpkin", 1);
  EXPECT_EQ(pile.FillState(), 3);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Cannot add product Test/Pumpkin, expected Test/Wheat")));
}

TEST_F(ProductsStorageTest, ProviderListsStoragesInRegistrationOrder) {
  auto &first = AddPile("1", "Test/Wheat", 0), &second = AddPile("2", "Test/Pumpkin", 0),
       &third = AddPile("3", "Test/Wheat", 0);
  // A repeated registration must neither list the pile twice nor move it in the order.
  piles.RegisterStorage(first);
  EXPECT_THAT(piles.GetStorages("Test/Wheat"), ElementsAre(&first, &third));
  EXPECT_THAT(piles.GetPossibleProductsIds(), ElementsAre("Test/Wheat", "Test/Pumpkin"));
  first.Dispose();
  // Disposing a pile removes it from the provider, so the next one with the same product takes its
  // place.
  EXPECT_EQ(piles.GetStorage("Test/Wheat"), &third);
  second.Dispose();
  EXPECT_EQ(piles.GetStorage("Test/Pumpkin"), nullptr);
}

}  // namespace
}  // namespace Tidewell
