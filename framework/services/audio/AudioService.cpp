#include "framework/services/audio/AudioService.h"

#include "engine/core/Random.h"
#include "engine/data/Assets.h"
#include "engine/host/Application.h"
#include "framework/core/config/ConfigService.h"

namespace Zolt::Core {
namespace {

std::shared_ptr<AudioClip> ClipOf(const std::string& name) {
  static std::map<std::string, std::shared_ptr<AudioClip>> clips;
  auto& clip = clips[name];
  if (!clip) clip = AudioClip::Open(Assets::PathOf("sounds/" + name + ".ogg"));
  return clip;
}

}  // namespace

void AudioService::Construct(AudioConfig& config, CommonProfile& profile) {
  _audioConfig = &config;
  _commonProfile = &profile;
}

std::vector<RequireService> AudioService::Requirements() const { return {RequireService::Of<ConfigService>()}; }

Task<> AudioService::InitializeAsync() {
  if (_audioConfig->Categories().empty()) {
    Log("AudioService not initialized because of AudioConfig have 0 category settings");
    co_return;
  }
  for (auto& category : _audioConfig->Categories())
    for (auto& sound : category._sounds) _sounds[category._category + "." + sound._name] = {&category, &sound};
  AddDisposer(_commonProfile->Music.SubscribeToChanges([this](AudioState) { RefreshMuted(); }));
  AddDisposer(_commonProfile->Sounds.SubscribeToChanges([this](AudioState) { RefreshMuted(); }));
  AddDisposer(Application::Get().FocusChanged.Subscribe([this](bool hasFocus) {
    if (hasFocus) return;
    for (auto& [key, sound] : _sounds)
      if (sound.category->_stopOnFocusLost) Stop(key, 0);
  }));
  Log("AudioService initialized");
}

void AudioService::Terminate() {
  for (auto& [key, sound] : _sounds) Application::Get().GetAudio().Stop(sound.Voice);
  _sounds.clear();
  Service::Terminate();
}

void AudioService::Play(const std::string& key, bool fromBeginning) {
  auto found = _sounds.find(key);
  if (found == _sounds.end()) return LogWarning("There is no sound " + key);
  auto& [category, settings, voice] = found->second;
  auto& output = Application::Get().GetAudio();
  if (output.IsPlaying(voice)) {
    if (!fromBeginning) return;
    if (settings->_loop) output.Stop(voice, settings->_fadeOutTime);
  }
  SoundSettings how;
  how.Volume = settings->_volume;
  how.PitchVariation = settings->_pitchVariation;
  how.FadeIn = settings->_fadeInTime;
  how.Loop = settings->_loop;
  how.IsMuted = IsCategoryMuted(*category);
  voice = output.Play(ClipOf(Random::Pick(settings->_sounds)), how);
}

Task<> AudioService::PlayToEnd(std::string key, bool fromBeginning) {
  Play(key, fromBeginning);
  const auto found = _sounds.find(key);
  if (found == _sounds.end()) co_return;
  const int voice = found->second.Voice;
  co_await WaitWhile([voice] { return Application::Get().GetAudio().IsPlaying(voice); });
}

void AudioService::Stop(const std::string& key, float duration) {
  auto found = _sounds.find(key);
  if (found == _sounds.end()) return;
  auto& sound = found->second;
  auto& output = Application::Get().GetAudio();
  if (!output.IsPlaying(sound.Voice)) return;
  output.Stop(sound.Voice, duration < 0 ? sound.Settings->_fadeOutTime : duration);
  Log("Stop sound " + key + ".");
}

bool AudioService::IsCategoryMuted(const CategorySettings& category) const {
  return IsMuted(category._soundType == AudioType::Music ? _commonProfile->Music.Get() : _commonProfile->Sounds.Get());
}

void AudioService::RefreshMuted() {
  for (auto& [key, sound] : _sounds)
    Application::Get().GetAudio().SetMuted(sound.Voice, IsCategoryMuted(*sound.category));
}

}  // namespace Zolt::Core
