#pragma once
#include "game/Game.h"
#include "game/conditions/ICondition.h"

namespace Tidewell {

class ConditionsFactory;

// Watches whether requirements are met. Everybody who asks for the same one shares its condition; a condition that is
// met goes a second later, and the next one who asks gets a new one.
class GameConditionsController : public Object, public IDisposable {
 public:
  void Construct(Container& container);
  void Dispose() override;

  // Never null. Where no condition can be made, the log tells, and the answer is one that is never met.
  Ref<IReadOnlyCondition> GetCondition(const IConditionData& data);
  // To be read or listened to at once, not to be kept.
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
