#pragma once
#include "game/Game.h"

namespace Tidewell {

// Countdowns for everybody. They run on game time, and only while the game runs: what must go on without it keeps a
// date instead. Dropping the subscription stops a countdown; nobody hears of it any more.
//
//   _countdown = _timer->StartTimer(30, [this] { End(); }, [this](const std::string& left) { _label->SetText(left); });
class InGameTimer : public Object, public IInitializable, public IDisposable {
 public:
  using Completed = std::function<void()>;

  // Each frame: how much is left, as a text ("3m 20s") or in seconds. The last one is just at or below zero.
  [[nodiscard]] Subscription StartTimer(float seconds, Completed onTimerCompleted,
                                        std::function<void(const std::string&)> onTimerUpdated);
  [[nodiscard]] Subscription StartTimer(float seconds, Completed onTimerCompleted,
                                        std::function<void(float)> onTimerUpdated);
  [[nodiscard]] Subscription StartTimer(float seconds, Completed onTimerCompleted);

  void Initialize() override;
  void Dispose() override;

 private:
  struct TimerModel {
    double Seconds;  // days of small steps add up
    Completed OnComplete;
    std::function<void(float)> OnTimerUpdated;
    bool IsRemoved = false;
  };
  void CustomUpdate();

  std::vector<std::shared_ptr<TimerModel>> _timers;
  Subscription _updateDisposable;
};

}  // namespace Tidewell
