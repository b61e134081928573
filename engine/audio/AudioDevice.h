#pragma once

#include "engine/audio/AudioMixer.h"

#include <functional>
#include <string>

namespace Engine {

// The SDL audio device and the AudioMixer that feeds it on the audio thread. Only one may exist at a time. Open() and
// the destructor block for about 0.1 s, or for as long as the sound server doesn't answer. They may be called on any
// thread that has the device to itself.
class AudioDevice {
 public:
  AudioDevice();
  ~AudioDevice();
  AudioDevice(const AudioDevice&) = delete;
  AudioDevice& operator=(const AudioDevice&) = delete;

  // Starts with an empty mixer, also if the device was open before.
  void Open(int bufferFrames);
  // Why the device could not be opened; empty once it has been open.
  const std::string& Problem() const { return _problem; }

  // True once the device is unplugged or the sound server has ended, until Open() succeeds.
  bool IsLost() const;

  // Calls `change` with the audio thread locked, so it must return quickly.
  void Change(const std::function<void(AudioMixer&)>& change);

 private:
  AudioMixer _mixer;
  std::string _problem;
  const char* _driver = nullptr;  // SDL's name of it; null until the device has been open
  unsigned _device = 0;
};

}  // namespace Engine
