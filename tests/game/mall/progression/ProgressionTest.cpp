#include "framework/core/saves/ProfileSaverService.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerExpRewardViewsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/progression/PlayerExpController.h"
#include "game/mall/progression/PlayerExpRewards.h"
#include "game/mall/progression/PlayerSkins.h"
#include "game/mall/progression/PriceOptionsHelper.h"
#include "game/mall/progression/ProgressionRules.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr const char* Skins = R"({
  "_defaultSkinId": "Plain", "_defaultAlternativeSkinId": "Spare",
  "_skinsInfo": [{"_id": "Plain", "_skinMesh": "Player"}, {"_id": "Spare", "_skinMesh": "SkinGardener"},
                 {"_id": "Chef", "_type": "GetFromPlayerLevel", "_skinMesh": "SkinChef", "_icon": "SkinChefHead"},
                 {"_id": "Royal", "_type": "ShouldBuy", "_skinMesh": "SkinRoyal",
                  "_priceOptions": [{"_type": "HardCurrency", "_priceValue": 5}]}]})";

constexpr const char* Levels = R"({"_expLevelsInfo": [
  {"_expToReachNextLevel": 10, "_rewardType": "Currency", "_currencyReward": {"_isHardCurrency": true, "_rewardAmount": 7}},
  {"_expToReachNextLevel": 20, "_rewardType": "Skin", "_skinReward": {"_skinId": "Chef"}},
  {"_expToReachNextLevel": 30, "_rewardType": "ManagerCard", "_managerCardReward": {"_cardType": "Stock", "_cardsCount": 3}},
  {"_expToReachNextLevel": 1, "_rewardType": "PlayerUpgrade", "_playerUpgradeReward": {"_statId": "Income", "_addValue": 2.5}},
  {"_expToReachNextLevel": 40, "_rewardType": "Currency", "_currencyReward": {"_rewardAmount": 500}}]})";

constexpr const char* RewardViews = R"({
  "_currencyRewardViewData": {"_hardCurrencyIcon": "Crystal", "_softCurrencyIcon": "MoneyStack",
                              "_hardCurrencyName": "Hard", "_softCurrencyName": "Soft"},
  "_playerUpgradeRewardViewData": {"_playerStatViewData": [{"_statId": "Income", "_displayName": "Profit", "_icon": "Coin"}]},
  "_skinRewardViewData": {"_rewardDescription": "Outfit"},
  "_managerCardRewardViewData": {"_rewardDescriptionFormat": "{0} cards"}})";

struct TestExpSource : Object, IPlayerExpSource {
  const Subject<ExpAddRequest>& PlayerExpGainRequested() const override { return Requests; }
  void Initialize() override { IsRunning = true; }
  void Dispose() override { IsRunning = false; }

  Subject<ExpAddRequest> Requests;
  bool IsRunning = false;
};

class ProgressionTest : public EconomyTest {
 protected:
  ProgressionTest() {
    module->BindInstance(skinsConfig);
    module->BindInstance(levelsConfig);
    module->Bind<OldPlayerProgressProfile>();
    module->Bind<ApplicationConfig>();
    module->Bind<ProfileSaverService>();
    module->Bind<ProfilesMediator>();
    module->Bind<GameConditionsController>();
    module->Bind<ManagerCardsStorage>();
    module->Bind<TestAdsService>();
    module->Bind<TestExpSource>();
    module->Bind<PlayerExpController>();
    module->Bind<PlayerExpRewardsController>();
    module->Bind<PlayerExpRewardsStatsSource>();
    module->Bind<PlayerSkinsController>();
    module->Bind<PriceOptionsHelper>();
  }
  ~ProgressionTest() override { module->Close(); }

  template <class T>
  T& Get() {
    return module->Get<T>();
  }
  void Start() {
    module->Run();
    Get<PlayerExpController>().Begin();
  }
  void Gain(int points) { Get<TestExpSource>().Requests.Send({"test", points}); }
  PlayerExpLevel& Saved() { return Get<OldPlayerProgressProfile>().PlayerExpLevel; }

  PlayerSkinsConfig skinsConfig = Authored<PlayerSkinsConfig>(Skins);
  PlayerExpLevelsConfig levelsConfig = Authored<PlayerExpLevelsConfig>(Levels);
  Ref<Container> module = New<Container>("module", program.Get());
};

// ---- experience

