#pragma once
#include "framework/Framework.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/debug/menu/IGuiRenderable.h"

namespace Zolt::Core {

// An overlay with frame rate, heap size, playing sounds and engine counters. Each module has a state: Full (figures and
// a graph), Text (figures), Basic (the main figure), Background (measures, shows nothing) or Off. Touches pass through.
class PerformanceMonitor : public Component, public IGuiRenderable {
 public:
  enum class Module { Fps, Ram, Audio, Advanced };

  // The monitor does nothing until this is called.
  void Enable() { _isOn = true; }
  void SetModuleState(Module module, MonitorModuleState state) { Of(module).State = state; }
  // Over the last half second; 0 while that module is Off.
  float CurrentFps() const;

  void Update();
  void GuiRender() override;
  int GuiOrder() const override { return -1; }

 private:
  struct Series {
    MonitorModuleState State = MonitorModuleState::Background;
    std::vector<float> Samples;  // oldest first, one every half second
  };
  Series& Of(Module module) { return _series[static_cast<std::size_t>(module)]; }
  void Sample(Module module, const std::function<float()>& measure);
  std::string Details(Module module) const;
  float Height() const;

  std::array<Series, 4> _series;
  bool _isOn = false;
  double _sampleStart = 0, _lastFrame = 0;  // real seconds
  int _frames = 0;
  float _longestFrame = 0, _longestFrameOfSample = 0;
};

}  // namespace Zolt::Core
