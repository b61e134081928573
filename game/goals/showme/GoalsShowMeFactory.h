#pragma once
#include "game/foundation/util/BaseDataToInstanceFactory.h"
#include "game/goals/showme/IGoalShowMeStrategy.h"

namespace Tidewell {

class GoalsShowMeFactory;

// Adds a mode's show-me strategies to the factory. Bind implementations in the gameplay container.
struct IGoalShowMeKinds {
  virtual ~IGoalShowMeKinds() = default;
  // Calls factory.Map<ConditionData, Strategy>() for each pair.
  virtual void AddTo(GoalsShowMeFactory& factory) const = 0;
};

// Creates the show-me strategy for condition data, chosen by the data's exact type.
class GoalsShowMeFactory : public Object {
 public:
  void Construct(Container& container, All<IGoalShowMeKinds> kinds);

  template <class TConditionData, class TStrategy>
  void Map() {
    _strategies->Map<TConditionData, TStrategy>();
  }
  bool HasStrategy(const IConditionData& data) const { return _strategies->CanCreate(data); }
  // Logs an error and returns null without a strategy. Throws if a dependency of the strategy is not bound.
  Ref<IGoalShowMeStrategy> TryCreate(const IConditionData& data) const { return _strategies->TryCreate(data); }

 private:
  struct Strategies : BaseDataToInstanceFactory<IConditionData, IGoalShowMeStrategy> {
    using BaseDataToInstanceFactory::BaseDataToInstanceFactory;
    using BaseDataToInstanceFactory::Map;
  };

  std::optional<Strategies> _strategies;
};

}  // namespace Tidewell
