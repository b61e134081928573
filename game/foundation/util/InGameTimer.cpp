#include "game/foundation/util/InGameTimer.h"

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
  return Subscription([model] { model->isRemoved = true; });
}

Subscription InGameTimer::StartTimer(float seconds, Completed onTimerCompleted) {
  return StartTimer(seconds, std::move(onTimerCompleted), std::function<void(float)>());
}

void InGameTimer::Initialize() {
  _updateDisposable = FrameLoop::Get().EveryUpdate.Subscribe([this] { CustomUpdate(); });
}

void InGameTimer::Dispose() {
  _updateDisposable.Dispose();
  for (auto& model : _timers) model->isRemoved = true;
  _timers.clear();
}

// Callbacks start and stop countdowns. New ones take part at once; stopped ones are passed over and leave at the end,
// so that nobody misses a turn.
void InGameTimer::CustomUpdate() {
  const double delta = Time::Delta();
  for (std::size_t i = 0; i < _timers.size(); ++i) {
    const std::shared_ptr<TimerModel> model = _timers[i];
    if (model->isRemoved) continue;
    model->seconds -= delta;
    if (model->onTimerUpdated) model->onTimerUpdated(static_cast<float>(model->seconds));
    if (model->seconds > 0 || model->isRemoved) continue;
    model->isRemoved = true;
    if (model->onComplete) model->onComplete();
  }
  std::erase_if(_timers, [](auto& model) { return model->isRemoved; });
}

}  // namespace Tidewell
