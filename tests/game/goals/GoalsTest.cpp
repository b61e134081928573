/*
 * Plays three linked goals through a controller module on top of the economy fixture. Earned money
 * feeds the conditions, a goal that is met moves from the active to the ready list, and TakeReward
 * pays it out, which can complete another goal. The profile comes from the program container and
 * outlives the module, so closing and rebuilding the module imitates a restart.
 */
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalListenerChangeCurrency.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class GoalsTest : public EconomyTest {
 protected:
  GoalsTest() {
    // boost waits for earn. The target of rich lies 40 above that of earn, exactly the reward of
    // earn, so earning 100 and taking the reward completes rich as well.
    AuthorGoals(R"({"_goalsInfo": [
        {"_id": "boost", "_description": "Take a boost", "_rewardType": "Coins", "_rewardValue": 2,
         "_isEnablingByCondition": true,
         "_enablingConditionData": {"$type": "AnyGoalConditionData", "_goalId": "earn"},
         "_conditionData": {"$type": "CollectBuffsConditionData", "_countBuffs": 1}},
        {"_id": "earn", "_description": "Earn {1}", "_rewardType": "Money", "_rewardValue": 40,
         "_conditionData": {"$type": "CurrencyAccumulatedConditionData", "_typeCurrency": "Money",
                            "_targetAccumulatedCurrency": 100}},
        {"_id": "rich", "_description": "Earn {1}", "_rewardType": "Money", "_rewardValue": 1,
         "_conditionData": {"$type": "CurrencyAccumulatedConditionData", "_typeCurrency": "Money",
                            "_targetAccumulatedCurrency": 140}}
      ]})");
    StartModule();
  }
  ~GoalsTest() override { module->Close(); }

  void StartModule() {
    // The old module is closed first, so that two controllers never work on the same profile at
    // once.
    if (module) module->Close();
    module = New<Container>("module", program.Get());
    module->Bind<FarmConditionKinds>();
    module->Bind<GameConditionsController>().DisposeOrder(-10);
    module->Bind<GameGoalsController>();
    module->Bind<GoalListenerChangeCurrency>();
    module->Run();
    Goals().Begin();
  }
  GameGoalsController& Goals() { return module->Get<GameGoalsController>(); }
  std::vector<std::string> Active() {
    std::vector<std::string> ids;
    for (const auto& goal : Goals().GetActiveGoalsSortedByConfig()) ids.push_back(goal->GoalInfo().Id);
    return ids;
  }
  std::vector<std::string> Ready() {
    std::vector<std::string> ids;
    for (const auto& goal : Goals().ReadyGetRewardsGoalModelInfos()) ids.push_back(goal->Id());
    return ids;
  }

  GoalsProfile& saved = program->Get<GoalsProfile>();
  Ref<Container> module;
};

TEST_F(GoalsTest, ObsProgressUpdatedEmitsTheCurrentProgressAndEachChange) {
  // boost is still waiting to be enabled, so the first active goal is earn.
  const auto goal = Goals().GetActiveGoalsSortedByConfig().at(0);
  std::vector<int> progress;
  const Subscription subscription = goal->ObsProgressUpdated().Subscribe(
      [&](const ProgressGoalModelInfo* model) { progress.push_back(model->Condition().CurrentProgress()); });

  Earn(30);

  EXPECT_THAT(progress, ElementsAre(0, 30));
}

