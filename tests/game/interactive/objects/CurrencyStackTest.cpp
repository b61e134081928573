#include "engine/ui/widgets/Label.h"
#include "game/ads/GameAdsBridge.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/foundation/util/MaterialBlinkVfxData.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

// A CurrencyStack four units from the player.
class CurrencyStackTest : public TestYard {
 protected:
  CurrencyStackTest() {
    container->Bind<CurrencyProfile>();
    container->Bind<PlayerProgressProfile>();
    container->Bind<CurrencyStorage>();
    container->BindInstance(New<GameAdsBridge>());  // not initialized, so it shows no advertisements
    container->BindInstance(Assets::Load<MoneyStackConfig>("data/MoneyStackConfig.json"));
  }
  CurrencyStack& AddPile(int initially = 0) {
    auto* pile =
        TemplateRef<CurrencyStack>("templates/market/MoneyPile").Instantiate(*container, nullptr, {{{0, 0, 4}}});
    pile->Initialize("Farm1/Desk1", "collect revenue", initially);
    return *pile;
  }
  int Balance() { return container->Get<CurrencyStorage>().GetCurrencyValue(ConsumableCurrencyTypes::Money); }
  int Saved() { return container->Get<PlayerProgressProfile>().MoneyStackProgress["Farm1/Desk1"]; }
  std::string Shown(PlayerCharacter& player) {
    auto* label = player.Owner().Find("Income")->GetInChildren<Label>();
    return label->Owner().IsActive() ? label->Text() : "";
  }
  void Walk(glm::vec2 direction, double seconds) {
    Push(direction);
    Advance(seconds);
    Push({0, 0});
  }
};

TEST_F(CurrencyStackTest, PaysTheMultipliedIncomeWhileThePlayerIsInside) {
  auto& player = AddPlayer();
  auto& pile = AddPile(50);
  Decimal bonus;
  Decimal::Parse("1.15", bonus);
  pile.SetExternalIncomeModificator(bonus);
  EXPECT_EQ(pile.RxCurrentFinalIncome(), 58);  // 57.5

  while (Balance() == 0) Walk({0, 1}, 0.02);
  EXPECT_EQ(Balance(), 58);
  EXPECT_EQ(Saved(), 0);
  pile.AddRawIncome(100);  // added during the collection
  EXPECT_EQ(Saved(), 100);
  Advance(0.8);
  EXPECT_EQ(Balance(), 58 + 115);
  EXPECT_EQ(Shown(player), "+173");
  Advance(1.5);
  EXPECT_EQ(Shown(player), "");
  pile.AddRawIncome(20);
  Advance(0.1);
  EXPECT_EQ(Balance(), 58 + 115 + 23);

  Walk({0, 1}, 1);
  Advance(2);
  pile.AddRawIncome(20);
  Advance(1);
  EXPECT_EQ(Balance(), 58 + 115 + 23);  // the player has left
}

TEST_F(CurrencyStackTest, SavedIncomeOverridesTheInitialValue) {
  {
    auto& pile = AddPile(7);
    pile.AddRawIncome(30);
    pile.Dispose();
  }
  EXPECT_EQ(AddPile(7).RxCurrentFinalIncome(), 37);
}

TEST_F(CurrencyStackTest, ModuleThatEndsDuringACollectionShowsNoTotal) {
  auto& player = AddPlayer();
  AddPile(50);
  while (Balance() == 0) Walk({0, 1}, 0.02);

  container->GetTaskScope().CancelWaits();  // before it disposes the pile

  EXPECT_EQ(Balance(), 50);
  EXPECT_NE(Shown(player), "+50");
}

TEST_F(CurrencyStackTest, IncomeThatRoundsToZeroIsNotCollected) {
  AddPlayer();
  auto& pile = AddPile(1);
  Decimal poor;
  Decimal::Parse("0.4", poor);
  pile.SetExternalIncomeModificator(poor);
  Walk({0, 1}, 1);
  EXPECT_EQ(Balance(), 0);
  EXPECT_EQ(Saved(), 1);
}

TEST_F(CurrencyStackTest, BlockedStackAcceptsAndPaysNothing) {
  AddPlayer();
  auto& pile = AddPile(50);
  pile.ChangeStateByThief(true, {});
  pile.AddRawIncome(10);
  Walk({0, 1}, 1);
  EXPECT_EQ(Balance(), 0);
  EXPECT_EQ(Saved(), 50);
  pile.ChangeStateByThief(false, {});
  Advance(1);
  EXPECT_EQ(Balance(), 0) << "he has to come anew";
  Walk({0, -1}, 1);
  Walk({0, 1}, 1);
  EXPECT_EQ(Balance(), 50);
}

TEST_F(CurrencyStackTest, BanknotesAreSpreadEvenlyUpToTheVisualLimit) {
  auto& pile = AddPile();
  const auto heights = [&] {
    std::vector<int> notes;
    for (auto& pack : pile.Owner().Find("Notes")->Children())
      notes.push_back(static_cast<int>(std::lround(pack->LocalScale().y / 0.7f)));
    return notes;
  };
  pile.AddRawIncome(71);  // eight notes of ten
  EXPECT_THAT(heights(), testing::ElementsAre(2, 2, 1, 1, 1, 1));
  pile.AddRawIncome(1'000'000);
  EXPECT_THAT(heights(), testing::ElementsAre(9, 9, 8, 8, 8, 8));
}

}  // namespace
}  // namespace Tidewell
