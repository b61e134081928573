#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"
#include "game/goals/GoalModels.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
class PlayedTimeProvider;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class BaseGoalsConfig;
struct ILevelConfigs;
class GameConditionsController;
class GoalsProfile;

// Tracks the goals of the current farm or mall. Each goal is first waiting for its enabling condition, then active, then
// ready for its reward, and is dropped when the reward is taken.
class GameGoalsController : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(GoalsProfile& goalsProfile, CurrencyStorage& currencyStorage, AnalyticsService& analyticsService,
                 PlayedTimeProvider& playedTimeProvider, GameConditionsController& conditionsController,
                 ILevelConfigs& configs, CommonProfile& commonProfile);
  void Begin() override;
  void Dispose() override;

  // Pays the reward; does nothing if it was already taken.
  void TakeReward(Ref<CompletedGoalModelInfo> goal);

  const BaseGoalsConfig& GoalsConfig() const;
  int TotalGoals() const;
  int CountWaitEnableGoals() const { return static_cast<int>(_waitEnableGoalModelInfos.Count()); }
  // In order of activation.
  const ReactiveList<Ref<ProgressGoalModelInfo>>& NotSortedActiveGoalModelInfos() const {
    return _notSortedActiveGoalModelInfos;
  }
  // In configuration order, which is the display order.
  std::vector<Ref<ProgressGoalModelInfo>> GetActiveGoalsSortedByConfig() const;
  const ReactiveList<Ref<CompletedGoalModelInfo>>& ReadyGetRewardsGoalModelInfos() const {
    return _readyGetRewardsGoalModelInfos;
  }
  // Becomes true when no goal is waiting, active or ready, and stays true.
  const Property<bool>& IsFullCompleted() const { return _isFullCompleted; }

 private:
  void FillCompletedAndActiveGoalsModels();
  void ListeningGoalCompleted(const GoalConfigInfo& goal);
  void OnGoalCompleted(Ref<ProgressGoalModelInfo> goal);
  void OfferReward(const GoalConfigInfo& goal);
  int Location() const;

  GoalsProfile* _goalsProfile = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  PlayedTimeProvider* _playedTimeProvider = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  ILevelConfigs* _configs = nullptr;
  CommonProfile* _commonProfile = nullptr;
  ReactiveList<const GoalConfigInfo*> _waitEnableGoalModelInfos;
  ReactiveList<Ref<ProgressGoalModelInfo>> _notSortedActiveGoalModelInfos;
  ReactiveList<Ref<CompletedGoalModelInfo>> _readyGetRewardsGoalModelInfos;
  Property<bool> _isFullCompleted;
  Subscriptions _waiterCompletedGoals;
  Subscriptions _fullCompletedListenerDisposable;
};

}  // namespace Tidewell
