#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "engine/world/Template.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/stats/PlayerStatsDebugSource.h"
#include "game/economy/stats/PlayerUpgradesStatsSource.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/ui/popups/PlayerUpgradesTab.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

class PlayerUpgradesTabTest : public EconomyTest {
 protected:
  PlayerUpgradesTabTest() {
    AuthorPlayerUpgrades(R"({
      "_defaultMovementSpeed": 4,
      "_movementSpeedUpgrades": [{"_upgradeValue": 4.5, "_price": 100}, {"_upgradeValue": 5, "_price": 200}],
      "_productsCapacityUpgrades": [{"_upgradeValue": 7, "_price": 0}],
      "_banknotePackIncomeUpgrades": [{"_upgradeValue": 15, "_price": 5000, "_rewardsCount": 3}]
    })");
    module->Bind<ApplicationConfig>();
    module->Bind<ProfileSaverService>();
    module->Bind<ProfilesMediator>();
    module->Bind<TestAdsService>();
    module->Bind<AudioConfig>();
    module->Bind<AudioService>();
    module->Bind<FarmConditionKinds>();
    module->Bind<GameConditionsController>();
    module->Bind<PlayerUpgradesStatsSource>();
    module->Bind<PlayerStatsDebugSource>();
    tab = Show();
    tab->Initialize();
  }
  ~PlayerUpgradesTabTest() override {
    tab->Dispose();
    module->Close();
  }
  // The shipped popup's rows without its currency widget.
  PlayerUpgradesTab* Show() {
    Problems mistakes;
    auto made = Template::FromText(R"({
      "components": { "PlayerUpgradesTab": { "_speedStatView": "Speed", "_capacityStatView": "Capacity", "_profitStatView": "Profit" } },
      "children": { "Speed": { "base": "templates/ui/PlayerStatRow" }, "Capacity": { "base": "templates/ui/PlayerStatRow" },
                    "Profit": { "base": "templates/ui/PlayerStatRow" } }
    })",
                                   "tab", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    return made->Instantiate(*module)->Get<PlayerUpgradesTab>();
  }
  Button& Buy(const char* row) { return *tab->Owner().Find(std::string(row) + "/Buttons/Money")->Get<Button>(); }
  const std::string& Text(const char* path) { return tab->Owner().Find(path)->Get<Label>()->Text(); }

  Ref<Container> module = New<Container>("module", program.Get());
  PlayerUpgradesSaveData& bought = program->Get<PlayerProgressProfile>().PlayerUpgradesSaveData;
  PlayerUpgradesTab* tab = nullptr;
};

TEST_F(PlayerUpgradesTabTest, MoneyBuysLevelAfterLevelUntilTheLast) {
  EXPECT_FALSE(Buy("Speed").IsInteractable());
  EXPECT_EQ(Text("Speed/Frame/Level"), "Lvl. 1");
  Earn(299);
  EXPECT_TRUE(Buy("Speed").IsInteractable()) << "as soon as there is money";
  currencies.AddRewardsProgress("Playerspeed", 1);
  Buy("Speed").Click();
  EXPECT_EQ(Balance(), 199);
  EXPECT_EQ(bought.MovementSpeedProgress, 1);
  EXPECT_EQ(currencies.GetRewardProgressValue("Playerspeed"), 0);
  EXPECT_THAT(events.back(),
              testing::HasSubstr(R"("level":1,"upgrade_param":"speed","params":{"speed":1,"capacity":0,)"));
  EXPECT_EQ(Text("Speed/Frame/Level"), "Lvl. 2");
  Buy("Speed").Click();
  EXPECT_EQ(bought.MovementSpeedProgress, 1) << "one Money is missing";

  Earn(1);
  Buy("Speed").Click();
  Buy("Speed").Click();
  EXPECT_EQ(bought.MovementSpeedProgress, 2);
  EXPECT_EQ(Balance(), 0);
  EXPECT_EQ(Text("Speed/Frame/Level"), "Lvl. 3");
  EXPECT_TRUE(tab->Owner().Find("Speed/Max")->IsActive());
  EXPECT_FALSE(Buy("Speed").Owner().IsActive());
}

TEST_F(PlayerUpgradesTabTest, ZeroPriceShowsFreeAndCanBeBought) {
  EXPECT_EQ(Text("Capacity/Buttons/Money/Text"), "Free");
  Buy("Capacity").Click();
  EXPECT_EQ(bought.ProductsCapacityProgress, 1);
  EXPECT_EQ(Text("Profit/Buttons/Advertisement/Text"), "0/3 ads");
}

TEST_F(PlayerUpgradesTabTest, PriceIsShortenedLikeAllMoney) { EXPECT_EQ(Text("Profit/Buttons/Money/Text"), "5K"); }

TEST_F(PlayerUpgradesTabTest, ValuesIncludeWhatThePlayerHasFromElsewhere) {
  EXPECT_THAT(Text("Profit/Value"), testing::StartsWith("0 "));
  module->Get<PlayerStatsDebugSource>().SetIncomeMultiplier(Decimal(11) / 10);
  Earn(5000);
  EXPECT_THAT(Text("Profit/Value"), testing::AllOf(testing::StartsWith("10 "), testing::HasSubstr(">25<")));
  Buy("Profit").Click();
  EXPECT_EQ(Text("Profit/Value"), "25");
}

TEST_F(PlayerUpgradesTabTest, OnlyWatchedAdvertisementsCountTowardsALevel) {
  auto& ads = module->Get<TestAdsService>();
  auto& watch = *tab->Owner().Find("Profit/Buttons/Advertisement")->Get<Button>();
  EXPECT_FALSE(watch.IsInteractable());
  ads.IsReady = true;
  ads.ShowSeconds = 1;
  ads.Results = {AdsResult::Success, AdsResult::Canceled, AdsResult::Success, AdsResult::Success};
  for (const char* shown : {"1/3 ads", "1/3 ads", "2/3 ads"}) {
    watch.Click();
    watch.Click();  // ignored while the first advertisement runs
    Advance(2);
    EXPECT_EQ(Text("Profit/Buttons/Advertisement/Text"), shown);
  }
  EXPECT_EQ(bought.BanknotePackCostProgress, 0);
  watch.Click();
  Advance(2);
  EXPECT_EQ(bought.BanknotePackCostProgress, 1);
  EXPECT_EQ(currencies.GetRewardProgressValue("Playerprofit"), 0);
  ASSERT_EQ(ads.Placements.size(), 4u);
  EXPECT_EQ(ads.Placements.back().Progress, 2);
}

TEST_F(PlayerUpgradesTabTest, MoreAdvertisementsThanALevelNeedsLeaveOneToWatch) {
  currencies.AddRewardsProgress("Playerprofit", 5);  // watched in the mall before, for a later level
  Earn(1);
  EXPECT_EQ(Text("Profit/Buttons/Advertisement/Text"), "2/3 ads");
}

TEST_F(PlayerUpgradesTabTest, AdvertisementEndingAfterTheLastLevelWasBoughtAddsNoLevel) {
  auto& ads = module->Get<TestAdsService>();
  ads.IsReady = true;
  ads.ShowSeconds = 1;
  ads.Results = {AdsResult::Success};
  currencies.AddRewardsProgress("Playerprofit", 2);
  tab->Owner().Find("Profit/Buttons/Advertisement")->Get<Button>()->Click();
  ASSERT_EQ(ads.Placements.size(), 1u);
  bought.BanknotePackCostProgress = 1;
  Advance(2);
  EXPECT_EQ(bought.BanknotePackCostProgress, 1);
}

}  // namespace
}  // namespace Tidewell
