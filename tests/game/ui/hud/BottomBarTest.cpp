#include "engine/ui/widgets/Button.h"
#include "engine/world/Template.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/session/GameModules.h"
#include "game/ui/hud/BottomBarPanel.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::HasSubstr;

// A bottom bar with a map button that unlocks after 50 Money have been earned.
class BottomBarTest : public EconomyTest {
 protected:
  BottomBarTest() {
    module->Bind<ActivitiesProfile>();
    module->Bind<FarmConditionKinds>();
    module->Bind<GameConditionsController>();
    module->Bind<GameplayToken>();
    for (auto& mistake : ReadJson(R"({ "_mapButtonActivationCondition": { "$type": "CurrencyAccumulatedConditionData",
                                       "_typeCurrency": "Money", "_targetAccumulatedCurrency": 50 } })",
                                  config, JsonMode::Authored))
      ADD_FAILURE() << mistake.ToText();
    module->BindInstance(config);
    Problems mistakes;
    auto made = Template::FromText(R"({
      "base": "templates/ui/BottomBar",
      "components": { "BottomBarPanel": { "_buttonsControllers": ["Map"] } },
      "children": { "Map": { "base": "templates/ui/SquareButton", "components": {
        "BottomBarButtonView": { "_icon": "Icon", "_button": ".", "_notificationIndicatorRoot": "Badge" },
        "MapButtonController": {} } } }
    })",
                                   "bar", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    object = made->Instantiate(*module);
    Bar().Initialize();
  }
  ~BottomBarTest() override {
    Bar().DeInitialize();
    module->Close();
  }
  BottomBarPanel& Bar() { return *object->Get<BottomBarPanel>(); }
  void Press() { object->Find("Map")->Get<Button>()->Click(); }
  bool HasDot() { return object->Find("Map/Badge")->IsActive(); }
  void Accumulate(int amount) {
    program->Get<GoalsProfile>().GetAccumulatedCurrencyRx(ConsumableCurrencyTypes::Money) = amount;
  }

  Ref<Container> module = New<Container>("module", program.Get());
  AppCommonConfig config;
  Ref<SceneObject> object;
};

TEST_F(BottomBarTest, ClickingALockedButtonOnlyShowsTheTooltip) {
  SceneObject& tooltip = *object->Find("Locked");
  Press();
  EXPECT_TRUE(tooltip.IsActive());
  Advance(1);
  Press();
  Advance(1);
  EXPECT_TRUE(tooltip.IsActive()) << "the second press begins anew";
  Advance(2);
  EXPECT_FALSE(tooltip.IsActive());
  EXPECT_FALSE(module->Get<GameplayToken>().IsFinished());
}

TEST_F(BottomBarTest, MapButtonUnlocksOnItsConditionAndOpensTheMap) {
  auto& broken = module->Get<ActivitiesProfile>().HexBreakdownProfileData;
  broken.HexType = HexType::Stock;
  EXPECT_FALSE(HasDot()) << "nobody can go there yet";
  Accumulate(50);
  EXPECT_TRUE(HasDot());
  EXPECT_THAT(events.back(), HasSubstr("global_map"));
  broken.Clear();
  EXPECT_FALSE(HasDot());

  Bar().DeInitialize();
  Advance(2);
  events.clear();
  Bar().Initialize();
  EXPECT_TRUE(events.empty()) << "it was open already";
  Press();
  EXPECT_EQ(module->Get<GameplayToken>().Result(), GameplayResult::GoToMap);
}

}  // namespace
}  // namespace Tidewell
