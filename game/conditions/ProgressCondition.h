#pragma once
#include "game/conditions/BaseCondition.h"

namespace Tidewell {

// Base class of conditions that report progress towards a target.
template <class TData>
class ProgressCondition : public BaseCondition<TData> {
 public:
  const Property<int>& CurrentProgress() const override { return _currentProgress; }

 protected:
  // Mirrors `value`, clamped to the target, as the progress, and completes when it reaches the target (possibly at
  // once).
  void FollowToTarget(const Stream<int>& value) {
    const int target = this->TargetProgress();
    this->LifecycleSubscriptions += value.Subscribe([target, this](int now) {
      if (!this->IsCompletedInternal) _currentProgress = std::clamp(now, 0, std::max(target, 0));
    });
    this->CompleteAt(target, value);
  }

  Property<int> _currentProgress;
};

}  // namespace Tidewell
