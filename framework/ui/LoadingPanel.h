#pragma once
#include "framework/ui/Panel.h"

namespace Engine {
class ProgressBar;
}

namespace Zolt::Core {

// The screen between two modules. It stays for a moment even when there was nothing to wait for, or it would only flash.
class LoadingPanel : public Panel {
 public:
  FIELDS(LoadingPanel);

  // How many seconds loading usually takes. Set before it is shown.
  float AverageLoadingTime = 0;
  // From the beginning of its show.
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
