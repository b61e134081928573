#pragma once
#include "game/Game.h"
#include "game/conditions/ICondition.h"

namespace Tidewell {

class ConditionsFactory;

// Creates conditions from their data and caches them by SystemId, so that callers with equal data share one instance. A
// completed condition is disposed a second later; the next request creates a new one.
class GameConditionsController : public Object, public IDisposable {
 public:
  void Construct(Container& container);
  void Dispose() override;

  // Never null. If the condition cannot be created, logs an error and returns one that never completes.
  Ref<IReadOnlyCondition> GetCondition(const IConditionData& data);
  // Read or subscribe at once; do not store the reference, which dangles after the condition is released.
  const Property<bool>& ObserveCondition(const IConditionData& data) { return GetCondition(data)->IsCompleted(); }

 private:
  struct ConditionSub {
    Ref<ICondition> Condition;
    Subscription Sub;
  };
  Ref<ICondition> CreateCondition(const IConditionData& data);
  void OnConditionCompleted(const std::string& systemId);

  static constexpr double ConditionDisposeDelay = 1;  // seconds
  std::shared_ptr<ConditionsFactory> _factory;
  std::map<std::string, ConditionSub> _activeConditions;
};

}  // namespace Tidewell
