/*
 * Times the loading screen from its initialization and derives both the progress bar and the
 * minimum stay from that.
 */
#include "framework/ui/system/LoadingPanel.h"

#include "engine/ui/widgets/ProgressBar.h"

namespace Zolt::Core {

void LoadingPanel::DescribeFields(Engine::FieldList<LoadingPanel>& f) {
  f.Base<Panel>();
  FIELD(_progress);
}

void LoadingPanel::Initialize() {
  Panel::Initialize();
  _initializeTime = static_cast<float>(Time::Real());
}

float LoadingPanel::ShownFor() const { return static_cast<float>(Time::Real()) - _initializeTime; }

Task<> LoadingPanel::WaitMinimumDelay() {
  // After 0.4 s on screen 0.6 s remain; after 1 s there is no wait.
  const float remaining = MinimumShowTime - ShownFor();
  if (remaining > 0) co_await Seconds(remaining, {}, ClockKind::Unscaled);
}

void LoadingPanel::Update() {
  if (!_progress || !IsInited()) return;
  // The real progress is unknown, so the bar approaches 1 asymptotically.
  const float usual = std::max(AverageLoadingTime, MinimumShowTime);
  // At the usual time the bar is at 1 - e^-2.5, about 0.92. The divisor is at least 1, even with
  // no average set.
  _progress->SetValue(1 - std::exp(-2.5f * ShownFor() / usual));
}

}  // namespace Zolt::Core
