#pragma once
#include "framework/services/audio/AudioInvoker.h"

namespace Zolt::Core {

// Plays its sound on every click of the Button on the same object.
class ButtonAudioInvoker : public AudioInvoker {
 public:
  void Created() override;
  void Destroyed() override { _clicks.Dispose(); }

 private:
  Subscription _clicks;
};

}  // namespace Zolt::Core
