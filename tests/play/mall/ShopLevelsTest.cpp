#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/managers/CardManagersDistributor.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/managers/ManagersListeners.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/upgrades/ShopLevelUpgrader.h"
#include "game/mall/upgrades/ShopLevelViews.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"
#include "tests/engine/platform/LogLines.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using testing::ElementsAre;
using testing::HasSubstr;

// Shop levels and managers, on the shipped data: ranges of 3, 4 and 5 levels that need manager level 0, 1 and 2.
class ShopLevels : public MallTest {
 protected:
  void Start(const MallSave& save) {
    mall.reset();
    save.Write(Folder());
    mall.emplace(Options());
  }
  Ref<ShopManager> Manager(ShopTypes type = ShopTypes::FoodMarket) {
    return mall->Get<ShopManager::Factory>().CreateOrGetExisting(type);
  }
  Ref<ShopLevelUpgrader> Upgrader(BuyShopZoneId zone = BuyShopZoneId::First) {
    return mall->Get<ShopLevelUpgrader::Factory>().Create(ShopTypes::FoodMarket, Manager()->ManagerCardData(), zone);
  }
  ManagerCardsStorage& Cards() { return mall->Get<ManagerCardsStorage>(); }
  void GiveCards(int count, BaseCardType type = BaseCardType::FoodMarket) {
    Cards().AddManagerCards(type, count, {"test", "gift"});
  }
  void Earn(int amount, ConsumableCurrencyTypes type) {
    mall->Get<CurrencyStorage>().AddCurrency(type, amount, {"test", "gift"});
  }
  int Balance(ConsumableCurrencyTypes type) { return mall->Get<CurrencyStorage>().GetCurrencyValue(type); }
  Subscription RecordEvents(std::vector<std::string>& events) {
    return mall->Get<AnalyticsService>().Events().Subscribe(
        [&events](const AnalyticsEvent* event) { events.push_back(event->ToString()); });
  }

  std::optional<PlayedMall> mall;
};

TEST_F(ShopLevels, KeyLevelOpensTheNextRangeWhichWaitsForTheManager) {
  Start(MallSave().Shops(1).Money(1000).Crystals(5));
  const auto upgrader = Upgrader();
  std::vector<bool> keyLevels;
  const auto heard = upgrader->ShopUpgraded().Subscribe([&](bool isKeyLevel) { keyLevels.push_back(isKeyLevel); });

  for (int i = 0; i < 3; ++i) upgrader->UpgradeToNextLevel();

  EXPECT_THAT(keyLevels, ElementsAre(false, false, true));
  EXPECT_EQ(Balance(Money), 1000 - 30 - 38 - 45);
  const ShopLevelsRangeStateInfo& state = upgrader->State();
  EXPECT_EQ(std::tuple(state.CurrentRangeMinLevel, state.CurrentRangeLevelNumber, state.CurrentRangeMaxLevel),
            std::tuple(4, 4, 8));
  EXPECT_EQ(state.CurrentIncomeBuffPercent, 30);
  EXPECT_EQ(state.UpgradeCost, 52) << "52.5 rounds to even";
  EXPECT_FALSE(upgrader->CanUpgrade());
  {
    const LogLines log;
    upgrader->UpgradeToNextLevel();
    EXPECT_THAT(log.Get(), ElementsAre(HasSubstr("Cannot upgrade FoodMarket to next level!")));
  }

  GiveCards(2);
  ASSERT_TRUE(Manager()->TryBuyLevelUp());
  EXPECT_TRUE(upgrader->CanUpgrade());
}

TEST_F(ShopLevels, AvailabilityFollowsTheMoneyAndThePriceFollowsThePlot) {
  Start(MallSave().Shops(1).Money(91));
  const auto upgrader = Upgrader(BuyShopZoneId::Third);
  EXPECT_EQ(upgrader->State().UpgradeCost, 92);
  EXPECT_FALSE(upgrader->CanUpgrade());

  Earn(1, Money);

  EXPECT_TRUE(upgrader->CanUpgrade());
}

