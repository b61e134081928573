#pragma once
#include "game/conditions/BaseCondition.h"

namespace Tidewell {

// Base of the kinds that can say how far the player is.
template <class TData>
class ProgressCondition : public BaseCondition<TData> {
 public:
  const Property<int>& CurrentProgress() const override { return _currentProgress; }

 protected:
  // Completes when the value reaches the target, maybe at once. The progress is the value on its way there.
  void FollowToTarget(const Property<int>& value) {
    const int target = this->TargetProgress();
    this->LifeCycleDisposables += value.Subscribe([target, this](int now) {
      if (!this->IsCompletedInternal) _currentProgress = std::clamp(now, 0, std::max(target, 0));
    });
    this->CompleteAt(target, value);
  }

  Property<int> _currentProgress;
};

}  // namespace Tidewell
