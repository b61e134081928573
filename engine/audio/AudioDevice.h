#pragma once

#include "engine/audio/AudioMixer.h"

#include <functional>
#include <string>

namespace Engine {

// The SDL audio device and the AudioMixer that feeds it on the audio thread.
class AudioDevice {
 public:
  explicit AudioDevice(int bufferFrames);
  ~AudioDevice();
  AudioDevice(const AudioDevice&) = delete;
  AudioDevice& operator=(const AudioDevice&) = delete;

  // Why the device could not be opened; empty on success.
  const std::string& Problem() const { return _problem; }

  // Calls `change` with the audio thread locked, so it must return quickly.
  void Change(const std::function<void(AudioMixer&)>& change);

 private:
  AudioMixer _mixer;
  std::string _problem;
  unsigned _device = 0;
};

}  // namespace Engine
