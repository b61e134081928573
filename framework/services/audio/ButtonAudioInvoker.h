#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

class AudioService;

// Lets the button beside it click. Choosing another sound is still missing.
class ButtonAudioInvoker : public Component {
 public:
  void Construct(AudioService* audioService) { _audioService = audioService; }
  void Created() override;

 private:
  AudioService* _audioService = nullptr;
  Subscription _clicks;
};

}  // namespace Zolt::Core
