/*
 * Measures the frame rate and a few engine figures, and draws them in a panel at the right edge of
 * the screen. Update counts frames and, about twice a second, sends a measurement for each module
 * through Sample into that module's series. GuiRender and its helpers only read those series, so a
 * module without samples draws nothing. The panel is sized before its rows are drawn, so Height
 * and GuiRender must test the states in the same way.
 */
#include "framework/debug/menu/PerformanceMonitor.h"

#include <malloc.h>

#include "engine/core/Time.h"
#include "engine/host/Application.h"
#include "engine/ui/Screen.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/debug/menu/DebugMenu.h"

namespace Zolt::Core {
namespace {

constexpr double SampleSeconds = 0.5;
constexpr std::size_t KeptSamples = 60;
constexpr float PanelWidth = 170, PanelTop = 90, LineHeight = 18, GraphHeight = 34;                     // GUI units
constexpr const char* Headlines[] = {"{0:0} FPS", "{0:0.0} MB heap", "{0:0} sounds", "{0:0} objects"};  // by Module

}  // namespace

float PerformanceMonitor::CurrentFps() const {
  const auto& samples = _series[static_cast<std::size_t>(Module::Fps)].Samples;
  return samples.empty() ? 0 : samples.back();
}

void PerformanceMonitor::Update() {
  const double now = Time::Real();
  // Advances _lastFrame even while the monitor is off, so the first frame after Enable is not
  // measured from an old time.
  const auto frame = static_cast<float>(now - std::exchange(_lastFrame, now));
  if (!_isOn) {
    _sampleStart = now;
    return;
  }
  ++_frames;
  _longestFrame = std::max(_longestFrame, frame);
  if (now - _sampleStart < SampleSeconds) return;

  // Divides by the real time passed, not by SampleSeconds, since a sample ends on a frame
  // boundary: 31 frames in 0.52 s give 59.6.
  Sample(Module::Fps, [&] { return static_cast<float>(_frames / (now - _sampleStart)); });
  Sample(Module::Ram, [] { return static_cast<float>(mallinfo2().uordblks) / (1 << 20); });
  Sample(Module::Audio, [] { return static_cast<float>(Application::Get().GetAudio().VoiceCount()); });
  Sample(Module::Advanced, [] { return static_cast<float>(Object::Count()); });
  _longestFrameOfSample = std::exchange(_longestFrame, 0.0f);
  _sampleStart = now;
  _frames = 0;
}

void PerformanceMonitor::Sample(Module module, const std::function<float()>& measure) {
  Series& series = Of(module);
  if (series.State == MonitorModuleState::Off) return series.Samples.clear();
  // With 60 samples kept, the series covers about the last 30 seconds.
  if (series.Samples.size() == KeptSamples) series.Samples.erase(series.Samples.begin());
  series.Samples.push_back(measure());
}

std::string PerformanceMonitor::Details(Module module) const {
  const auto& samples = _series[static_cast<std::size_t>(module)].Samples;
  // Needs at least one sample, as minmax is undefined on an empty range; GuiRender skips empty
  // series first.
  const auto [lowest, highest] = std::ranges::minmax(samples);
  switch (module) {
    case Module::Fps: return Format("min {0:0}, longest {1:0} ms", lowest, _longestFrameOfSample * 1000);
    case Module::Advanced:
      return Format("{0} tasks, {1:0}x{2:0}", TaskScope::CountAllWaits(), Screen::Size().x, Screen::Size().y);
    default: return Format("min {0:0.#}, max {1:0.#}", lowest, highest);
  }
}

float PerformanceMonitor::Height() const {
  float height = 0;
  for (const Series& series : _series) {
    if (series.Samples.empty()) continue;
    // Relies on the order Full, Text, Basic, Background, Off: Full takes 18 + 18 + 38 = 74 units,
    // Text 36, Basic 18 and Background none.
    if (series.State <= MonitorModuleState::Basic) height += LineHeight;
    if (series.State <= MonitorModuleState::Text) height += LineHeight;
    if (series.State == MonitorModuleState::Full) height += GraphHeight + 4;
  }
  return height;
}

void PerformanceMonitor::GuiRender() {
  const float height = Height();
  if (height == 0) return;
  const Rect screen = Utilities::GUITools::FitToScreen(DebugMenu::Width);
  Gui::BeginArea("Performance monitor", {screen.Right() - PanelWidth, screen.Y + PanelTop, PanelWidth, height + 8},
                 0.7f, false);
  for (std::size_t i = 0; i < _series.size(); ++i) {
    const auto& [state, samples] = _series[i];
    if (samples.empty()) continue;
    if (state <= MonitorModuleState::Basic) Gui::ColoredLabel(Format(Headlines[i], samples.back()), {0x9BE37A});
    if (state <= MonitorModuleState::Text) Gui::ColoredLabel(Details(static_cast<Module>(i)), {0xD8DCE2});
    // The added 1 keeps the graph's range above zero when every sample is 0.
    if (state == MonitorModuleState::Full) Gui::Graph(samples, std::ranges::max(samples) * 1.25f + 1, GraphHeight);
  }
  Gui::EndArea();
}

}  // namespace Zolt::Core
