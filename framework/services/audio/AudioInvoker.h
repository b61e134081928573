#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

class AudioService;

// Plays one authored sound key on request. Silent in a container without an AudioService.
class AudioInvoker : public Component {
 public:
  FIELDS(AudioInvoker) {
    FIELD(PlayOnStart).Tip("plays when the component is injected");
    FIELD(Key).Tip("category and sound, e.g. UiSounds.WindowOpen");
    FIELD(FromBeginning);
  }
  void Construct(AudioService* audioService);

  void InvokeAudio();
  // Completes when the sound has ended.
  Task<> InvokeAudioAsync();

  bool PlayOnStart = false;
  std::string Key = "CommonSounds.DefaultClick";
  bool FromBeginning = true;

 private:
  AudioService* _audioService = nullptr;
};

}  // namespace Zolt::Core
