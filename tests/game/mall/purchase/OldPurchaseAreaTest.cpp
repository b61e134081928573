#include "engine/ui/widgets/Label.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "tests/game/mall/objects/TestShop.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Paying takes 1.3 seconds.
class OldPurchaseAreaTest : public TestShop {
 protected:
  OldPurchaseAreaTest() {
    vfx.Initialize();
    _subscriptions += container->Get<GlobalPurchaseAreaBoughtObservable>().ObsPurchaseAreaBought().Subscribe(
        [this] { ++boughtSignals; });
    _subscriptions += Currencies().RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
      if (change.NewValue() < change.OldValue()) payments.push_back(change.OldValue() - change.NewValue());
    });
  }
  OldPurchaseArea& AddArea(int price) {
    auto& area = *Build(R"({ "base": "templates/mall/objects/PurchaseArea",
      "components": { "OldPurchaseArea": { "_activeState": "Shelf" } }, "children": { "Shelf": { "active": false,
        "components": { "PlaceCaption": { "_name": "Shelf", "_icon": "Apple" } } } } })")
                      .Get<OldPurchaseArea>();
    area.Initialize(false, "shelf");
    area.SetInitialPrice(price);
    return area;
  }
  void Come() {
    MovePlayer({0, 0, 0});
    Advance(Frame);
  }
  int& SavedPrice() { return ProgressProfile().ZonesPurchaseProgress["ZonePurchase_shelf"]; }
  int SavedBalance() { return Currencies().GetSpendableValue(ConsumableCurrencyTypes::Money); }
  static std::string Text(const Component& area, const char* path) {
    return area.Owner().Find(path)->Get<Label>()->Text();
  }
  bool IsRegistered(const char* id) {
    return container->Get<PurchaseAreasRegister>().ActivatePurchasingPurchaseAreas().Contains(id);
  }
  // The names of the effects that are showing.
  std::vector<std::string> Effects() {
    std::vector<std::string> names;
    for (auto& root : scene->Roots())
      for (auto& effect : root->Children())
        if (root->Name() == "[purchase_areas_vfx_root]" && effect->IsActive()) names.push_back(effect->Name());
    return names;
  }

  PurchaseAreasVfxController& vfx = container->Get<PurchaseAreasVfxController>();
  int boughtSignals = 0;
  std::vector<int> payments;

 private:
  Subscriptions _subscriptions;
};

TEST_F(OldPurchaseAreaTest, StandingInItForThePaymentTimeBuysTheObjectWithOnePayment) {
  Earn(1000);
  auto& area = AddArea(100);
  EXPECT_TRUE(IsRegistered("ZonePurchase_shelf"));
  EXPECT_EQ(Text(area, "ForSale/Sign/Name"), "Shelf");

  Come();
  Advance(1.1);
  EXPECT_FALSE(area.IsPurchased());
  EXPECT_THAT(Effects(), ElementsAre("MoneyPayment"));
  EXPECT_EQ(SavedBalance() - SavedPrice(), 900) << "a save made now is consistent";
  Advance(0.4);

  EXPECT_TRUE(area.IsPurchased());
  EXPECT_TRUE(area.Owner().Find("Shelf")->IsActive());
  EXPECT_THAT(payments, ElementsAre(100));
  EXPECT_EQ(SavedPrice(), 0);
  EXPECT_EQ(boughtSignals, 1);
  EXPECT_FALSE(IsRegistered("ZonePurchase_shelf"));
  EXPECT_THAT(Effects(), ElementsAre("Purchased", "BuildSmall"));
  EXPECT_THAT(ProblemsExceptSounds(), IsEmpty());
}

TEST_F(OldPurchaseAreaTest, WhenTheMoneyRunsOutTheRestIsSavedAndALaterVisitPaysOnlyThat) {
  Earn(30);
  auto& area = AddArea(100);
  Advance(1.5);  // until it has grown in
  Come();
  Advance(2);
  EXPECT_EQ(Text(area, "ForSale/Board/Price/Amount"), "70");
  EXPECT_GT(area.AreaIndicator().LocalScale().x, 0.5) << "the board stays visible under the player";
  EXPECT_THAT(Effects(), IsEmpty());
  MovePlayer(Aside);
  area.Owner().DestroyNow();

  Earn(500);
  auto& reloaded = AddArea(100);
  Come();
  Advance(1.7);

  EXPECT_TRUE(reloaded.IsPurchased());
  EXPECT_THAT(payments, ElementsAre(30, 70));
  EXPECT_EQ(ProgressProfile().MaxPurchaseZoneCostBought, 100);
}

