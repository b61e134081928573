#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/farm/hud/GameScreen.h"
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalsPopup.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "game/ui/hud/GameHud.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct NoViewData : IGalleryUpgradeElementViewProvider {
  const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType) const override { return nullptr; }
};

// Instantiates the shipped farm popups directly, without a PanelLoader.
class FarmPopupsTest : public EconomyTest {
 protected:
  FarmPopupsTest() {
    module->Bind<FarmConditionKinds>();
    module->Bind<GameConditionsController>().DisposeOrder(-10);
    module->Bind<GameGoalsController>();
    module->Bind<AudioConfig>();
    module->Bind<AudioService>();
    module->Bind<TestAdsService>();
    module->Bind<ApplicationConfig>();
    module->Bind<ProfileSaverService>();
    module->Bind<ProfilesMediator>();
    module->Bind<GalleryUpgradeElementView::Factory>();
    module->Bind<GoalsPopup::CompletedGoalViewFactory>();
    module->BindInstance(token);
    module->Bind<GoalsShowMeFactory>();
    module->Bind<FarmFinisher>();
    module->BindInstance(screens);
    module->Bind<GameHud<GameScreen>>();
  }
  ~FarmPopupsTest() override { module->Close(); }

  template <class TPopup>
  TPopup& Make(const std::string& name) {
    Problems mistakes;
    // The currency widgets need a camera and are not under test, so they are removed.
    made = Template::FromText(R"({ "base": "templates/ui/panels/)" + name + R"(", "children": { "Purse": null } })",
                              name, mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    return *made->Instantiate(*module)->template Get<TPopup>();
  }
  static std::vector<std::string> Texts(const Component& popup, const std::string& name) {
    std::vector<std::string> texts;
    for (auto* label : popup.Owner().template GetAllInChildren<Label>(false))
      if (label->Owner().Name() == name) texts.push_back(label->Text());
    return texts;
  }
  static Button* FindButton(const Component& popup, const std::string& name) {
    for (auto* button : popup.Owner().GetAllInChildren<Button>(false))
      if (button->Owner().Name() == name) return button;
    return nullptr;
  }

  Ref<Container> module = New<Container>("module", program.Get());
  Ref<Template> made;
  Ref<GameplayToken> token = New<GameplayToken>();
  Ref<PanelLoader<GameScreen>> screens = New<PanelLoaderFromAddressedAssets<GameScreen>>(
      TemplateRef<GameScreen>(), PanelParentType::Game, PanelOptions::None);
};

TEST_F(FarmPopupsTest, UpgradeLevelsAreBoughtWithEnoughMoneyOrAdvertisements) {
  const NoViewData words;
  GalleryUpgradesConfigData config;
  ASSERT_TRUE(ReadJson(R"({ "_statsStartValues": [{ "_upgradeType": "WorkersCount", "_startValue": 0 }],
    "_statsUpgradeValues": [{ "_upgradeType": "WorkersCount", "_upgradeValues": [
      { "_upgradeValue": 1, "_coinsPrice": 100, "_rewardsCount": 0 },
      { "_upgradeValue": 2, "_coinsPrice": 200, "_rewardsCount": 0 },
      { "_upgradeValue": 3, "_coinsPrice": 900, "_rewardsCount": 2 }] }] })",
                       config, JsonMode::Authored)
                  .empty());
  const auto stall = New<GalleryUpgradesManager>("Stall", config, currencies, module->Get<GameConditionsController>(),
                                                 program->Get<PlayerProgressProfile>());
  auto& popup = Make<GalleryUpgradesPopup>("GalleryUpgrades");
  popup.Initialize(*stall, words);
  popup.Show();
  Advance(1);
  EXPECT_THAT(Texts(popup, "Name"), ElementsAre("WorkersCount"));
  EXPECT_FALSE(FindButton(popup, "Money")->IsInteractable());
  EXPECT_FALSE(FindButton(popup, "Advertisement"));

  Earn(150);
  EXPECT_TRUE(FindButton(popup, "Money")->IsInteractable());
  FindButton(popup, "Money")->Click();
  EXPECT_EQ(Balance(), 50);
  EXPECT_EQ(stall->GetStatValue(GalleryUpgradeType::WorkersCount), 1);
  EXPECT_THAT(events.back(), HasSubstr("Store Upgrade"));
  FindButton(popup, "Money")->Click();
  EXPECT_EQ(Balance(), 50) << "the next one costs more";

  Earn(150);
  FindButton(popup, "Money")->Click();

  auto& ads = module->Get<TestAdsService>();
  ads.IsReady = true;
  ads.Results = {AdsResult::Success, AdsResult::Failed, AdsResult::Success};
  for (const char* shown : {"0/2 ads", "1/2 ads", "1/2 ads"}) {
    ASSERT_THAT(Texts(popup, "Text"), ElementsAre("900", shown));
    FindButton(popup, "Advertisement")->Click();
    Advance(2);
  }
  EXPECT_EQ(stall->GetStatValue(GalleryUpgradeType::WorkersCount), 3);
  EXPECT_EQ(Balance(), 0);
  EXPECT_FALSE(FindButton(popup, "Money"));
  EXPECT_EQ(Texts(popup, "Max").size(), 1u);
  popup.Hide();
  Advance(1);
  stall->Dispose();
}

