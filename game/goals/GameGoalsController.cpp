/*
 * Sorts the configured goals into three lists, waiting, active and ready for reward, and moves
 * them along as their conditions complete. Begin restores the lists from the saved profile and the
 * current conditions. After that, condition callbacks carry a goal from waiting to active and from
 * active to ready, and TakeReward pays out and ends its path. The profile keeps the ids of ready
 * and taken goals and the start times of active ones, so a later Begin can pick up from there.
 */
#include "game/goals/GameGoalsController.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/BaseGoalsConfig.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

void GameGoalsController::Construct(GoalsProfile& goalsProfile, CurrencyStorage& currencyStorage,
                                    AnalyticsService& analyticsService, PlayedTimeProvider& playedTimeProvider,
                                    GameConditionsController& conditionsController, ILevelConfigs& configs,
                                    CommonProfile& commonProfile) {
  _goalsProfile = &goalsProfile;
  _currencyStorage = &currencyStorage;
  _analyticsService = &analyticsService;
  _playedTimeProvider = &playedTimeProvider;
  _conditionsController = &conditionsController;
  _configs = &configs;
  _commonProfile = &commonProfile;
}

void GameGoalsController::Begin() {
  // Filled before the counts are observed, because three empty lists would set the completion
  // flag, and nothing here clears it again.
  FillCompletedAndActiveGoalsModels();
  for (const auto* count : {&_waitEnableGoalModelInfos.CountProperty(), &_notSortedActiveGoalModelInfos.CountProperty(),
                            &_readyGetRewardsGoalModelInfos.CountProperty()}) {
    _fullCompletedListenerDisposable += count->Subscribe([this](std::size_t) {
      if (_waitEnableGoalModelInfos.IsEmpty() && _notSortedActiveGoalModelInfos.IsEmpty() &&
          _readyGetRewardsGoalModelInfos.IsEmpty())
        _isFullCompleted = true;
    });
  }
}

void GameGoalsController::Dispose() {
  _waiterCompletedGoals.Dispose();
  _fullCompletedListenerDisposable.Dispose();
  _isFullCompleted.Dispose();
}

void GameGoalsController::FillCompletedAndActiveGoalsModels() {
  for (const GoalConfigInfo& goal : GoalsConfig().GoalsInfo()) {
    if (!goal.ConditionData) continue;  // invalid data, reported when it was loaded
    // A taken reward ends the goal: it gets no model. This check comes before the ready one, so a
    // goal can't be offered again.
    if (_goalsProfile->GoalsTakedRewards.Contains(goal.Id)) continue;
    // Completion was saved earlier, so the reward is offered again without asking the condition.
    if (_goalsProfile->GoalsReadyTakeRewards.Contains(goal.Id)) {
      _readyGetRewardsGoalModelInfos.Add(New<CompletedGoalModelInfo>(goal));
      continue;
    }
    // With no enabling condition to wait for, the goal starts right away.
    if (!goal.IsEnablingByCondition || !goal.EnablingConditionData) {
      ListeningGoalCompleted(goal);
      continue;
    }
    const auto enabling = _conditionsController->GetCondition(*goal.EnablingConditionData);
    if (enabling->IsCompleted()) {
      ListeningGoalCompleted(goal);
      continue;
    }
    _waitEnableGoalModelInfos.Add(&goal);
    // The callback refers to the configuration's own element, not to a copy, so that element must
    // stay in place while the subscription lives.
    _waiterCompletedGoals += WhenTrue(enabling->IsCompleted(), [this, &goal] {
      _waitEnableGoalModelInfos.Remove(&goal);
      ListeningGoalCompleted(goal);
    });
  }
}

