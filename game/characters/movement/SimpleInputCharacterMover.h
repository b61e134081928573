#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class BaseCharacterWithProductHolder;
struct JoystickInputConfig;

// Moves the player by the joystick axes and plays the sound of his steps.
class SimpleInputCharacterMover : public Component {
 public:
  DECLARE_FIELDS(SimpleInputCharacterMover);
  void Construct(JoystickInputConfig& config, AudioService& audioService);
  void Update();
  void Disabled() override { Stop(); }

  const Property<bool>& IsMoving() const { return _isMoving; }

 private:
  void Stop();

  Link<BaseCharacterWithProductHolder> _baseCharacter;
  Property<bool> _isMoving;
  JoystickInputConfig* _config = nullptr;
  Weak<AudioService> _audioService;  // Stop() may run during teardown, after the container has closed
};

}  // namespace Tidewell
