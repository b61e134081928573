#include "engine/audio/AudioDevice.h"

#include <SDL.h>
#include <dlfcn.h>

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
  SDL_AudioSpec wanted{};
  wanted.freq = AudioMixer::FramesPerSecond;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = static_cast<Uint16>(bufferFrames);
  wanted.userdata = &_mixer;
  wanted.callback = [](void* mixer, Uint8* target, int size) {
    static_cast<AudioMixer*>(mixer)->Mix(reinterpret_cast<float*>(target), size / int(2 * sizeof(float)));
  };
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
    _problem = SDL_GetError();
    return;
  }
  _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (_device == 0) {
    _problem = SDL_GetError();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return;
  }
  SDL_PauseAudioDevice(_device, 0);
}

AudioDevice::~AudioDevice() {
  if (_device == 0) return;
  SDL_CloseAudioDevice(_device);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void AudioDevice::Change(const std::function<void(AudioMixer&)>& change) {
  SDL_LockAudioDevice(_device);
  change(_mixer);
  SDL_UnlockAudioDevice(_device);
}

}  // namespace Engine
