#pragma once
#include "framework/services/audio/AudioClipLoader.h"

namespace Zolt::Core {

// Process-wide registry of loaded clips: those marked KeepInMemory by sound name, and a usage record for each of the
// others. A record holds its clip, so that a sound which is played again soon is not decoded again.
class AudioMemoryManager {
 public:
  // Starts dropping the records that have been unused for longer than `lifetimeSeconds` of game time. Disposing the
  // result stops that and empties the registry.
  [[nodiscard]] static Subscription Initialize(int lifetimeSeconds);

  static void MarkPlayed(const AudioClipPtr& clip);
  // Does nothing for a clip without a record.
  static void MarkStopped(const AudioClipPtr& clip);

  // Keeps the existing clip if `name` is taken.
  static void PutInMemory(const std::string& name, AudioClipPtr clip);
  // Null if there is none.
  static AudioClipPtr GetSoundFromMemory(const std::string& name);
};

}  // namespace Zolt::Core
