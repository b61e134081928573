#pragma once

#include "engine/audio/AudioMixer.h"

#include <functional>
#include <string>

namespace Engine {

// The SDL audio device and the AudioMixer that feeds it on the audio thread. Only one may exist at a time.
class AudioDevice {
 public:
  explicit AudioDevice(int bufferFrames);
  ~AudioDevice();
  AudioDevice(const AudioDevice&) = delete;
  AudioDevice& operator=(const AudioDevice&) = delete;

  // Why the device could not be opened; empty on success.
  const std::string& Problem() const { return _problem; }

  // True once the device is unplugged or the sound server has ended, until Reopen() succeeds.
  bool IsLost() const;
  // Starts again with an empty mixer. Blocks for about 0.1 s, or 30 s if the sound server doesn't answer, and may be
  // called on any thread that has the device to itself.
  void Reopen(int bufferFrames);

  // Calls `change` with the audio thread locked, so it must return quickly.
  void Change(const std::function<void(AudioMixer&)>& change);

 private:
  void Open(int bufferFrames);

  AudioMixer _mixer;
  std::string _problem;
  const char* _driver = nullptr;  // SDL's name of it; null if SDL has none that works
  unsigned _device = 0;
};

}  // namespace Engine
