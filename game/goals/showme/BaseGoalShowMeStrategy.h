#pragma once
#include "framework/core/util/CoreLogger.h"
#include "game/goals/showme/IGoalShowMeStrategy.h"

namespace Tidewell {

// Base class of show-me strategies for the condition data type TConditionData.
template <class TConditionData>
class BaseGoalShowMeStrategy : public Object, public IGoalShowMeStrategy {
 public:
  void Initialize(const IConditionData& data) override {
    _data = dynamic_cast<const TConditionData*>(&data);
    if (!_data)
      CoreLogger::LogError(TypeName(typeid(*this)),
                           "Throw incorrect data type! Expected TConditionData, got " + TypeName(typeid(data)) + "!");
  }

 protected:
  // Null if Initialize was given data of another type.
  const TConditionData* Data() const { return _data; }

 private:
  const TConditionData* _data = nullptr;
};

}  // namespace Tidewell
