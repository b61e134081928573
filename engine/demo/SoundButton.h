#pragma once
#include "engine/audio/AudioOutput.h"
#include "engine/ui/Button.h"

namespace Engine {

// Plays a sound. One that loops ends with the next press.
class SoundButton : public Component {
 public:
  FIELDS(SoundButton);
  void Started() override;
  void Disabled() override { Stop(); }

  // Silence for an address that is empty or wrong.
  static AudioOutput::Voice Play(const std::string& sound, const SoundSettings& settings = {});

 private:
  void Press();
  void Stop();

  Link<Button> _button;
  std::string _sound;
  bool _isLooping = false;
  AudioOutput::Voice _voice = 0;
  Subscription _clicks;
};

}  // namespace Engine
