#pragma once
#include "framework/core/saves/CommonProfile.h"

namespace Zolt::Core {

inline bool IsMuted(AudioState state) { return state == AudioState::Muted || state == AudioState::TemporaryMuted; }

// A counted temporary mute of the player's music and sound settings. Main thread only.
class AudioUtility {
 public:
  // The first hold sets each Enabled setting to TemporaryMuted. Disposing the last one restores the values that the
  // first found, overwriting changes made in between. Throws std::runtime_error if `profile` is null.
  [[nodiscard]] static Subscription DisableAudio(CommonProfile* profile);
};

}  // namespace Zolt::Core
