#pragma once
#include "engine/audio/AudioOutput.h"
#include "engine/ui/widgets/Button.h"

namespace Engine {

// Plays a sound when clicked. A looping sound stops on the next click.
class SoundButton : public Component {
 public:
  FIELDS(SoundButton) {
    FIELD(_button).Required();
    FIELD(_sound).Required().Tip("an address, like sounds/coin-1.ogg");
    FIELD(_isLooping);
  }
  void Started() override;
  void Disabled() override { Stop(); }

  // Returns 0 and plays nothing if the address is empty or unknown.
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
