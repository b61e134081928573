#pragma once
#include "game/Game.h"
#include "game/foundation/config/IConditionData.h"

namespace Tidewell {

// A requirement that is being watched. Once met, it stays met.
struct IReadOnlyCondition {
  virtual ~IReadOnlyCondition() = default;
  virtual const Property<bool>& IsCompleted() const = 0;
  // Kinds without progress say 0 of 0.
  virtual const Property<int>& CurrentProgress() const = 0;
  virtual int TargetProgress() const = 0;
  virtual const std::string& Description() const = 0;
};

// What the GameConditionsController does with it besides.
struct ICondition : IReadOnlyCondition {
  virtual const std::string& SystemId() const = 0;
  virtual void Initialize(const IConditionData& data) = 0;
  virtual void Dispose() = 0;
};

}  // namespace Tidewell
