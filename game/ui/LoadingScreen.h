#pragma once
#include "framework/services/audio/AudioInvoker.h"
#include "framework/ui/system/LoadingPanel.h"
#include "game/Game.h"

namespace Tidewell {

// The game's loading panel, which plays a sound each time it is shown.
class LoadingScreen : public LoadingPanel {
 public:
  FIELDS(LoadingScreen) {
    f.Base<LoadingPanel>();
    FIELD(_audioInvoker).Required();
  }

 protected:
  void Initialize() override {
    _audioInvoker->InvokeAudio();
    LoadingPanel::Initialize();
  }

 private:
  Link<AudioInvoker> _audioInvoker;
};

}  // namespace Tidewell