TEST_F(ProgressionTest, PointsCarryOverLevelsAndStopAtTheMaximum) {
  struct Step {
    int Points, Level, Collected, Target;
    bool IsLevelUp, IsMax;
  };
  Start();
  std::vector<PlayerExpChangedInfo> heard;
  const auto listening = Get<PlayerExpController>().PlayerExpChanged().Subscribe(
      [&](const PlayerExpChangedInfo& info) { heard.push_back(info); });
  Gain(0);
  Gain(-5);
  EXPECT_THAT(heard, IsEmpty());

  for (const Step& step : {Step{5, 0, 5, 10, false, false}, Step{45, 2, 20, 30, true, false},
                           Step{10, 3, 0, 1, true, false}, Step{INT32_MAX, 5, 0, 40, true, true}}) {
    SCOPED_TRACE(step.Points);
    heard.clear();
    events.clear();
    Gain(step.Points);
    ASSERT_EQ(heard.size(), 1u);
    const PlayerExpChangedInfo& info = heard[0];
    EXPECT_EQ(std::tie(info.ExpAmountAdded, info.CurrentExpLevelIndex, info.ExpCollectedAtCurrentLevel,
                       info.ExpTargetAtCurrentLevel, info.IsLevelUp, info.IsMaxLevelReached),
              std::tie(step.Points, step.Level, step.Collected, step.Target, step.IsLevelUp, step.IsMax));
    ASSERT_EQ(events.size(), step.IsLevelUp ? 2u : 1u);
    if (step.IsLevelUp)
      EXPECT_THAT(events[1],
                  HasSubstr(Format(R"("level":{0},"balance":{1},"exp":{2})", step.Level, step.Collected, step.Target)));
  }
  EXPECT_FALSE(Get<TestExpSource>().IsRunning);
  EXPECT_EQ(Get<PlayerExpController>().GetCurrentExpInfo().ExpTargetAtCurrentLevel, 0);
}

TEST_F(ProgressionTest, SaveBeyondTheLastLevelStartsNoSourceAndOffersOnlyConfiguredRewards) {
  Saved().CurrentExpLevelIndex = 9;
  Saved().ClaimedRewardsCount = 4;
  Start();
  EXPECT_FALSE(Get<TestExpSource>().IsRunning);
  auto& rewards = Get<PlayerExpRewardsController>();
  EXPECT_EQ(rewards.AvailableRewardIndex(), 4);
  rewards.ClaimCurrentReward();
  EXPECT_EQ(rewards.AvailableRewardIndex(), -1);
  EXPECT_EQ(Balance(), 500);
}

TEST_F(ProgressionTest, RewardsOfCompletedLevelsAreClaimedOnceAndInOrder) {
  Start();
  auto& rewards = Get<PlayerExpRewardsController>();
  Gain(9);
  rewards.ClaimCurrentReward();
  EXPECT_EQ(rewards.ClaimedRewardsCount(), 0);

  Gain(52);
  rewards.ClaimCurrentReward();
  EXPECT_EQ(Balance(ConsumableCurrencyTypes::Crystals), 7);
  EXPECT_FALSE(Get<PlayerSkinsController>().IsSkinUnlocked("Chef"));
  rewards.ClaimCurrentReward();
  EXPECT_TRUE(Get<PlayerSkinsController>().IsSkinUnlocked("Chef"));
  rewards.ClaimCurrentReward();
  EXPECT_EQ(Get<ManagerCardsStorage>().GetCountManagerCards(BaseCardType::Stock), 3);
  EXPECT_THAT(events.back(), HasSubstr("Claimed reward count are 3"));
  rewards.ClaimCurrentReward();
  EXPECT_EQ(Get<PlayerExpRewardsStatsSource>().CurrentIncomeBonusPercent(), Decimal(25) / 1000);

  EXPECT_EQ(rewards.AvailableRewardIndex(), -1);
  rewards.ClaimCurrentReward();
  EXPECT_EQ(Balance(), 0) << "the fifth level is not complete";
}

TEST_F(ProgressionTest, EachStatRewardRaisesItsOwnStatAndNotifies) {
  auto& stats = Get<PlayerExpRewardsStatsSource>();
  int notices = 0;
  const auto listening = stats.StatsChanged().Subscribe([&] { ++notices; });
  for (const auto& [stat, value] : {std::pair("Movement", "0.5"),
                                    {"Capacity", "2.9"},
                                    {"Income", "5"},
                                    {"MetaIncome", "10"},
                                    {"CoinsIncome", "20"}})
    stats.AddPlayerStatFromReward(Authored<PlayerUpgradeExpLevelRewardInfo>(std::string(R"({"_statId": ")") + stat +
                                                                            R"(", "_addValue": )" + value + "}"));

  EXPECT_EQ(stats.CurrentMoveSpeedBonus(), 0.5f);
  EXPECT_EQ(stats.CurrentProductsCapacityBonus(), 2);
  EXPECT_EQ(stats.CurrentIncomeBonusPercent(), Decimal(5) / 100);
  EXPECT_EQ(stats.CurrentMetaIncomeBonusPercent(), Decimal(10) / 100);
  EXPECT_EQ(stats.CurrentCoinsIncomeBonusPercent(), Decimal(20) / 100);
  EXPECT_EQ(notices, 5);
}