TEST_F(ShopLevels, LastLevelEndsTheUpgradesEvenIfTheSavedIndexIsPastTheRange) {
  Start(MallSave().Shops(1).Money(1000).With("OldPlayerProgressProfile", R"({"ShopsLevelsProgressNew": {"FoodMarket":
      {"CurrentRangeIndex": {"Value": 2}, "CurrentLevelIndex": {"Value": 40}}}})"));
  const auto upgrader = Upgrader();
  ASSERT_TRUE(upgrader->State().IsKeyLevelNext);

  upgrader->UpgradeToNextLevel();
  Earn(1000, Money);

  EXPECT_TRUE(upgrader->State().IsMaxLevelReached);
  EXPECT_EQ(upgrader->State().CurrentRangeLevelNumber, 13);
  EXPECT_EQ(upgrader->State().UpgradeCost, 0);
  EXPECT_FALSE(upgrader->CanUpgrade());
}

TEST_F(ShopLevels, MarkerShowsWhileALevelIsAffordableUnlessItIsForcedToHide) {
  Start(MallSave().Shops(1).Money(29));
  auto& marker = *mall->CurrentScene().FindFirst<ShopLevelUpgradeIndicatorView>(false);
  const SceneObject& notice = *marker.Owner().Find("Notice");
  EXPECT_FALSE(notice.IsActive());

  marker.SetForceHide(true);
  Earn(1, Money);
  EXPECT_FALSE(notice.IsActive());
  marker.SetForceHide(false);
  EXPECT_TRUE(notice.IsActive());
}

TEST_F(ShopLevels, LevelUpEffectsAreLimitedByThePoolAndBecomeFreeAgain) {
  Start(MallSave());
  const auto playing = [&] {
    const auto& roots = mall->CurrentScene().Roots();
    const auto root = std::ranges::find(roots, "[shop_upgrade_vfx_root]", &SceneObject::Name);
    return root == roots.end() ? -1 : std::ranges::count_if((*root)->Children(), &SceneObject::IsActive);
  };

  for (int i = 0; i < 5; ++i) mall->Get<ShopVfxPlayer>().PlayDefaultVfx({}, Turned(0));
  mall->Get<ShopVfxPlayer>().PlayKeyLevelVfx({}, Turned(0));
  mall->Get<ShopVfxPlayer>().PlayShowMeVfx({}, Turned(0));
  mall->Idle(0.5);
  EXPECT_EQ(playing(), 3 + 1 + 1);

  mall->Idle(5);
  EXPECT_EQ(playing(), 0);
}

TEST_F(ShopLevels, ManagerIsPaidWithCardsAndCrystalsAndListenersReadTheNewPercent) {
  Start(MallSave().Shops(1).Crystals(4));
  const auto manager = Manager();
  EXPECT_EQ(manager->GetIncomeModificator(), Decimal(0));
  EXPECT_FALSE(manager->IsButtonInteractable());
  GiveCards(3);
  EXPECT_TRUE(manager->IsButtonInteractable()) << "missing crystals lead to the store";
  EXPECT_FALSE(manager->TryBuyLevelUp());
  Earn(2, Crystals);
  float percentHeard = 0;
  const auto heard =
      manager->RxCurrentLevel().SubscribeToChanges([&](int) { percentHeard = manager->CurrentPercentProfit(); });
  std::vector<std::string> events;
  const auto recording = RecordEvents(events);

  EXPECT_TRUE(manager->TryBuyLevelUp());

  EXPECT_EQ(percentHeard, 10);
  EXPECT_EQ(Cards().GetCountManagerCards(BaseCardType::FoodMarket), 1);
  EXPECT_EQ(Balance(Crystals), 1);
  EXPECT_EQ(manager->TryGetUpgradePrice()->CardCost, 4);
  EXPECT_THAT(events, testing::IsSupersetOf({HasSubstr("New level number are 1"), HasSubstr("manager_upgrade")}));
}