TEST_F(OldPurchaseAreaTest, IncomeThatArrivesDuringAVisitIsLeftForTheNextOne) {
  Earn(30);
  auto& area = AddArea(100);
  Come();
  Advance(0.1);
  Earn(100);
  Advance(3);
  EXPECT_EQ(SavedPrice(), 70);

  MovePlayer(Aside);
  Advance(0.1);
  Come();
  Advance(1.7);

  EXPECT_TRUE(area.IsPurchased());
  EXPECT_THAT(payments, ElementsAre(30, 70));
}

TEST_F(OldPurchaseAreaTest, DestroyingItDuringAPaymentChargesExactlyWhatThePriceHasFallen) {
  Earn(100);
  auto& area = AddArea(100);
  Come();
  Advance(0.5);

  area.Owner().DestroyNow();
  Advance(2);

  EXPECT_THAT(payments, ElementsAre(100 - SavedPrice()));
  EXPECT_GT(SavedPrice(), 0);
  EXPECT_THAT(ProblemsExceptSounds(), IsEmpty());
}

TEST_F(OldPurchaseAreaTest, APriceSavedAsPaidIsDeliveredWithoutMoneyAndWithoutTheBoughtSignal) {
  SavedPrice() = 0;
  auto& area = AddArea(100);

  Come();

  EXPECT_TRUE(area.IsPurchased());
  EXPECT_EQ(boughtSignals, 0);
}

TEST_F(OldPurchaseAreaTest, APlotIsHiddenUntilActivatedAndReportsWhereToBuild) {
  auto& plot = *Build(R"({ "base": "templates/mall/objects/PriceSpot", "components": { "OldShopPurchaseZone": {
    "_areaIndicator": "ForSale/Board", "_playerTrigger": "ForSale/Zone", "_zoneId": "Third", "_shopPosition": "Shop" } },
    "children": { "Shop": { "position": [0, 0, 4] } } })")
                    .Get<OldShopPurchaseZone>();
  std::vector<ShopBoughtInfo> reports;
  const Subscription bought =
      plot.RxShopBought().Subscribe([&](const ShopBoughtInfo& info) { reports.push_back(info); });
  Earn(10);
  plot.Initialize();
  plot.SetInitialPrice(10);
  Come();
  Advance(3);
  EXPECT_THAT(payments, IsEmpty());

  plot.SetActiveState(true);
  EXPECT_TRUE(IsRegistered("ShopPurchase_Third"));
  const SceneObject& price = *plot.AreaIndicator().Find("Price");
  EXPECT_TRUE(price.IsActive());
  Advance(3);

  ASSERT_EQ(reports.size(), 1u);
  EXPECT_EQ(reports[0].ZoneId, BuyShopZoneId::Third);
  EXPECT_EQ(reports[0].ShopPosition.z, 4);
  EXPECT_EQ(ProgressProfile().ShopPurchaseProgress["ShopPurchase_Third"], 0);
  EXPECT_TRUE(IsRegistered("ShopPurchase_Third")) << "until the shop is built";
  EXPECT_FALSE(price.IsActive()) << "a price of 0";
  plot.SetActiveState(false);
  EXPECT_FALSE(IsRegistered("ShopPurchase_Third"));
}

TEST_F(OldPurchaseAreaTest, AnUnconfiguredObjectEffectIsAnErrorAndNoneIsNot) {
  vfx.ShowCreateObjectVfx({0, 0, 0}, Turned(0), CreateObjectVfxType::None);
  vfx.ShowCreateObjectVfx({0, 0, 0}, Turned(0), CreateObjectVfxType::_9X5);

  EXPECT_THAT(problems, ElementsAre(HasSubstr("Cannot find create object vfx instance with _9X5 size type!")));
}

}  // namespace
}  // namespace Tidewell
