/*
 * Checks when MallApplicationFocusActionPlanner starts its action as the player comes back to the
 * application. ReturnAfter takes the focus away, moves the clock and gives the focus back, and the
 * counting action behind the replaced factory shows whether a run began. Activated has to be
 * called first, and a run that is still open holds back the next.
 */
#include "game/app/planners/ActionPlannerStrategiesFactory.h"
#include "game/app/planners/ActionPlanners.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

// Stays open until `closed` is set, then throws if `fails`.
class CountedAction : public Object, public IActionPlannerStrategy {
 public:
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowOffersPopup; }
  Task<> ExecuteAsync(CancellationToken) override {
    // Counted before the wait, so a run that stays open or fails is in the count too.
    ++runs;
    co_await closed;
    if (fails) throw std::runtime_error("popup is missing");
  }
  int runs = 0;
  bool fails = false;
  Completion<> closed;
};

class CountedActionFactory : public ActionPlannerStrategiesFactory {
 public:
  Ref<IActionPlannerStrategy> CreateAction(PlannerActionType) override { return action; }
  Ref<CountedAction> action;
};

// A planner whose one action needs five minutes without focus.
class FocusActionPlannerTests : public EconomyTest {
 protected:
  FocusActionPlannerTests() {
    program->BindValue(Authored<MallApplicationFocusActionPlannerConfig>(
        R"({"_orderActionInfosInfos": [{"_isIgnoreCondition": true, "_timeOffApplicationToActivate": 5}]})"));
    program->BindInstance(scene->Create("MonoFacade")->Add<MonoFacade>());
    program->Bind<GameConditionsController>();
    program->Bind<ActionsPlannerStatus>();
    program->Bind<CountedActionFactory>();
    program->Bind<MallApplicationFocusActionPlanner>();
    program->Run();
    // The container makes the factory, so the action is handed over afterwards; without it
    // CreateAction would return null.
    program->Get<CountedActionFactory>().action = action;
  }
  void Activate() { program->Get<MallApplicationFocusActionPlanner>().Activated(); }
  // Returns how often the action has run so far.
  int ReturnAfter(double minutes) {
    application.SetFocus(false);
    // The clock jumps without any frames: 6 minutes add 360 seconds, above the limit of 300, while
    // 4 add only 240.
    clockShift += minutes * 60;
    application.SetFocus(true);
    Advance(Frame);
    return action->runs;
  }

  Ref<CountedAction> action = New<CountedAction>();
};

TEST_F(FocusActionPlannerTests, RunsOnlyWhenActivatedAfterALongAbsenceAndNotTwiceAtOnce) {
  EXPECT_EQ(ReturnAfter(6), 0) << "not activated";
  Activate();
  EXPECT_EQ(ReturnAfter(4), 0);
  EXPECT_EQ(ReturnAfter(6), 1);
  EXPECT_EQ(ReturnAfter(6), 1) << "the action is still open";
  action->closed.TrySet();
  EXPECT_EQ(ReturnAfter(6), 2);
}

TEST_F(FocusActionPlannerTests, FailedActionDoesNotBlockLaterRuns) {
  Activate();
  action->fails = true;
  // Already complete, so each run passes the wait and throws at once.
  action->closed.TrySet();
  EXPECT_EQ(ReturnAfter(6), 1);
  EXPECT_EQ(ReturnAfter(6), 2);
}

}  // namespace
}  // namespace Tidewell
