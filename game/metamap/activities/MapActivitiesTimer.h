#pragma once
#include "game/Game.h"

namespace Tidewell {

class InGameTimer;

// The countdown to the next map activity.
class MapActivitiesTimer : public Object, public IDisposable {
 public:
  void Construct(InGameTimer& timer) { _timer = &timer; }
  // Does not restart a running countdown. Returns the signal of its completion in both cases.
  const Signal& TryStartTimer(float seconds);
  void Dispose() override;

 private:
  InGameTimer* _timer = nullptr;
  Subscription _timerDisposable;
  Signal _obsTimerCompleted;
};

}  // namespace Tidewell
