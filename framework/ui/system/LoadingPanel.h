#pragma once
#include "framework/ui/Panel.h"

namespace Engine {
class ProgressBar;
}

namespace Zolt::Core {

// The loading screen between two modules. Stays for at least `MinimumShowTime` seconds so that it does not flicker.
class LoadingPanel : public Panel {
 public:
  DECLARE_FIELDS(LoadingPanel);

  // Expected loading time in seconds; sets the pace of the progress bar. Set it before showing the panel.
  float AverageLoadingTime = 0;
  // Completes `MinimumShowTime` seconds after the panel began to show.
  Task<> WaitMinimumDelay();

  void Update();

 protected:
  void Initialize() override;

 private:
  static constexpr float MinimumShowTime = 1;
  float ShownFor() const;

  Link<ProgressBar> _progress;
  float _initializeTime = 0;
};

}  // namespace Zolt::Core
