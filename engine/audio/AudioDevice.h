#pragma once

#include "engine/audio/AudioMixer.h"

#include <functional>
#include <string>

namespace Engine {

// The machine's loudspeaker and the mixer that feeds it, on a thread of the device's own.
class AudioDevice {
 public:
  AudioDevice();
  ~AudioDevice();
  AudioDevice(const AudioDevice&) = delete;
  AudioDevice& operator=(const AudioDevice&) = delete;

  // Empty, or why there is no sound.
  const std::string& Problem() const { return _problem; }

  // The device waits meanwhile, so be quick.
  void Change(const std::function<void(AudioMixer&)>& change);

 private:
  AudioMixer _mixer;
  std::string _problem;
  unsigned _device = 0;
};

}  // namespace Engine
