#pragma once
#include "game/Game.h"
#include "game/foundation/config/IConditionData.h"

namespace Tidewell {

// An observable requirement. Once completed, it stays completed.
struct IReadOnlyCondition {
  virtual ~IReadOnlyCondition() = default;
  virtual const Property<bool>& IsCompleted() const = 0;
  // Conditions without progress report 0 of 0; CurrentProgress() logs an error for them.
  virtual const Property<int>& CurrentProgress() const = 0;
  virtual int TargetProgress() const = 0;
  virtual const std::string& Description() const = 0;
};

// Adds the lifecycle methods that GameConditionsController calls.
struct ICondition : IReadOnlyCondition {
  virtual const std::string& SystemId() const = 0;
  virtual void Initialize(const IConditionData& data) = 0;
  virtual void Dispose() = 0;
};

}  // namespace Tidewell