TEST_F(ShopLevels, ManagerNeedsTheStaffRoomOfHisOwnShop) {
  Start(MallSave().Shops(1).Shop(ShopTypes::Burger, false).Crystals(100));
  for (const BaseCardType type : {BaseCardType::FoodMarket, BaseCardType::Burger, BaseCardType::Cloth})
    GiveCards(2, type);

  EXPECT_TRUE(Manager(ShopTypes::FoodMarket)->IsCanLevelUp());
  EXPECT_FALSE(Manager(ShopTypes::Burger)->IsCanLevelUp());
  mall->Get<CurrentShopProgressProfile>().CurrentShopStaffProgress.Add("1");
  EXPECT_TRUE(Manager(ShopTypes::Burger)->IsCanLevelUp());
  EXPECT_FALSE(Manager(ShopTypes::Cloth)->IsCanLevelUp());
}

TEST_F(ShopLevels, RemovingCardsThatWereNeverHeldIsLoggedAndChangesNothing) {
  Start(MallSave());
  int notices = 0;
  const auto heard = Cards().RxManagerCardsChanged().Subscribe([&] { ++notices; });
  const LogLines log;

  Cards().RemoveManagerCards(BaseCardType::Games, 1, {"test", "loss"});

  EXPECT_EQ(notices + Cards().GetCountAllManagerCards(), 0);
  EXPECT_TRUE(Cards().HasEnoughCards(BaseCardType::Games, 0));
  EXPECT_FALSE(Cards().HasEnoughCards(BaseCardType::Games, -1));
  EXPECT_THAT(log.Get(), ElementsAre("No manager cards available in inventory for shopId: Games",
                                     "Amounts must be great that 0, now it = -1"));
}

TEST_F(ShopLevels, CardIsUsableOnceItsObjectIsBuiltOrFromTheSecondMallOn) {
  const auto isUsable = [&](BaseCardType type) {
    const auto* card =
        mall->Get<OldMallConfigsProviderService>().ManagerCardsConfig().GetManagerCardDataByCardType(type);
    EXPECT_EQ(mall->Get<CardManagersDistributor>().GetCardManager(*card)->CardType(), type);
    return mall->Get<CardManagersDistributor>().IsManagerCardAvailableInInventory(*card);
  };
  Start(MallSave().Shops(1));
  EXPECT_TRUE(isUsable(BaseCardType::FoodMarket));
  EXPECT_FALSE(isUsable(BaseCardType::Burger));
  EXPECT_FALSE(isUsable(BaseCardType::StockFoodMarketTable));
  mall->Get<StockProfile>().BuiltPackingTables.Add("1");
  EXPECT_TRUE(isUsable(BaseCardType::StockFoodMarketTable));

  Start(MallSave(2));
  EXPECT_TRUE(isUsable(BaseCardType::Burger));
  EXPECT_TRUE(isUsable(BaseCardType::StockZooMarketTable));
}

TEST_F(ShopLevels, ListenerReportsTheChangesOfAllManagersOnceAFrame) {
  Start(MallSave().Shops(2));
  auto& listener = mall->Get<IShopManagersStateListener>();
  EXPECT_FALSE(listener.RxCanShowShopManagerStorageButton());
  std::vector<std::size_t> batches;
  const auto heard = listener.RxAnyShopManagerChangedParametersAffectedOnUpgrade().Subscribe(
      [&](const auto& managers) { batches.push_back(managers.size()); });
  mall->Idle(0.1);

  GiveCards(1);
  GiveCards(1);
  mall->Idle(0.1);
  Earn(1, Crystals);
  mall->Idle(0.1);

  EXPECT_THAT(batches, ElementsAre(2, 1, 2));
  EXPECT_TRUE(listener.RxCanShowShopManagerStorageButton());
}

TEST_F(ShopLevels, ListenersCollectTheManagersOfTheWarehouseAndOfItsBuiltTables) {
  Start(WarehouseSave().Tables(1));

  const auto& shops = mall->Get<IShopManagersStateListener>().RxShopManagersFromOpenShops();
  ASSERT_EQ(shops.Count(), 5u + 1);
  EXPECT_EQ(shops[5]->CardType(), BaseCardType::Stock);
  const auto& tables = mall->Get<PackingTableManagersListener>().RxAvailablePackingTableManagers();
  ASSERT_EQ(tables.Count(), 1u);
  EXPECT_EQ(tables[0]->CardType(), BaseCardType::StockFoodMarketTable);
}

}  // namespace
}  // namespace Tidewell