TEST_F(FarmPopupsTest, MoreAdvertisementsThanALevelNeedsLeaveOneToWatchAndTheNextLevelStartsAnew) {
  GalleryUpgradesConfigData config;
  ASSERT_TRUE(ReadJson(R"({ "_statsStartValues": [{ "_upgradeType": "WorkersCount", "_startValue": 0 }],
    "_statsUpgradeValues": [{ "_upgradeType": "WorkersCount", "_upgradeValues": [
      { "_upgradeValue": 1, "_coinsPrice": 400, "_rewardsCount": 4 },
      { "_upgradeValue": 2, "_coinsPrice": 900, "_rewardsCount": 6 }] }] })",
                       config, JsonMode::Authored)
                  .empty());
  currencies.AddRewardsProgress("Stall_WorkersCount", 5);  // watched on the farm before, for a later level
  const auto stall = New<GalleryUpgradesManager>("Stall", config, currencies, module->Get<GameConditionsController>(),
                                                 program->Get<PlayerProgressProfile>());
  auto& ads = module->Get<TestAdsService>();
  ads.IsReady = true;
  ads.Results = {AdsResult::Success};
  auto& popup = Make<GalleryUpgradesPopup>("GalleryUpgrades");
  popup.Initialize(*stall, NoViewData());
  popup.Show();
  Advance(1);
  EXPECT_THAT(Texts(popup, "Text"), ElementsAre("400", "3/4 ads"));

  FindButton(popup, "Advertisement")->Click();
  Advance(2);
  EXPECT_THAT(Texts(popup, "Text"), ElementsAre("900", "0/6 ads"));
  popup.Hide();
  Advance(1);
  stall->Dispose();
}

TEST_F(FarmPopupsTest, UpgradeRowFollowsItsConditionWhileThePriceIsUnaffordable) {
  GalleryUpgradesConfigData config;
  ASSERT_TRUE(ReadJson(R"({ "_statsStartValues": [{ "_upgradeType": "WorkersCount", "_startValue": 0 }],
    "_statsUpgradeValues": [{ "_upgradeType": "WorkersCount", "_upgradeValues": [
      { "_upgradeValue": 1, "_coinsPrice": 100 }, { "_upgradeValue": 2, "_coinsPrice": 200 }] }],
    "_upgradeConditions": [{ "_upgradeType": "WorkersCount", "_upgradeLevel": 2, "_lockedText": "Buy the barn",
      "_conditionData": { "$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Test/Barn" } }] })",
                       config, JsonMode::Authored)
                  .empty());
  auto& progress = program->Get<PlayerProgressProfile>();
  const auto stall =
      New<GalleryUpgradesManager>("Stall", config, currencies, module->Get<GameConditionsController>(), progress);
  auto& popup = Make<GalleryUpgradesPopup>("GalleryUpgrades");
  popup.Initialize(*stall, NoViewData());
  popup.Show();
  Earn(100);
  Advance(1);

  FindButton(popup, "Money")->Click();
  EXPECT_THAT(Texts(popup, "Condition"), ElementsAre("Buy the barn"));
  EXPECT_FALSE(FindButton(popup, "Advertisement")) << "it would buy the locked level";

  progress.RxBoughtObjects.Add("Test/Barn");
  EXPECT_THAT(Texts(popup, "Condition"), testing::IsEmpty());
  EXPECT_TRUE(FindButton(popup, "Advertisement"));
  popup.Hide();
  Advance(1);
  stall->Dispose();
}