TEST_F(ProgressionTest, ViewModelsDescribeEachKindOfReward) {
  auto views = Authored<PlayerExpRewardViewsConfig>(RewardViews);
  module->BindInstance(views);
  module->BindInstance(Assets::Load<MallsConfig>("data/mall/MallsConfig.json"));
  module->Bind<OldMallConfigsProviderService>();
  Get<OldMallConfigsProviderService>().SelectReachedMall();

  using Model = PlayerExpRewardViewModel;
  EXPECT_THAT(module->Create<PlayerExpRewardViewModelFactory>()->GetPlayerExpRewardViewModels(),
              ElementsAre(Model{"Crystal", true, "+7", "Hard"}, Model{"SkinChefHead", true, "+1", "Outfit"},
                          Model{"WarehouseManager", true, "+3", "Warehouse cards"},
                          Model{"Coin", false, "+2.5%", "Profit"}, Model{"MoneyStack", false, "+500", "Soft"}));
}

TEST_F(ProgressionTest, OnlyTheRewardOfMoreIncomeIsShownInPercent) {
  auto views = Authored<PlayerExpRewardViewsConfig>(R"({"_playerUpgradeRewardViewData": {
      "_playerStatViewData": [{"_statId": "MetaIncome", "_displayName": "Stars", "_icon": "Star"}]}})");
  levelsConfig = Authored<PlayerExpLevelsConfig>(R"({"_expLevelsInfo": [{"_expToReachNextLevel": 1,
      "_rewardType": "PlayerUpgrade", "_playerUpgradeReward": {"_statId": "MetaIncome", "_addValue": 10}}]})");
  module->BindInstance(views);
  module->BindInstance(Assets::Load<MallsConfig>("data/mall/MallsConfig.json"));
  module->Bind<OldMallConfigsProviderService>();
  Get<OldMallConfigsProviderService>().SelectReachedMall();

  EXPECT_THAT(module->Create<PlayerExpRewardViewModelFactory>()->GetPlayerExpRewardViewModels(),
              ElementsAre(PlayerExpRewardViewModel{"Star", false, "+10", "Stars"}));
}

// ---- skins

TEST_F(ProgressionTest, FirstStartEquipsTheDefaultSkinWithoutAnalytics) {
  Start();
  auto& skins = Get<PlayerSkinsController>();
  EXPECT_THAT(Get<OldPlayerProgressProfile>().PlayerSkinsData.UnlockedSkins.Items(), ElementsAre("Spare", "Plain"));
  EXPECT_EQ(skins.GetActiveSkinMesh(), "Player");
  EXPECT_TRUE(skins.RxCanShowNotificationBubble());
  EXPECT_THAT(events, IsEmpty());
  EXPECT_EQ(skins.GetSkinLevelIndexUnlock("Chef"), 1);
  EXPECT_EQ(skins.GetSkinLevelIndexUnlock("Royal"), -1);

  skins.UnlockSkin("Royal", "ads");
  EXPECT_TRUE(skins.IsSkinEquipped("Plain"));
  skins.ActivateSkin("Royal");
  EXPECT_THAT(events, ElementsAre(HasSubstr(R"("type":"ads","skin":"Royal")"),
                                  HasSubstr(R"("old_skin":"Plain","new_skin":"Royal")")));
}

TEST_F(ProgressionTest, RefusedSkinChangesAreLoggedAndChangeNothing) {
  PlayerSkinsSaveData& saved = Get<OldPlayerProgressProfile>().PlayerSkinsData;
  saved.UnlockedSkins.Add("Chef");
  saved.ActiveSkin = "Chef";
  Start();
  auto& skins = Get<PlayerSkinsController>();
  problems.clear();

  skins.UnlockSkin("Chef", "test");
  skins.UnlockSkin("Ghost", "test");
  skins.ActivateSkin("Chef");
  skins.ActivateSkin("Royal");

  EXPECT_THAT(problems, ElementsAre(HasSubstr("Chef already unlocked!"), HasSubstr("skin info with id: Ghost"),
                                    HasSubstr("Chef already active!"), HasSubstr("not unlocked skin!")));
  EXPECT_THAT(saved.UnlockedSkins.Items(), ElementsAre("Chef"));
  EXPECT_TRUE(skins.IsSkinEquipped("Chef"));
  EXPECT_FALSE(saved.CanShowNotificationBubble);
  EXPECT_THAT(events, IsEmpty());
}

