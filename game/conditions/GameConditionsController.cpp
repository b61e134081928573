/*
 * Turns condition data into live, shared conditions and releases them after completion.
 * GetCondition looks in the cache by SystemId and, on a miss, has CreateCondition ask the factory,
 * with UnmetCondition as the fallback. The classes at the top connect a kind of data to a profile
 * value: most of the work is a subscription made in Initialize, which later sets the completed
 * flag. That flag starts a delayed callback that takes the condition out of the cache and disposes
 * it. Construct must run before the first request, because it creates the factory and registers
 * the kinds.
 */
#include "game/conditions/GameConditionsController.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/conditions/IConditionKinds.h"
#include "game/conditions/kinds/CompositeCondition.h"
#include "game/conditions/kinds/GoalCondition.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {
namespace {

class CurrencyAccumulatedCondition : public ProgressCondition<CurrencyAccumulatedConditionData> {
 public:
  void Construct(GoalsProfile& goalsProfile) { _goalsProfile = &goalsProfile; }
  int TargetProgress() const override { return Data().TargetAccumulatedCurrency(); }

 private:
  // Progress is clamped to the target: with a target of 500, a total of 620 shows as 500 and
  // completes the condition.
  void Initialize() override { FollowToTarget(_goalsProfile->GetAccumulatedCurrencyRx(Data().TypeCurrency())); }

  GoalsProfile* _goalsProfile = nullptr;
};

class CollectBuffsCondition : public ProgressCondition<CollectBuffsConditionData> {
 public:
  void Construct(GoalsProfile& goalsProfile) { _goalsProfile = &goalsProfile; }
  int TargetProgress() const override { return Data().CountBuffs(); }

 private:
  // The count covers all farms, so a new condition can start partly filled or complete at once.
  void Initialize() override { FollowToTarget(_goalsProfile->CollectedBuffs); }

  GoalsProfile* _goalsProfile = nullptr;
};

class LevelsPassedCondition : public BaseCondition<LevelsPassedConditionData> {
 public:
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }

 private:
  // Sets completion only and reports no progress, in line with HasProgress() returning false in
  // the data.
  void Initialize() override { CompleteAt(Data().TargetLevelsPassed(), _commonProfile->LevelsPassedCount); }

  CommonProfile* _commonProfile = nullptr;
};

class FarmLevelCondition : public ProgressCondition<FarmLevelConditionData> {
 public:
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }
  int TargetProgress() const override { return 1; }

 private:
  void Initialize() override {
    LifecycleSubscriptions += _commonProfile->LevelsPassedCount.Subscribe([this](int farmsFinished) {
      // Completion is final: once the check has passed, later counts change neither the progress
      // nor the flag, even if the check would fail for them.
      if (IsCompletedInternal) return;
      const bool isMet = Data().IsMetAt(farmsFinished);
      _currentProgress = isMet ? TargetProgress() : farmsFinished;
      // Set after the progress, so that whoever reacts to completion already reads a progress of
      // 1.
      if (isMet) IsCompletedInternal = true;
    });
  }
  std::string GetDescription() const override { return "Check farm level"; }

  CommonProfile* _commonProfile = nullptr;
};

// Null object for a condition that cannot be created: the feature that depends on it stays locked.
class UnmetCondition : public BaseCondition<IConditionData> {
 public:
  // Overrides the base so that the progress can be read without the error logged for conditions
  // that have none.
  const Property<int>& CurrentProgress() const override { return _currentProgress; }

 protected:
  // Subscribes to nothing, so nothing here ever sets the completed flag.
  void Initialize() override {}

 private:
  Property<int> _currentProgress;
};

}  // namespace

void GameConditionsController::Construct(Container& container) {
  _factory = std::make_shared<ConditionsFactory>(container);
  _factory->Map<CompositeConditionData, CompositeCondition>();
  _factory->Map<CurrenMallGoalConditionData, GoalCondition>();
  _factory->Map<CurrencyAccumulatedConditionData, CurrencyAccumulatedCondition>();
  _factory->Map<CollectBuffsConditionData, CollectBuffsCondition>();
  _factory->Map<LevelsPassedConditionData, LevelsPassedCondition>();
  _factory->Map<FarmLevelConditionData, FarmLevelCondition>();
  // Modes add their own kinds here, after the shared ones, so this controller needs no knowledge
  // of their types.
  for (const IConditionKinds* kinds : container.GetAll<IConditionKinds>()) kinds->AddTo(*_factory);
}

void GameConditionsController::Dispose() {
  // The map is emptied before the loop, so a call that comes back into the controller during
  // disposal can't change the container being iterated.
  for (auto& [id, active] : std::exchange(_activeConditions, {})) {
    // Cancels the delayed callback, which captures `this` and must not run once the controller is
    // gone.
    active.Sub.Dispose();
    active.Condition->Dispose();
  }
}

Ref<IReadOnlyCondition> GameConditionsController::GetCondition(const IConditionData& data) {
  // Only the id is compared: data objects with the same SystemId get the same condition, whichever
  // object came first.
  const auto active = _activeConditions.find(data.SystemId());
  if (active != _activeConditions.end()) return active->second.Condition;

  const Ref<ICondition> condition = CreateCondition(data);
  // Copied for the callback, which runs later, when `data` may no longer exist.
  const std::string id = data.SystemId();
  // Dispose after a delay, so that callers can still read and subscribe to a condition that has just completed.
  auto sub = condition->IsCompleted()
                 .AsStream()
                 .Where([](bool isCompleted) { return isCompleted; })
                 .First()
                 .Delay(ConditionDisposeDelay)
                 .Subscribe([this, id](bool) { OnConditionCompleted(id); });
  _activeConditions.emplace(id, ConditionSub{condition, std::move(sub)});
  return condition;
}

Ref<ICondition> GameConditionsController::CreateCondition(const IConditionData& data) {
  try {
    // A null result and a std::exception both lead to the fallback below, so one bad record
    // doesn't stop the caller.
    if (Ref<ICondition> condition = _factory->TryCreate(data)) return condition;
  } catch (const std::exception& error) {  // a dependency is not bound in this module
    Log::Error("Cannot create the condition " + data.SystemId() + ": " + error.what());
  }
  // Made without the factory, so it has to be given its data here.
  const Ref<ICondition> unmet = New<UnmetCondition>();
  unmet->Initialize(data);
  return unmet;
}

void GameConditionsController::OnConditionCompleted(const std::string& systemId) {
  // The entry leaves the map before Dispose runs, so a request made from then on creates a new
  // condition. If the id is no longer cached, extract returns an empty node and nothing happens.
  if (auto done = _activeConditions.extract(systemId)) done.mapped().Condition->Dispose();
}

}  // namespace Tidewell
