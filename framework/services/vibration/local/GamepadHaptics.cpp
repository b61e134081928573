/*
 * Plays rumbles of a given strength and length, once Init has created the rumble object.
 */
#include "framework/services/vibration/local/GamepadHaptics.h"

#include "engine/host/Application.h"

namespace Zolt::Core {

void GamepadHaptics::Init() {
  if (Application::Get().HasDevice()) _rumble.emplace();
}

void GamepadHaptics::Play(float strength, float seconds) {
  if (_rumble) _rumble->Play(strength, seconds);
}

Task<> GamepadHaptics::PlayPulses(int count) {
  constexpr float PulseSeconds = 0.05f;
  // Pulses start about 0, 0.1 and 0.2 seconds in and last 0.05 each; a Dispose between two of them
  // ends the loop.
  for (int i = 0; i < count && _rumble; ++i) {
    Play(0.6f, PulseSeconds);
    co_await Seconds(2 * PulseSeconds, {}, ClockKind::Unscaled);
  }
}

}  // namespace Zolt::Core
