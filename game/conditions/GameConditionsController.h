#pragma once
#include "game/Game.h"
#include "game/conditions/ICondition.h"

namespace Tidewell {

// Watches whether requirements are met. Everybody who asks for the same one shares its condition; a condition that is met
// goes a second later, and the next one who asks gets a new one.
class GameConditionsController : public Object, public IDisposable {
 public:
  void Construct(Container& container) { _container = &container; }
  void Dispose() override;

  // Never null. What no condition can be made for is an error in the log, and never met.
  Ref<IReadOnlyCondition> GetCondition(const IConditionData& data);
  // To be read or listened to at once, not to be kept.
  const Property<bool>& ObserveCondition(const IConditionData& data) { return GetCondition(data)->IsCompleted(); }

 private:
  struct ConditionSub {
    Ref<ICondition> condition;
    Subscription sub;
  };
  Ref<IReadOnlyCondition> CreateCondition(const IConditionData& data);
  void OnConditionCompleted(const std::string& systemId);

  static constexpr double ConditionDisposeDelay = 1;  // seconds
  Container* _container = nullptr;
  std::map<std::string, ConditionSub> _activeConditions;
  Ref<ICondition> _neverMet;
  std::set<std::string> _reported;
};

}  // namespace Tidewell
