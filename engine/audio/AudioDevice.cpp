#include "engine/audio/AudioDevice.h"

#include <SDL.h>
#include <dlfcn.h>

#include <utility>

namespace Engine {

namespace {

void IgnoreMessage(const char* file, int line, const char* function, int error, const char* format, ...) {}

// ALSA prints several lines to stderr for a failure that SDL also reports, in one.
void SilenceAlsaMessages() {
  auto setHandler =
      reinterpret_cast<int (*)(decltype(&IgnoreMessage))>(dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler"));
  if (setHandler) setHandler(&IgnoreMessage);
}

}  // namespace

AudioDevice::AudioDevice() {
  SilenceAlsaMessages();
  // The audio threads would otherwise use SDL's event queue and window while the main thread closes them.
  SDL_EventState(SDL_AUDIODEVICEADDED, SDL_IGNORE);
  SDL_EventState(SDL_AUDIODEVICEREMOVED, SDL_IGNORE);
}

AudioDevice::~AudioDevice() {
  SDL_CloseAudioDevice(_device);
  SDL_AudioQuit();
}

void AudioDevice::Open(int bufferFrames) {
  SDL_CloseAudioDevice(std::exchange(_device, 0));
  _mixer = {};
  SDL_AudioSpec wanted{};
  wanted.freq = AudioMixer::FramesPerSecond;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = static_cast<Uint16>(bufferFrames);
  wanted.userdata = &_mixer;
  wanted.callback = [](void* mixer, Uint8* target, int size) {
    static_cast<AudioMixer*>(mixer)->Mix(reinterpret_cast<float*>(target), size / int(2 * sizeof(float)));
  };
  // Not SDL_InitSubSystem(), which only the main thread may call. SDL may share one connection to the sound server among
  // all devices, which only starting its driver anew replaces. Left to choose again, it would take a driver that keeps
  // the hardware from the server.
  if (SDL_AudioInit(_driver) == 0) _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (_device) {
    _driver = SDL_GetCurrentAudioDriver();
    _problem.clear();
    SDL_PauseAudioDevice(_device, 0);
  } else if (!_driver) {
    _problem = SDL_GetError();
  }
}

bool AudioDevice::IsLost() const { return SDL_GetAudioDeviceStatus(_device) == SDL_AUDIO_STOPPED; }

void AudioDevice::Change(const std::function<void(AudioMixer&)>& change) {
  SDL_LockAudioDevice(_device);
  change(_mixer);
  SDL_UnlockAudioDevice(_device);
}

}  // namespace Engine
