#include "engine/audio/AudioSource.h"

#include "engine/data/Assets.h"
#include "engine/host/Application.h"

namespace Engine {
namespace {

AudioOutput& Output() { return Application::Get().GetAudio(); }

}  // namespace

void AudioSource::Enabled() {
  if (_sound.IsEmpty()) return;
  if (!_clip) _clip = AudioClip::Open(Assets::PathOf(_sound.Id()));
  Play();
}

void AudioSource::SetVolume(float volume) {
  _volume = std::clamp(volume, 0.0f, 1.0f);
  for (const int voice : _voices) Output().SetVolume(voice, _volume * _outputVolume);
}

void AudioSource::SetOutputVolume(float volume) {
  _outputVolume = volume;
  SetVolume(_volume);
}

void AudioSource::SetMute(bool mute) {
  _mute = mute;
  for (const int voice : _voices) Output().SetMuted(voice, mute);
}

void AudioSource::Play() {
  Stop();
  StartVoice(_clip, _loop);
}

void AudioSource::PlayOneShot(std::shared_ptr<AudioClip> clip) {
  std::erase_if(_voices, [](int voice) { return !Output().IsPlaying(voice); });
  StartVoice(std::move(clip), false);
}

void AudioSource::StartVoice(std::shared_ptr<AudioClip> clip, bool loop) {
  const SoundSettings settings{
      .Volume = _volume * _outputVolume, .PitchVariation = _pitchVariation, .Loop = loop, .IsMuted = _mute};
  if (const int voice = Output().Play(std::move(clip), settings)) _voices.push_back(voice);
}

void AudioSource::Pause() {
  for (const int voice : _voices) Output().Pause(voice);
}

void AudioSource::UnPause() {
  for (const int voice : _voices) Output().Resume(voice);
}

void AudioSource::Stop() {
  for (const int voice : _voices) Output().Stop(voice);
  _voices.clear();
}

bool AudioSource::IsPlaying() const {
  return std::ranges::any_of(_voices, [](int voice) { return Output().IsPlaying(voice); });
}

}  // namespace Engine
