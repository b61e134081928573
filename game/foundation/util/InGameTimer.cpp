#include "game/foundation/util/InGameTimer.h"

#include "engine/core/Failure.h"
#include "engine/core/FrameLoop.h"
#include "game/foundation/util/TimerFormatter.h"

namespace Tidewell {

Subscription InGameTimer::StartTimer(float seconds, Completed onTimerCompleted,
                                     std::function<void(const std::string&)> onTimerUpdated) {
  std::function<void(float)> update;
  if (onTimerUpdated) {
    update = [tell = std::move(onTimerUpdated)](float left) { tell(TimerFormatter::MakeTimerText(left)); };
  }
  return StartTimer(seconds, std::move(onTimerCompleted), std::move(update));
}

Subscription InGameTimer::StartTimer(float seconds, Completed onTimerCompleted,
                                     std::function<void(float)> onTimerUpdated) {
  auto model = std::make_shared<TimerModel>(seconds, std::move(onTimerCompleted), std::move(onTimerUpdated));
  _timers.push_back(model);
  return Subscription([model] { model->IsRemoved = true; });
}

Subscription InGameTimer::StartTimer(float seconds, Completed onTimerCompleted) {
  return StartTimer(seconds, std::move(onTimerCompleted), std::function<void(float)>());
}

void InGameTimer::Initialize() {
  _updateDisposable = FrameLoop::Get().EveryUpdate.Subscribe([this] { CustomUpdate(); });
}

void InGameTimer::Dispose() {
  _updateDisposable.Dispose();
  for (auto& model : _timers) model->IsRemoved = true;
  _timers.clear();
}

// Callbacks may start and stop timers. Stopped ones are only marked and erased afterwards, so that no timer is skipped.
// The second round updates the timers that the first has started. Those that it starts in turn wait for the next frame:
// a short timer that restarts itself would otherwise never let the frame end.
void InGameTimer::CustomUpdate() {
  const double delta = Time::Delta();
  std::size_t i = 0;
  for (int round = 0; round < 2; ++round) {
    for (const std::size_t end = _timers.size(); i < std::min(end, _timers.size()); ++i) {
      const std::shared_ptr<TimerModel> model = _timers[i];
      if (model->IsRemoved) continue;
      model->Seconds -= delta;
      if (model->OnTimerUpdated)
        Attempt("the update of a timer", [&] { model->OnTimerUpdated(static_cast<float>(model->Seconds)); });
      if (model->Seconds > 0 || model->IsRemoved) continue;
      model->IsRemoved = true;
      if (model->OnComplete) Attempt("the end of a timer", model->OnComplete);
    }
  }
  std::erase_if(_timers, [](auto& model) { return model->IsRemoved; });
}

}  // namespace Tidewell
