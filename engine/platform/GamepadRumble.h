#pragma once
struct _SDL_GameController;

namespace Engine {

// The rumble motors of the first connected gamepad, which may be plugged in at any time. Does nothing without one.
class GamepadRumble {
 public:
  GamepadRumble();
  ~GamepadRumble();
  GamepadRumble(const GamepadRumble&) = delete;
  GamepadRumble& operator=(const GamepadRumble&) = delete;

  // `strength` is 0 to 1. Replaces the running rumble and returns at once.
  void Play(float strength, float seconds);

 private:
  bool Connect();

  bool _isInitialized;
  _SDL_GameController* _gamepad = nullptr;
};

}  // namespace Engine