TEST_F(GoalsTest, CompletedGoalEnablesItsSuccessorAndPaysOnce) {
  EXPECT_THAT(Active(), ElementsAre("earn", "rich"));
  EXPECT_EQ(Goals().CountWaitEnableGoals(), 1);

  Advance(3.5);
  Earn(60);
  // Spending does not lower the accumulated sum: earn needs 100 and sees 120, though the balance
  // ends at 60.
  currencies.RemoveCurrency(ConsumableCurrencyTypes::Money, 60, {"spend", "it"});
  Earn(60);  // 120 earned in total
  EXPECT_THAT(Active(), ElementsAre("boost", "rich"));
  EXPECT_THAT(Ready(), ElementsAre("earn"));
  // The 3.5 s are reported as 3, cut and not rounded.
  EXPECT_THAT(events, testing::Contains(HasSubstr(
                          R"("Quest Complete" {"quest":"earn","duration":3,"duration_gametime":3,"location":1})")));

  // Kept in a local because the goal leaves the ready list with the first call. The second call
  // must pay nothing: 60 + 40 = 100. The total earned is now 160, past the 140 of rich.
  const auto reward = Goals().ReadyGetRewardsGoalModelInfos()[0];
  Goals().TakeReward(reward);
  Goals().TakeReward(reward);
  EXPECT_EQ(Balance(), 100);
  EXPECT_THAT(Ready(), ElementsAre("rich"));  // the reward counts as earned money
  EXPECT_FALSE(Goals().IsFullCompleted());
}

TEST_F(GoalsTest, GoalThatStartedInTheFutureIsReportedWithoutANegativeDuration) {
  // Puts the saved start a year ahead, as if the clock had been set back since. The negative
  // difference is reported as 0.
  saved.ActiveGoalsTimeInfo.Find("earn")->RealTime += TimeSpan::FromDays(365);

  Earn(100);

  EXPECT_THAT(events, testing::Contains(HasSubstr(R"("Quest Complete" {"quest":"earn","duration":0,)")));
}

TEST_F(GoalsTest, GoalStatesSurviveARestart) {
  Earn(100);
  // 100 + 40 meets the target of rich exactly, and reaching it is enough.
  Goals().TakeReward(Goals().ReadyGetRewardsGoalModelInfos()[0]);
  const auto starts = [&] {
    return std::count_if(events.begin(), events.end(), [](auto& event) { return event.starts_with("\"Quest Start"); });
  };
  // One start for each goal, boost included. The restart below must not send them again.
  EXPECT_EQ(starts(), 3);
  StartModule();
  EXPECT_THAT(Active(), ElementsAre("boost"));
  EXPECT_THAT(Ready(), ElementsAre("rich"));
  EXPECT_EQ(starts(), 3);

  saved.CollectedBuffs = 1;
  // The ready list is fetched anew each time, as a paid goal leaves it. The two rounds take boost
  // and rich.
  for (int i = 0; i < 2; ++i) Goals().TakeReward(Goals().ReadyGetRewardsGoalModelInfos()[0]);
  EXPECT_TRUE(Goals().IsFullCompleted());
  EXPECT_THAT(saved.GoalsReadyTakeRewards.Items(), IsEmpty());
  StartModule();
  EXPECT_TRUE(Goals().IsFullCompleted());
}

TEST_F(GoalsTest, GoalAlreadyMetAtStartIsReadyWithoutAStartEvent) {
  // Closed before the profile is edited, so that no running goal reacts. Without start times the
  // goals then count as never started.
  module->Close();
  saved.ActiveGoalsTimeInfo.Clear();
  saved.GetAccumulatedCurrencyRx(ConsumableCurrencyTypes::Money) = 500;
  events.clear();
  StartModule();
  // 500 is past both targets. Meeting earn is enough to enable boost, without its reward being
  // taken.
  EXPECT_THAT(Ready(), ElementsAre("earn", "rich"));
  EXPECT_THAT(events, ElementsAre(HasSubstr(R"("Quest Start" {"quest":"boost")")));
}

TEST_F(GoalsTest, UnknownGoalIdLogsAnErrorAndNeverCompletes) {
  const auto record = Authored<GoalConfigInfo>(
      R"({"_id": "x", "_description": "x", "_rewardType": "Money", "_rewardValue": 1,
          "_conditionData": {"$type": "AnyGoalConditionData", "_goalId": "fly"}})");
  // An unknown id gives a false result and a logged problem, not an exception.
  EXPECT_FALSE(module->Get<GameConditionsController>().ObserveCondition(*record.ConditionData));
  EXPECT_THAT(problems, ElementsAre(HasSubstr("not exist id 'fly'")));
}

}  // namespace
}  // namespace Tidewell
