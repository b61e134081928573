/*
 * Runs at most one countdown at a time and signals its end; a request made during a countdown
 * joins it, and its own duration is ignored.
 */
#include "game/metamap/activities/MapActivitiesTimer.h"

#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

const Signal& MapActivitiesTimer::TryStartTimer(float seconds) {
  if (!_timerDisposable) {
    _timerDisposable = _timer->StartTimer(seconds, [this] {
      // Released before the signal is sent, so that a handler asking for the next countdown gets a
      // new one.
      _timerDisposable.Dispose();
      _obsTimerCompleted.Send();
    });
  }
  return _obsTimerCompleted;
}

void MapActivitiesTimer::Dispose() {
  _timerDisposable.Dispose();
  _obsTimerCompleted.Dispose();
}

}  // namespace Tidewell
