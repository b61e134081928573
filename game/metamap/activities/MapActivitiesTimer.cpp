#include "game/metamap/activities/MapActivitiesTimer.h"

#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

const Signal& MapActivitiesTimer::TryStartTimer(float seconds) {
  if (!_timerSubscription) {
    _timerSubscription = _timer->StartTimer(seconds, [this] {
      _timerSubscription.Dispose();
      _obsTimerCompleted.Send();
    });
  }
  return _obsTimerCompleted;
}

void MapActivitiesTimer::Dispose() {
  _timerSubscription.Dispose();
  _obsTimerCompleted.Dispose();
}

}  // namespace Tidewell
