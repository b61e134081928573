/*
 * Checks which actions SceneSwitchActionPlanner runs when the player moves between modules. Plan
 * builds the program around a config read from JSON text, and Enter then replaces the running
 * module with a new one and reports it through ModuleHistory as loaded and begun. The actions
 * share one TestOffers, whose shown count tells how many runs have begun. Plan must come before
 * the first Enter, because it binds the planner.
 */
#include "engine/data/JsonText.h"
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/app/planners/ActionPlanners.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/session/GameModules.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

// An offer that stays open until `closed` is set.
class TestOffers : public Object, public IActionPlannerStrategy {
 public:
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowOffersPopup; }
  Task<> ExecuteAsync(CancellationToken) override {
    ++shown;
    co_await closed;
  }
  int shown = 0;
  Completion<> closed;
};

class TestActionsFactory : public ActionPlannerStrategiesFactory {
 public:
  Ref<IActionPlannerStrategy> CreateAction(PlannerActionType) override { return offers; }
  Ref<TestOffers> offers;
};

class SceneSwitchActionPlannerTests : public EconomyTest {
 protected:
  void Plan(std::string_view entries) {
    config = Read(entries);
    program->BindInstance(*config);
    program->Bind<ActionsPlannerStatus>();
    program->Bind<TestActionsFactory>();
    program->Bind<SceneSwitchActionPlanner>();
    program->Run();
    program->Get<TestActionsFactory>().offers = offers;
    // Lets each offer finish as soon as it is shown; a test that needs one to stay open puts a new
    // Completion in its place.
    offers->closed.TrySet();
  }
  static std::unique_ptr<SceneSwitchActionPlannerConfig> Read(std::string_view entries) {
    auto read = std::make_unique<SceneSwitchActionPlannerConfig>();
    const auto problems =
        ReadJson(R"({"_orderActionInfosInfos": [)" + std::string(entries) + "]}", *read, JsonMode::Authored);
    // The message is evaluated only if the expectation fails, so front isn't called on an empty
    // list.
    EXPECT_TRUE(problems.empty()) << problems.front().ToText();
    return read;
  }
  // Unloads the current module and begins a new one.
  template <class TToken>
  void Enter() {
    Leave();
    module = New<Container>("module", program.Get());
    // Leave has cancelled the old source, so the new module needs one whose token isn't cancelled
    // yet.
    lifetime = CancellationSource();
    module->BindInstance(New<TToken>());
    module->BindValue(lifetime.Token());
    module->Bind<GameConditionsController>();
    module->Run();
    auto& history = program->Get<ModuleHistory>();
    history.SendModuleLoaded(*module);
    history.SendModuleBegan(*module);
    Advance(2 * Frame);
  }
  void Leave() {
    if (!module) return;
    // Work tied to the module is cancelled while its container is still open. Further down, module
    // becomes null before Close runs, so another Leave, such as the destructor's, returns at the
    // check above.
    lifetime.Cancel();
    program->Get<ModuleHistory>().SendModuleUnloaded(*module);
    std::exchange(module, nullptr)->Close();
  }
  ~SceneSwitchActionPlannerTests() override { Leave(); }

  std::unique_ptr<SceneSwitchActionPlannerConfig> config;
  Ref<TestOffers> offers = New<TestOffers>();
  Ref<Container> module;
  CancellationSource lifetime;
};

std::string Offers(const std::string& more) { return R"({"_actionType": "ShowOffersPopup", )" + more + "}"; }
std::string FarmsPassed(int count) {
  return R"("_condition": {"$type": "LevelsPassedConditionData", "_targetLevelsPassed": )" + std::to_string(count) +
         "}";
}

TEST_F(SceneSwitchActionPlannerTests, RunsOnlyWhenTheFarmFollowsTheMap) {
  Plan(Offers(FarmsPassed(0)));
  Enter<GameplayToken>();
  EXPECT_EQ(offers->shown, 0) << "the game has only just begun";
  Enter<GameplayToken>();
  EXPECT_EQ(offers->shown, 0) << "the next farm";
  Enter<MapToken>();
  EXPECT_EQ(offers->shown, 0);
  Enter<GameplayToken>();
  EXPECT_EQ(offers->shown, 1);
}

TEST_F(SceneSwitchActionPlannerTests, SkipsDisabledUnmetAndCoolingDownActions) {
  Time::Advance(600);  // played before a restart
  // All four entries count into the same offers, but the first is disabled, the second needs a
  // passed farm and the third has a condition that isn't met. So shown counts runs of the last
  // entry alone.
  Plan(Offers(R"("_isEnable": false, )" + FarmsPassed(0)) + "," + Offers(FarmsPassed(1)) + "," +
       Offers(R"("_condition": {"$type": "ShopObjectsCountByShopZoneIdConditionData"})") + "," +
       Offers(R"("_durationBetweenExecutionActionInMinutes": 5, )" + FarmsPassed(0)));
  const auto comeBack = [&] {
    Enter<MapToken>();
    Enter<GameplayToken>();
    return offers->shown;
  };
  // The 600 seconds from before Plan don't count towards the five minutes. The 300 added next do,
  // and each run starts the wait anew.
  EXPECT_EQ(comeBack(), 0) << "not in the first five minutes";
  Time::Advance(300);
  EXPECT_EQ(comeBack(), 1);
  EXPECT_EQ(comeBack(), 1);
  Time::Advance(300);
  EXPECT_EQ(comeBack(), 2);
}

TEST_F(SceneSwitchActionPlannerTests, StopsWhenTheFarmIsUnloaded) {
  Plan(Offers(FarmsPassed(0)) + "," + Offers(FarmsPassed(0)));
  // Replaces the one that Plan completed. While the first offer is open the second entry has to
  // wait, and its start after Leave would raise shown to 2.
  offers->closed = {};
  Enter<MapToken>();
  Enter<GameplayToken>();
  EXPECT_EQ(offers->shown, 1);
  Leave();
  offers->closed.TrySet();
  Advance(1);
  EXPECT_EQ(offers->shown, 1);
}

}  // namespace
}  // namespace Tidewell
