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

AudioDevice::AudioDevice(int bufferFrames) {
  SilenceAlsaMessages();
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
    _problem = SDL_GetError();
    return;
  }
  _driver = SDL_GetCurrentAudioDriver();
  Open(bufferFrames);
}

AudioDevice::~AudioDevice() {
  SDL_CloseAudioDevice(_device);
  if (_driver) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void AudioDevice::Open(int bufferFrames) {
  SDL_AudioSpec wanted{};
  wanted.freq = AudioMixer::FramesPerSecond;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = static_cast<Uint16>(bufferFrames);
  wanted.userdata = &_mixer;
  wanted.callback = [](void* mixer, Uint8* target, int size) {
    static_cast<AudioMixer*>(mixer)->Mix(reinterpret_cast<float*>(target), size / int(2 * sizeof(float)));
  };
  _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  _problem = _device ? "" : SDL_GetError();
  SDL_PauseAudioDevice(_device, 0);
}

bool AudioDevice::IsLost() const { return SDL_GetAudioDeviceStatus(_device) == SDL_AUDIO_STOPPED; }

void AudioDevice::Reopen(int bufferFrames) {
  SDL_CloseAudioDevice(std::exchange(_device, 0));
  _mixer = {};
  // SDL may share one connection to the sound server among all devices, which only starting its driver anew replaces.
  // Left to choose, it would take a driver that keeps the hardware from the server.
  if (SDL_AudioInit(_driver) == 0) Open(bufferFrames);
}

void AudioDevice::Change(const std::function<void(AudioMixer&)>& change) {
  SDL_LockAudioDevice(_device);
  change(_mixer);
  SDL_UnlockAudioDevice(_device);
}

}  // namespace Engine