void GameGoalsController::ListeningGoalCompleted(const GoalConfigInfo& goal) {
  const auto condition = _conditionsController->GetCondition(*goal.ConditionData);
  // A goal that is already complete skips the active list, and no start event is logged for it.
  if (condition->IsCompleted()) {
    OfferReward(goal);
    return;
  }
  // A saved entry means the goal was started before. Keeping it makes the durations run from the
  // first start and avoids a second start event.
  if (!_goalsProfile->ActiveGoalsTimeInfo.Contains(goal.Id)) {
    _goalsProfile->ActiveGoalsTimeInfo.Set(
        goal.Id, PlayedTimeInfo(_playedTimeProvider->GetPlayedTime(), InternetTime::UtcNow()));
    _analyticsService->LogEvent(GoalStartedEvent(goal.Id, Location()));
  }
  const auto model = New<ProgressGoalModelInfo>(goal, condition);
  // The condition was incomplete above, so the callback waits for a later change, by which time
  // the model is in the list.
  _waiterCompletedGoals += WhenTrue(condition->IsCompleted(), [this, model] { OnGoalCompleted(model); });
  _notSortedActiveGoalModelInfos.Add(model);
}

void GameGoalsController::OnGoalCompleted(Ref<ProgressGoalModelInfo> model) {
  const GoalConfigInfo& goal = model->GoalInfo();
  _notSortedActiveGoalModelInfos.Remove(model);
  OfferReward(goal);
  PlayedTimeInfo* start = _goalsProfile->ActiveGoalsTimeInfo.Find(goal.Id);
  if (!start) return;
  const auto seconds = InternetTime::TimeSince(start->RealTime).Ticks() / TimeSpan::TicksPerSecond;
  // Played time is divided by 1000 and cut to whole seconds: 125900 - 5400 = 120500 gives 120.
  const auto playedSeconds = static_cast<int>((_playedTimeProvider->GetPlayedTime() - start->GameTime) / 1000);
  _analyticsService->LogEvent(GoalCompletedEvent(goal.Id, seconds, playedSeconds, Location()));
  // Removed after the last use of `start`, which points into this entry.
  _goalsProfile->ActiveGoalsTimeInfo.Remove(goal.Id);
}

void GameGoalsController::OfferReward(const GoalConfigInfo& goal) {
  _readyGetRewardsGoalModelInfos.Add(New<CompletedGoalModelInfo>(goal));
  // Saved so that the next Begin offers the reward again if it isn't taken now.
  _goalsProfile->GoalsReadyTakeRewards.Add(goal.Id);
}

void GameGoalsController::TakeReward(Ref<CompletedGoalModelInfo> model) {
  if (!_readyGetRewardsGoalModelInfos.Contains(model)) return;  // the button was pressed twice
  const GoalConfigInfo& goal = model->GoalInfo();
  _currencyStorage->AddCurrency(goal.RewardType, goal.RewardValue, {"Goals reward collected", goal.Id});
  _readyGetRewardsGoalModelInfos.Remove(model);
  _goalsProfile->GoalsReadyTakeRewards.Remove(goal.Id);
  // From here on, FillCompletedAndActiveGoalsModels skips the goal.
  _goalsProfile->GoalsTakedRewards.Add(goal.Id);
}

const BaseGoalsConfig& GameGoalsController::GoalsConfig() const { return _configs->GoalsConfig(); }

// Counts all configured goals, whatever their state.
int GameGoalsController::TotalGoals() const { return static_cast<int>(GoalsConfig().GoalsInfo().size()); }

std::vector<Ref<ProgressGoalModelInfo>> GameGoalsController::GetActiveGoalsSortedByConfig() const {
  std::vector<Ref<ProgressGoalModelInfo>> sorted(_notSortedActiveGoalModelInfos.begin(),
                                                 _notSortedActiveGoalModelInfos.end());
  // The goals are elements of one vector, so address order is configuration order.
  std::sort(sorted.begin(), sorted.end(), [](const auto& a, const auto& b) { return &a->GoalInfo() < &b->GoalInfo(); });
  return sorted;
}

int GameGoalsController::Location() const { return _commonProfile->LevelNumber(); }

}  // namespace Tidewell