TEST_F(FarmPopupsTest, AdvertisementBuysNothingIfTheLastLevelWasBoughtMeanwhile) {
  GalleryUpgradesConfigData config;
  ASSERT_TRUE(ReadJson(R"({ "_statsStartValues": [{ "_upgradeType": "WorkersCount", "_startValue": 0 }],
    "_statsUpgradeValues": [{ "_upgradeType": "WorkersCount", "_upgradeValues": [{ "_upgradeValue": 1, "_coinsPrice": 10 }] }] })",
                       config, JsonMode::Authored)
                  .empty());
  const auto stall = New<GalleryUpgradesManager>("Stall", config, currencies, module->Get<GameConditionsController>(),
                                                 program->Get<PlayerProgressProfile>());
  auto& ads = module->Get<TestAdsService>();
  ads.IsReady = true;
  ads.Results = {AdsResult::Success};
  ads.ShowSeconds = 3;
  auto& popup = Make<GalleryUpgradesPopup>("GalleryUpgrades");
  popup.Initialize(*stall, NoViewData());
  popup.Show();
  Advance(1);

  FindButton(popup, "Advertisement")->Click();
  Advance(2);
  int level = 0;
  stall->UpgradeProgress(GalleryUpgradeType::WorkersCount, level);
  Advance(5);

  EXPECT_TRUE(ads.Results.empty());
  EXPECT_EQ(*stall->TryGetRxProgressValueFor(GalleryUpgradeType::WorkersCount), 1);
  popup.Hide();
  Advance(1);
  stall->Dispose();
}

TEST_F(FarmPopupsTest, ClaimingTheLastRewardEnablesTheNextFarmButton) {
  AuthorGoals(R"({"_hasNextLevel": true, "_goalsInfo": [
      {"_id": "boost", "_description": "Take {0} of {1} boosts", "_rewardType": "Money", "_rewardValue": 20,
       "_conditionData": {"$type": "CollectBuffsConditionData", "_countBuffs": 2}},
      {"_id": "well", "_description": "Build a well", "_rewardType": "Money", "_rewardValue": 40,
       "_conditionData": {"$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Farm1/Well"}}]})");
  program->Get<PlayerProgressProfile>().RxBoughtObjects.Add("Farm1/Well");
  module->Get<GameGoalsController>().Begin();
  auto& popup = Make<GoalsPopup>("Goals");
  popup.Show();
  Advance(1);
  EXPECT_THAT(Texts(popup, "Name"), ElementsAre("Build a well", "Take 0 of 2 boosts"));
  EXPECT_THAT(Texts(popup, "Counter"), ElementsAre("1 of 2"));

  auto& boosts = program->Get<GoalsProfile>().CollectedBuffs;
  boosts = 1;
  EXPECT_THAT(Texts(popup, "Count"), ElementsAre("1/2"));
  EXPECT_THAT(Texts(popup, "Name"), testing::Contains("Take 1 of 2 boosts"));
  boosts = 2;
  Advance(0.1);
  EXPECT_THAT(Texts(popup, "Counter"), ElementsAre("2 of 2"));
  EXPECT_FALSE(FindButton(popup, "NextFarm")->IsInteractable()) << "rewards wait";

  for (int reward : {40, 60}) {
    FindButton(popup, "Take")->Click();
    EXPECT_EQ(Balance(), reward);
    Advance(0.1);
  }
  ASSERT_TRUE(FindButton(popup, "NextFarm")->IsInteractable());
  EXPECT_THAT(Texts(popup, "Title"), ElementsAre("Well done!"));
  FindButton(popup, "NextFarm")->Click();
  EXPECT_EQ(token->Result(), GameplayResult::GoToNextFarm);
  popup.Hide();
  Advance(1);
}

TEST_F(FarmPopupsTest, GoalThatIsCompleteWhenEnabledUpdatesTheCounter) {
  AuthorGoals(R"({"_goalsInfo": [
      {"_id": "well", "_description": "Build a well", "_rewardType": "Money", "_rewardValue": 40,
       "_isEnablingByCondition": true,
       "_enablingConditionData": {"$type": "CollectBuffsConditionData", "_countBuffs": 1},
       "_conditionData": {"$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Farm1/Well"}}]})");
  program->Get<PlayerProgressProfile>().RxBoughtObjects.Add("Farm1/Well");
  module->Get<GameGoalsController>().Begin();
  auto& popup = Make<GoalsPopup>("Goals");
  popup.Show();
  Advance(1);
  EXPECT_THAT(Texts(popup, "Counter"), ElementsAre("0 of 1"));
  EXPECT_THAT(Texts(popup, "Waiting"), ElementsAre(HasSubstr("1 more")));
  program->Get<GoalsProfile>().CollectedBuffs = 1;
  EXPECT_THAT(Texts(popup, "Counter"), ElementsAre("1 of 1"));
  EXPECT_THAT(Texts(popup, "Waiting"), testing::IsEmpty());
  popup.Hide();
  Advance(1);
}

}  // namespace
}  // namespace Tidewell
