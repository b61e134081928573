#pragma once
#include "game/Game.h"

namespace Tidewell {

// Countdown timers on game time. They do not advance while the game is closed; store a DateTime for that. Dropping the
// returned subscription stops the timer without further callbacks.
//
//   _countdown = _timer->StartTimer(30, [this] { End(); }, [this](const std::string& left) { _label->SetText(left); });
class InGameTimer : public Object, public IInitializable, public IDisposable {
 public:
  using Completed = std::function<void()>;

  // onTimerUpdated gets the remaining time every frame, as text ("3m 20s") or seconds. The last value is <= 0.
  [[nodiscard]] Subscription StartTimer(float seconds, Completed onTimerCompleted,
                                        std::function<void(const std::string&)> onTimerUpdated);
  [[nodiscard]] Subscription StartTimer(float seconds, Completed onTimerCompleted,
                                        std::function<void(float)> onTimerUpdated);
  [[nodiscard]] Subscription StartTimer(float seconds, Completed onTimerCompleted);

  void Initialize() override;
  void Dispose() override;

 private:
  struct TimerModel {
    double Seconds;  // a float would accumulate rounding errors over days
    Completed OnComplete;
    std::function<void(float)> OnTimerUpdated;
    bool IsRemoved = false;
  };
  void CustomUpdate();

  std::vector<std::shared_ptr<TimerModel>> _timers;
  Subscription _updateDisposable;
};

}  // namespace Tidewell
