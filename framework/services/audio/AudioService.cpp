/*
 * Turns sound keys into playing sources and tracks the live ones in `_descriptors`.
 * InitializeAsync builds the config cache, a source controller per category and the preloads. A
 * play checks its key, waits for the preload, takes the key's lock from `_keyLocks`, and then
 * resumes the live sound or has the category's controller start one, which goes into the table.
 * Stop, pause, resume and volume requests go through Run, which takes the same lock and acts on
 * what the table holds by then. An entry leaves the table when its descriptor is destroyed.
 */
#include "framework/services/audio/AudioService.h"

#include "engine/host/Application.h"
#include "engine/world/World.h"
#include "framework/core/config/ConfigService.h"
#include "framework/services/audio/AudioConfigsCache.h"
#include "framework/services/audio/AudioMemoryManager.h"
#include "framework/services/audio/AudioServicePreloadsController.h"
#include "framework/services/audio/AudioServiceSourcesController.h"
#include "framework/services/audio/SoundKeyLocks.h"

namespace Zolt::Core {

namespace {

using Descriptor = AudioService::Descriptor;

// Null if the sound has ended.
AudioServiceSource* LiveSourceOf(const Descriptor& descriptor) {
  // A descriptor can outlast its sound, so both a missing source and one in state Stop count as
  // ended.
  AudioServiceSource* source = descriptor ? descriptor->AudioServiceSource() : nullptr;
  return source && source->ClipState().Get() != ClipStateKeys::Stop ? source : nullptr;
}

bool IsPlaying(const AudioServiceSource& source) { return source.ClipState().Get() == ClipStateKeys::Playing; }

Task<> TryStopByDescription(const Descriptor& descriptor, float duration, CancellationToken token) {
  AudioServiceSource* source = LiveSourceOf(descriptor);
  return source ? source->Stop(duration, std::move(token)) : Task<>();
}

Task<> TryPauseByDescription(const Descriptor& descriptor, float duration, CancellationToken token) {
  AudioServiceSource* source = LiveSourceOf(descriptor);
  // Only a source in state Playing is paused; for one that is already pausing, paused or stopping
  // this completes at once.
  return source && IsPlaying(*source) ? source->Pause(duration, std::move(token)) : Task<>();
}

Task<> TryResumeByDescription(const Descriptor& descriptor, float duration, CancellationToken token) {
  AudioServiceSource* source = LiveSourceOf(descriptor);
  // Anything live but not Playing qualifies, so a resume also takes back a pause or stop whose
  // fade was cut short.
  return source && !IsPlaying(*source) ? source->UnPause(duration, std::move(token)) : Task<>();
}

Task<> TryOneShotByDescription(const Descriptor& descriptor, float duration, CancellationToken token) {
  AudioServiceSource* source = LiveSourceOf(descriptor);
  return source ? source->PlayOneShot(duration, std::move(token)) : Task<>();
}

}  // namespace

AudioService::AudioService() : _keyLocks(New<SoundKeyLocks>()) {}

// Defined here because the header only forward-declares AudioConfigsCache, and its unique_ptr
// needs the complete type to delete it.
AudioService::~AudioService() = default;

void AudioService::Construct(AudioConfig& config, CommonProfile& profile, AudioClipLoader* clipLoader) {
  _audioConfig = &config;
  _commonProfile = &profile;
  _clipLoader = clipLoader ? Ref(clipLoader) : New<AudioClipLoader>();
}

std::vector<RequireService> AudioService::Requirements() const { return {RequireService::Of<ConfigService>()}; }

// ---- life cycle

Task<> AudioService::InitializeAsync() {
  // Returning here leaves `_configCache` null, which CheckKey and RunForCategory test before they
  // use it.
  if (_audioConfig->CategorySettings.empty()) {
    Log("AudioService not initialized because of AudioConfig have 0 category settings");
    co_return;
  }
  // First, so that a configuration with duplicate names fails before anything is set up.
  _configCache = std::make_unique<AudioConfigsCache>(_audioConfig->CategorySettings, _audioConfig->DefaultProvider);
  _rootObject = World::Current().ActiveScene()->Create("AudioService");
  AddDisposer(Application::Get().FocusChanged.Subscribe([this](bool hasFocus) { OnApplicationFocus(hasFocus); }));
  AddDisposer(AudioMemoryManager::Initialize(_audioConfig->UnusedAssetLifetimeSeconds));
  // The controllers must exist before the profile is followed, because SetCategoryMuted ignores a
  // category that has none.
  PrepareManager();
  SubscribeToCommonProfile();
  _audioConfiguration = std::make_unique<AudioConfiguration>(Application::Get().GetAudio().Configuration());
  Log("AudioService initialized");
}

void AudioService::PrepareManager() {
  for (const CategorySettings& category : _audioConfig->CategorySettings) {
    const auto root = _rootObject->GetScene()->Create("AudioServiceSourcesController(" + category.Category + ")");
    root->SetParent(_rootObject.Get(), false);
    auto controller = New<AudioServiceSourcesController>(*root, _clipLoader);
    // A single-mode category gets exactly one source, whatever pool sizes are configured.
    // StartSound frees that source before it asks for it again.
    if (category.SingleMode)
      controller->PreparePool(1, 1);
    else
      controller->PreparePool(category.InitialPoolSize, category.MaxPoolSize);
    _soundClipsControllers.emplace(category.Category, std::move(controller));
    // Not awaited, so that initialization does not wait for clips. A play waits for its own key in
    // LoadComplete instead.
    Preload(category).Forget();
  }
}

// The controller is in the map while the category loads, which is how LoadComplete finds it. The
// local reference keeps it alive after the erase, for the call to Dispose.
Task<> AudioService::Preload(CategorySettings category) {
  const auto controller = New<AudioServicePreloadsController>(category, _clipLoader);
  _soundPreloadControllers.emplace(category.Category, controller);
  co_await controller->StartPreloading();
  _soundPreloadControllers.erase(category.Category);
  controller->Dispose();
}

void AudioService::SubscribeToCommonProfile() {
  const auto follow = [this](const Property<AudioState>& setting, AudioType type) {
    // Copies `this` and `type`, because the subscription outlives `follow`. The categories are
    // looked up again at each change of the setting.
    _commonProfileListeners += setting.Subscribe([this, type](AudioState state) {
      for (const std::string& category : _configCache->GetCategoriesByType(type))
        SetCategoryMuted(category, IsMuted(state));
    });
  };
  follow(_commonProfile->Music, AudioType::Music);
  follow(_commonProfile->Sounds, AudioType::Sound);
}

// Acts on losing focus only; nothing is restarted when focus returns. Only categories of type
// Sound are considered, so music plays on even if its category has StopOnFocusLost set.
void AudioService::OnApplicationFocus(bool hasFocus) {
  if (hasFocus) return;
  Names categories = _configCache->GetCategoriesByType(AudioType::Sound);
  std::erase_if(categories, [this](const std::string& name) {
    return !_configCache->CategorySettingsCache().at(name).StopOnFocusLost;
  });
  StopAllSoundsInCategories(categories);
}

void AudioService::Terminate() {
  Service::Terminate();
  // The listeners go first, so that a change of the profile can't mute a controller that is
  // already disposed.
  _commonProfileListeners.Dispose();
  for (const auto& [category, controller] : _soundClipsControllers) controller->Dispose();
}

void AudioService::ResetAudioSettings() {
  // The saved configuration is null until initialization has finished, and a reset before then
  // does nothing.
  if (_audioConfiguration) Application::Get().GetAudio().Reset(*_audioConfiguration);
}

// ---- playing

bool AudioService::CheckKey(const std::string& key) const {
  // A null cache takes the same path as an unknown key. LoadComplete and StartSound use the cache
  // and the category without a test, so this check has to come before them.
  if (_configCache && _configCache->CategoryForSound(key)) return true;
  LogError("There is no sound " + key);
  return false;
}

AudioService::Descriptor AudioService::FindDescriptor(const std::string& key) const {
  const auto live = _descriptors.find(key);
  return live == _descriptors.end() ? nullptr : live->second.Handle;
}

Task<> AudioService::LoadComplete(const std::string& key) {
  // Without a controller the category has finished preloading, and the empty task lets the play go
  // on at once.
  const auto preloads = _soundPreloadControllers.find(_configCache->CategoryForSound(key)->Category);
  return preloads == _soundPreloadControllers.end() ? Task<>() : preloads->second->GetPreloadingTask(key);
}

AudioTask<AudioService::Descriptor> AudioService::PlaySound(std::string key, CancellationToken token,
                                                            bool fromBeginning) {
  return Play(std::move(key), std::move(token), fromBeginning);
}

Task<AudioService::Descriptor> AudioService::Play(std::string key, CancellationToken token, bool fromBeginning) {
  if (!CheckKey(key)) co_return nullptr;
  // Waited for before the lock is taken, so that the key's current operation is not cancelled
  // until this play can go ahead, and so that the clip is not loaded twice.
  co_await LoadComplete(key);
  // The lock is null if a newer request took over during the wait. It is held until this coroutine
  // ends, so its token also covers StartSound, and a later request for the key cancels both.
  const auto lock = co_await _keyLocks->CancelBySound(key, std::move(token));
  if (!lock || lock->Token().IsCancelled()) co_return nullptr;

  const AudioPropertyContainer& sound = _configCache->PropertiesForSound(key).Container;
  if (sound.Sound.IsEmpty()) {
    LogError("You have not set link to addresable with sound for type " + key);
    co_return nullptr;
  }
  if (const Descriptor live = FindDescriptor(key)) {
    if (fromBeginning) {
      Log("Try stop playing " + key + ".");
      // Stops without a fade, and waits so that the old sound has ended before StartSound asks for
      // a source.
      co_await TryStopByDescription(live, 0, lock->Token());
    } else {
      // Read before the wait, because the sound may end during it. If the table still held a sound
      // that had already ended, nothing was resumed and the code goes on to start a new one.
      const bool isResumed = LiveSourceOf(live) != nullptr;
      // A one-shot sound is triggered again on its source, even while it is playing. Other sounds
      // are only resumed, which leaves a playing one as it is.
      const auto resume = sound.PlayOneShot ? TryOneShotByDescription : TryResumeByDescription;
      co_await resume(live, 0, lock->Token());
      Log(Format("{0} resumed == {1}", key, isResumed));
      if (isResumed) co_return live;
    }
  }
  co_return co_await StartSound(key, lock->Token());
}

Task<AudioService::Descriptor> AudioService::StartSound(std::string key, CancellationToken token) {
  const CategorySettings& category = *_configCache->CategoryForSound(key);
  // The key itself must be excepted: stopping it would be a newer request for the key and would
  // cancel this very play. The wait lets the other sounds fade out first, by the category's
  // default time, so that the single source is free.
  if (category.SingleMode) co_await StopAllSoundInCategory(category.Category, -1, Names(1, key));
  const auto [sound, properties] = _configCache->PropertiesForSound(key);
  const Descriptor descriptor =
      co_await _soundClipsControllers.at(category.Category)->PlaySound(sound, properties, token);
  if (token.IsCancelled()) co_return nullptr;  // the controller has stopped the sound
  if (!descriptor) {
    LogError("Descriptor for " + key + " is null");
    co_return nullptr;
  }
  // A clip that is missing, or shorter than its fade-in, has ended already and would never leave the table.
  if (descriptor->IsDisposed()) co_return descriptor;
  // The subscription is kept beside the handle and removes the entry when the descriptor is
  // destroyed. From then on FindDescriptor yields null for the key.
  _descriptors[key] = {descriptor, descriptor->ObserveDestroy().Subscribe([this, key] { _descriptors.erase(key); })};
  Log("Descriptor for " + key + " added to collection and start playing");
  co_return descriptor;
}

Task<> AudioService::PlayAndWaitTillPlayed(std::string key, bool fromBeginning) {
  const Descriptor descriptor = co_await Play(std::move(key), {}, fromBeginning);
  // A sound that has already ended is not waited for, since its end would not be announced again.
  if (descriptor && !descriptor->IsDisposed()) co_await descriptor->ObserveDestroy().AsStream().WaitFirst();
}

// ---- commands for live sounds

// False if a newer request for the key superseded this one before it began.
Task<bool> AudioService::Run(Command command, std::string key, float duration, std::string logLine, float volume) {
  const auto lock = co_await _keyLocks->CancelBySound(key);
  if (!lock) co_return false;
  Log(!logLine.empty(), logLine);
  // Looked up only now, because the operation that held the lock before may have ended the sound
  // or started another.
  const Descriptor live = FindDescriptor(key);
  switch (command) {
    case Command::Stop: co_await TryStopByDescription(live, duration, lock->Token()); break;
    case Command::Pause: co_await TryPauseByDescription(live, duration, lock->Token()); break;
    case Command::Resume: co_await TryResumeByDescription(live, duration, lock->Token()); break;
    case Command::SetVolume:
      // Applies in every live state, so the volume of a paused sound can be set too.
      if (AudioServiceSource* source = LiveSourceOf(live))
        co_await source->ApplyVolume(volume, duration, lock->Token());
      break;
  }
  // True means only that the request got its turn. It is also returned when there was no live
  // sound or when the fade was cancelled on the way.
  co_return true;
}

Task<> AudioService::RunForKey(Command command, std::string key, float duration, std::string logLine, float volume) {
  if (!CheckKey(key)) co_return;
  // Stop and pause take the key's own fade-out here. SetVolume keeps a negative duration, which
  // the source treats as instant.
  if (duration < 0 && command != Command::SetVolume) duration = _configCache->FadeOutForSound(key);
  co_await Run(command, std::move(key), duration, std::move(logLine), volume);
}

AudioTask<> AudioService::StopSound(std::string key, float duration) {
  // `key` is copied and not moved, because the log line reads it too and the order in which
  // arguments are evaluated is unspecified.
  return RunForKey(Command::Stop, key, duration, "Stop sound " + key + ".");
}

AudioTask<> AudioService::PauseSound(std::string key, float duration) {
  return RunForKey(Command::Pause, key, duration, "Pause sound " + key + ".");
}

AudioTask<> AudioService::SetSoundVolume(std::string key, float volume, float duration) {
  return RunForKey(Command::SetVolume, key, duration, Format("Set sound volume for {0}. Value == {1}", key, volume),
                   volume);
}

Task<> AudioService::RunForCategory(Command command, std::string category, float duration, Names except) {
  Log(command == Command::Stop    ? "Stop all sounds in category " + category + "."
      : command == Command::Pause ? "Pause all sounds in category " + category + "."
                                  : "Resume all sounds in category " + category + ".");
  if (!_configCache) {
    LogError("There is no sound category " + category);
    co_return;
  }
  const Names& keys = _configCache->SoundsByCategory(category);
  const CategoryPropertyProvider& defaults = _configCache->CategorySettingsCache().at(category).DefaultProvider;
  // Uses the category's defaults for all its sounds, not the fade of each key as RunForKey does.
  if (duration < 0) duration = command == Command::Resume ? defaults.FadeInTime : defaults.FadeOutTime;

  std::vector<Task<bool>> stops;
  for (const std::string& key : keys) {
    // Run would cancel the key's current operation even if it had nothing to act on, so excepted
    // keys and keys without an entry must not reach it.
    if (!_descriptors.contains(key) || std::ranges::count(except, key) > 0) continue;
    // Stops are collected and awaited together at the end: three fades of 0.5 s take about 0.5 s.
    // Pauses and resumes are awaited one by one, so the same three take 1.5 s.
    if (command == Command::Stop)
      stops.push_back(Run(command, key, duration));
    else if (!co_await Run(command, key, duration))
      co_return;
  }
  for (Task<bool>& stop : stops) co_await std::move(stop);
}

Task<> AudioService::RunForCategories(Command command, Names categories, float duration) {
  for (const std::string& category : categories) co_await RunForCategory(command, category, duration);
}

AudioTask<> AudioService::StopAllSoundInCategory(std::string category, float duration, Names except) {
  return RunForCategory(Command::Stop, std::move(category), duration, std::move(except));
}

AudioTask<> AudioService::StopAllSoundsInCategories(const Names& categories, float duration, const Names& except) {
  std::vector<Task<>> stops;
  // Each category resolves a negative duration to its own default, so the fades may differ in
  // length; WhenAll waits for the longest.
  for (const std::string& category : categories) stops.push_back(StopAllSoundInCategory(category, duration, except));
  return WhenAll(std::move(stops));
}

AudioTask<> AudioService::PauseAllSoundsInCategory(std::string category, float duration) {
  return RunForCategory(Command::Pause, std::move(category), duration);
}

AudioTask<> AudioService::PauseAllSoundsInCategories(Names categories, float duration) {
  return RunForCategories(Command::Pause, std::move(categories), duration);
}

AudioTask<> AudioService::ResumeAllSoundsInCategory(std::string category, float duration) {
  return RunForCategory(Command::Resume, std::move(category), duration);
}

AudioTask<> AudioService::ResumeAllSoundsInCategories(Names categories, float duration) {
  return RunForCategories(Command::Resume, std::move(categories), duration);
}

void AudioService::SetCategoryMuted(const std::string& soundCategory, bool isMuted) {
  Log("Set category muted " + soundCategory + ".");
  // A category without a controller is ignored, so the call is harmless for an unknown name or
  // before initialization.
  const auto controller = _soundClipsControllers.find(soundCategory);
  if (controller != _soundClipsControllers.end()) controller->second->SetMuted(isMuted);
}

}  // namespace Zolt::Core