TEST_F(ProgressionTest, DataCheckFindsSkinsThatCannotBeHadOrShown) {
  const auto views = Authored<PlayerExpRewardViewsConfig>(RewardViews);
  EXPECT_THAT(CheckProgression(levelsConfig, skinsConfig, views), IsEmpty());

  const auto levels = Authored<PlayerExpLevelsConfig>(R"({"_expLevelsInfo": [
      {"_rewardType": "Skin", "_skinReward": {"_skinId": "Ghost"}}, {"_rewardType": "Skin", "_skinReward": {"_skinId": "Ghost"}},
      {"_rewardType": "PlayerUpgrade", "_playerUpgradeReward": {"_statId": "Capacity"}}]})");
  const auto skins = Authored<PlayerSkinsConfig>(R"({"_defaultSkinId": "Chef", "_defaultAlternativeSkinId": "Gone",
      "_skinsInfo": [{"_id": "Chef", "_type": "GetFromPlayerLevel"}, {"_id": "Royal", "_type": "ShouldBuy"}]})");
  std::string found;
  for (const Problem& problem : CheckProgression(levels, skins, views)) found += problem.ToText() + "\n";
  for (const char* expected : {"no skin \"Ghost\"", "\"Ghost\" twice", "no skin \"Gone\"", "no level gives \"Chef\"",
                               "\"Royal\" has no price", "Capacity"})
    EXPECT_THAT(found, HasSubstr(expected));
}

// ---- price options

class PriceOptionsTest : public ProgressionTest {
 protected:
  PriceOptionsTest() { module->Run(); }

  static PriceOption Option(const std::string& type, int price) {
    return Authored<PriceOption>(R"({"_type": ")" + type + R"(", "_priceValue": )" + std::to_string(price) + "}");
  }
  // Nothing here suspends, so the task has its result when the call returns.
  bool Withdraw(const PriceOption& option) {
    auto awaiter = helper.WithdrawPriceOption(option, "hat", "skins", "hat").operator co_await();
    EXPECT_TRUE(awaiter.await_ready());
    return awaiter.await_resume();
  }

  PriceOptionsHelper& helper = Get<PriceOptionsHelper>();
  TestAdsService& ads = Get<TestAdsService>();
};

TEST_F(PriceOptionsTest, ShortBalanceIsAFailureAndTakesNothing) {
  for (const auto& [type, currency] : {std::pair("SoftCurrency", ConsumableCurrencyTypes::Money),
                                       {"HardCurrency", ConsumableCurrencyTypes::Crystals}}) {
    SCOPED_TRACE(type);
    const PriceOption option = Option(type, 50);
    Earn(49, currency);
    EXPECT_FALSE(helper.IsPriceOptionAvailable(option));
    EXPECT_FALSE(Withdraw(option));
    EXPECT_EQ(Balance(currency), 49);

    Earn(1, currency);
    EXPECT_TRUE(helper.IsPriceOptionAvailable(option));
    EXPECT_TRUE(Withdraw(option));
    EXPECT_EQ(Balance(currency), 0);
  }
}

TEST_F(PriceOptionsTest, OnlyWatchedAdvertisementsCountAndTheLastOnePays) {
  ads.IsReady = true;
  ads.Results = {AdsResult::Success, AdsResult::Canceled, AdsResult::Success, AdsResult::Success};
  for (const int progress : {1, 1, 2}) {
    EXPECT_FALSE(Withdraw(Option("RewardAd", 3)));
    EXPECT_EQ(helper.GetRewardAdProgress("hat"), progress);
  }
  EXPECT_TRUE(Withdraw(Option("RewardAd", 3)));
  EXPECT_EQ(helper.GetRewardAdProgress("hat"), 0);
  EXPECT_EQ(ads.Placements.back().Progress, 2);
}

TEST_F(PriceOptionsTest, MetaCurrencyCannotPay) {
  Earn(100, ConsumableCurrencyTypes::Meta);
  EXPECT_FALSE(helper.IsPriceOptionAvailable(Option("MetaCurrency", 1)));
  EXPECT_THROW(Withdraw(Option("MetaCurrency", 1)), std::out_of_range);
}

}  // namespace
}  // namespace Tidewell
