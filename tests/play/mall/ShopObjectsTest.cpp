#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/staff/StaffUpgradeIndicatorView.h"
#include "tests/play/mall/PlayedMall.h"

namespace Tidewell {
namespace {

using MallShopObjects = MallTest;

Shop& OnlyShop(PlayedMall& mall) { return *mall.CurrentScene().FindFirst<Shop>(false); }

void Earn(PlayedMall& mall, ConsumableCurrencyTypes currency, int amount) {
  mall.Get<CurrencyStorage>().AddCurrency(currency, amount, {"test", "purse"});
}

TEST_F(MallShopObjects, TheStaffBubbleShowsTheMostImportantUpgradeAndAHiredManagerAppearsOnce) {
  MallSave().Shops(1).Write(Folder());
  PlayedMall mall(Options());
  Shop& grocer = OnlyShop(mall);
  auto& indicator = *grocer.Owner().GetInChildren<StaffUpgradeIndicatorView>();
  const auto shownIcon = [&] {
    mall.Idle(0.1);
    SceneObject& bubble = *indicator.Owner().Find("Notice");
    return bubble.IsActive() ? bubble.Find("Icon")->Get<Image>()->Icon() : "";
  };
  EXPECT_EQ(shownIcon(), "");

  Earn(mall, ConsumableCurrencyTypes::Money, 1000);
  const std::string workerIcon = shownIcon();
  EXPECT_NE(workerIcon, "");
  indicator.ForceHideNotification(true);
  Earn(mall, ConsumableCurrencyTypes::Crystals, 1000);
  mall.Get<ManagerCardsStorage>().AddManagerCards(grocer.ShopManager().CardType(), 100, {"test", "purse"});
  EXPECT_EQ(shownIcon(), "");
  indicator.ForceHideNotification(false);
  EXPECT_THAT(shownIcon(), testing::Not(testing::AnyOf("", workerIcon)));
  EXPECT_FALSE(grocer.Owner().GetInChildren<ShopManagerCharacter>());

  while (grocer.ShopManager().TryBuyLevelUp()) mall.Idle(0.1);

  const auto figures = grocer.Owner().GetAllInChildren<ShopManagerCharacter>();
  ASSERT_EQ(figures.size(), 1u);
  EXPECT_EQ(figures[0]->Owner().Get<ModelView>()->ModelName(), grocer.ShopManager().ManagerCardData().ManagerFigure);
  EXPECT_EQ(shownIcon(), workerIcon);
}

TEST_F(MallShopObjects, TheGrocersWorkersKeepItSellingAndThePlayerRepairsABrokenShelfByWalkingToIt) {
  MallSave().Shops(1).Workers(2).Write(Folder());
  PlayedMall mall(Options());
  Shop& grocer = OnlyShop(mall);
  const Property<int>& pile = grocer.CashBoxes().front()->CurrencyStack().RxCurrentFinalIncome();
  ASSERT_TRUE(mall.IdleUntil([&] { return pile >= 100; }, 120));
  BaseShopObject& shelf = *grocer.GetPurchasedShopObjects(ShopElementType::Container).front();
  const auto isIdle = [&] { return shelf.CurrentState().Get() == ShopObjectState::Idle; };
  ASSERT_TRUE(mall.IdleUntil(isIdle, 20));

  shelf.MarksAsBroken(2);
  EXPECT_FALSE(mall.IdleUntil(isIdle, 10));
  mall.WalkTo(shelf.Owner().Find("Zone/Mat")->Position());

  EXPECT_TRUE(mall.IdleUntil(isIdle, 3));
}

}  // namespace
}  // namespace Tidewell
