#include "game/foundation/session/GameModules.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/stock/Stock.h"
#include "tests/play/mall/PlayedStore.h"
#include "tests/play/mall/WarehouseSave.h"

// Paying the rest of a purchase area with crystals or advertisements.
namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;

class ExtrasFillTest : public PlayedStoreTest {
 protected:
  // The first shop of the second mall, whose first shelf costs 40.
  void Begin(int money, int crystals, int mallNumber = 2) {
    MallSave(mallNumber)
        .Shop(MallSave::ShopsOf(mallNumber)[0], /*isComplete=*/false)
        .With("InappShopProfile", R"({"ShowedBundleOfferPopupOneTimeByProductName": ["bundle_opening"],
              "InappMonthlyCardProfileData": {"LastCardStartTime": "2026-06-14T12:00:00Z"}})")
        .Money(money)
        .Crystals(crystals)
        .Write(Folder());
    Start();
    StandOnArea();
  }
  void StandOnArea() {
    IOpenPurchaseArea* open = nullptr;
    ASSERT_TRUE(Get<PurchaseAreasRegister>().TryGetLastOpenPurchaseArea(open));
    area = dynamic_cast<OldBasePurchaseArea*>(open);
    Game().Player()->Owner().SetPosition(area->Owner().Position());
    Idle(2.5);
  }

  OldBasePurchaseArea* area = nullptr;
};

TEST_F(ExtrasFillTest, CrystalsPayTheRestOnceAtThePriceOfWhatIsLeft) {
  Begin(/*money=*/25, /*crystals=*/50);
  EXPECT_EQ(Text("FillBubble/Pay/Text"), "10");
  const std::string shelf = area->ProgressId();
  DoubleTap("FillBubble/Pay");
  Idle(1);
  EXPECT_EQ(Balance(Crystals), 40);
  EXPECT_FALSE(IsVisible("FillBubble"));
  Start();
  StandOnArea();
  EXPECT_NE(area->ProgressId(), shelf);
}

TEST_F(ExtrasFillTest, AdvertisementsAreCountedOverARestart) {
  Begin(0, 0);
  WatchAd("FillBubble/Watch");
  EXPECT_EQ(Text("FillBubble/Watch/Text"), "1/2");
  Start();
  StandOnArea();
  WatchAd("FillBubble/Watch");
  EXPECT_EQ(area->CurrentPrice(), 0);
  EXPECT_EQ(Get<CurrencyStorage>().GetRewardProgressValue(area->ProgressId()), 0);
}

TEST_F(ExtrasFillTest, ASavedCountAboveTheCostNeedsOneMoreAdvertisement) {
  Begin(0, 0);
  Get<CurrencyStorage>().AddRewardsProgress(area->ProgressId(), 5);
  WatchAd("FillBubble/Watch");
  EXPECT_EQ(area->CurrentPrice(), 0);
}

TEST_F(ExtrasFillTest, TooFewCrystalsLeadToTheStoreAndLeavingHidesTheBubble) {
  Begin(0, 19);
  Tap("FillBubble/Pay");
  CloseStore();
  Idle(0.5);
  EXPECT_EQ(area->CurrentPrice(), 40);
  EXPECT_TRUE(IsVisible("FillBubble"));
  Game().Player()->Owner().SetPosition({11, 0, -9});
  Idle(0.5);
  EXPECT_FALSE(IsVisible("FillBubble"));

  StandOnArea();
  ASSERT_TRUE(IsVisible("FillBubble"));
  Get<GameplayToken>().Finish(GameplayResult::GoToMap);
  Idle(3);
  EXPECT_EQ(OpenPopups(), 0);
}

TEST_F(ExtrasFillTest, AnotherStopOnThePriceOffersItAgain) {
  Begin(0, 50);
  ASSERT_TRUE(IsVisible("FillBubble"));
  SceneObject& player = Game().Player()->Owner();
  const float goal = player.Position().x + 0.5f;
  const auto input = New<ScriptedInput>();
  for (int i = 0; i < 60 && player.Position().x < goal; ++i) {
    input->PushStick({1, 0});
    Idle(0.02);
  }
  input->ReleaseStick();
  Idle(4);
  EXPECT_TRUE(IsVisible("FillBubble"));
}

TEST_F(ExtrasFillTest, AtAPriceNearTheUpperEdgeItStaysBelowTheBars) {
  WithKnownOffers(WarehouseSave().Tables(2).Packers(2)).Write(Folder());
  Start();
  SceneObject& warehouse = Game().CurrentScene().FindFirst<Stock>()->Owner();
  Game().Player()->Owner().SetPosition(warehouse.Find("Pump2/Area")->Position());
  Idle(2.5);
  ASSERT_TRUE(IsVisible("FillBubble"));
  EXPECT_LT(FindElement("FillBubble/Caption").Center.y, FindElement("Screen/Experience").Center.y);
}

TEST_F(ExtrasFillTest, NothingIsOfferedBeforeTheConditionIsMet) {
  Begin(5, 50, /*mallNumber=*/1);
  EXPECT_EQ(Balance(Money), 0);
  EXPECT_FALSE(IsVisible("FillBubble"));
}

}  // namespace
}  // namespace Tidewell
