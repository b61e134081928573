/*
 * Looks for a gamepad at each Play instead of listening for events: Connect closes one that was
 * unplugged and opens the first that works.
 */
#include "engine/platform/GamepadRumble.h"

#include <SDL2/SDL.h>

namespace Engine {

GamepadRumble::GamepadRumble() : _isInitialized(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0) {}

GamepadRumble::~GamepadRumble() {
  if (_gamepad) SDL_GameControllerClose(_gamepad);
  if (_isInitialized) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

bool GamepadRumble::Connect() {
  if (_gamepad && !SDL_GameControllerGetAttached(_gamepad)) SDL_GameControllerClose(std::exchange(_gamepad, nullptr));
  // A gamepad that fails to open leaves _gamepad null, so the next one is tried.
  for (int i = 0; _isInitialized && !_gamepad && i < SDL_NumJoysticks(); ++i)
    if (SDL_IsGameController(i)) _gamepad = SDL_GameControllerOpen(i);
  return _gamepad != nullptr;
}

void GamepadRumble::Play(float strength, float seconds) {
  if (!Connect()) return;
  // Clamped first, because the conversion is undefined for a float outside the range of Uint16.
  // 0.5 gives 32767.
  const auto level = static_cast<Uint16>(std::clamp(strength, 0.0f, 1.0f) * 0xFFFF);
  SDL_GameControllerRumble(_gamepad, level, level, static_cast<Uint32>(seconds * 1000));
}

}  // namespace Engine
