#pragma once
#include "framework/services/audio/AudioService.h"

namespace Zolt::Core {

// Plays a sound for the lifetime of this object. A task holds one for each looping sound it starts, so that the sound
// also stops on cancellation and on exceptions.
template <class Key>
class ScopedSound {
 public:
  ScopedSound(AudioService& audioService, Key key) : _audioService(&audioService), _key(key) {
    audioService.PlaySound(key);
  }
  ~ScopedSound() {
    if (_audioService) _audioService->StopSound(_key);
  }
  ScopedSound(const ScopedSound&) = delete;
  ScopedSound& operator=(const ScopedSound&) = delete;

  // Leaves the sound playing.
  void Release() { _audioService = nullptr; }

 private:
  Weak<AudioService> _audioService;
  Key _key;
};

}  // namespace Zolt::Core
