#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/audio/AudioClipLoader.h"
#include "framework/services/audio/AudioConfig.h"
#include "framework/services/audio/AudioUtility.h"
#include "framework/services/audio/ISoundDescriptor.h"

namespace Engine {
struct AudioConfiguration;
}

namespace Zolt::Core {

class AudioConfigsCache;
class AudioServicePreloadsController;
class AudioServiceSourcesController;
class SoundKeyLocks;

// A Task that may be discarded without Forget(), because most sounds are not awaited.
template <class T = void>
struct AudioTask : Task<T> {
  AudioTask(Task<T> task) : Task<T>(std::move(task)) {}
};

// Plays, stops, pauses and fades sounds by key (see AudioKeys.h), and mutes categories by the player's settings.
//
// A key has at most one live sound and one operation in progress. A newer request for a key cancels the older one,
// which then returns normally (a play yields null). Tasks complete when their fade does. Durations are in seconds; a
// negative one selects the configured fade. An unknown key, or any key before initialization, only logs one error.
class AudioService : public Service {
 public:
  using Descriptor = Ref<ISoundDescriptor>;
  using Names = std::vector<std::string>;

  AudioService();
  ~AudioService() override;
  // Without a bound `clipLoader`, clips come from the assets.
  void Construct(AudioConfig& config, CommonProfile& profile, AudioClipLoader* clipLoader);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Audio"; }
  void Terminate() override;

  // Restarts the key's live sound or, without `fromBeginning`, resumes it. Yields null if nothing was started or
  // `token` was cancelled. Throws Cancelled if the key's preload fails.
  AudioTask<Descriptor> PlaySound(std::string key, CancellationToken token = {}, bool fromBeginning = true);
  // Completes when the sound has ended; for a loop, only when it is stopped.
  Task<> PlayAndWaitTillPlayed(std::string key, bool fromBeginning = true);
  AudioTask<> StopSound(std::string key, float duration = -1);
  AudioTask<> PauseSound(std::string key, float duration = -1);
  // `volume` is a factor, 0 to 1, of the sound's configured volume.
  AudioTask<> SetSoundVolume(std::string key, float volume, float duration = 0);

  // The tasks of these fail with std::out_of_range for an unknown category. Stops run concurrently. Pauses and resumes
  // run one after another, and skip the rest of a category once a key's request is superseded.
  AudioTask<> StopAllSoundInCategory(std::string category, float duration = -1, Names except = {});
  AudioTask<> StopAllSoundsInCategories(const Names& categories, float duration = -1, const Names& except = {});
  AudioTask<> PauseAllSoundsInCategory(std::string category, float duration = -1);
  AudioTask<> PauseAllSoundsInCategories(Names categories, float duration = -1);
  AudioTask<> ResumeAllSoundsInCategory(std::string category, float duration = -1);
  AudioTask<> ResumeAllSoundsInCategories(Names categories, float duration = -1);
  void SetCategoryMuted(const std::string& soundCategory, bool isMuted);

  // Reopens the audio output with the configuration that it had at initialization.
  void ResetAudioSettings();

  // ---- the same by enumeration
  template <NamedEnum T>
  AudioTask<Descriptor> PlaySound(T key, bool fromBeginning = true) {
    return PlaySound(SoundKeyOf(key), {}, fromBeginning);
  }
  template <NamedEnum T>
  Task<> PlayAndWaitTillPlayed(T key, bool fromBeginning = true) {
    return PlayAndWaitTillPlayed(SoundKeyOf(key), fromBeginning);
  }
  template <NamedEnum T>
  AudioTask<> StopSound(T key, float duration = -1) {
    return StopSound(SoundKeyOf(key), duration);
  }
  template <NamedEnum T>
  AudioTask<> PauseSound(T key, float duration = -1) {
    return PauseSound(SoundKeyOf(key), duration);
  }
  template <NamedEnum T>
  AudioTask<> SetSoundVolume(T key, float volume, float duration = 0) {
    return SetSoundVolume(SoundKeyOf(key), volume, duration);
  }
  template <NamedEnum T>
  AudioTask<> StopAllSoundInCategory(float duration = -1, Names except = {}) {
    return StopAllSoundInCategory(SoundCategoryOf<T>(), duration, std::move(except));
  }
  template <NamedEnum T>
  AudioTask<> PauseAllSoundsInCategory(float duration = -1) {
    return PauseAllSoundsInCategory(SoundCategoryOf<T>(), duration);
  }
  template <NamedEnum T>
  AudioTask<> ResumeAllSoundsInCategory(float duration = -1) {
    return ResumeAllSoundsInCategory(SoundCategoryOf<T>(), duration);
  }
  template <NamedEnum T>
  void SetCategoryMuted(bool isMuted) {
    SetCategoryMuted(SoundCategoryOf<T>(), isMuted);
  }

 protected:
  Task<> InitializeAsync() override;

 private:
  enum class Command { Stop, Pause, Resume, SetVolume };
  struct LiveSound {
    Descriptor Handle;
    Subscription Removal;
  };

  void PrepareManager();
  Task<> Preload(CategorySettings category);
  void SubscribeToCommonProfile();
  void OnApplicationFocus(bool hasFocus);

  bool CheckKey(const std::string& key) const;
  Descriptor FindDescriptor(const std::string& key) const;
  Task<> LoadComplete(const std::string& key);
  Task<Descriptor> Play(std::string key, CancellationToken token, bool fromBeginning);
  Task<Descriptor> StartSound(std::string key, CancellationToken token);
  Task<bool> Run(Command command, std::string key, float duration, std::string logLine = {}, float volume = 1);
  Task<> RunForKey(Command command, std::string key, float duration, std::string logLine, float volume = 1);
  Task<> RunForCategory(Command command, std::string category, float duration, Names except = {});
  Task<> RunForCategories(Command command, Names categories, float duration);

  AudioConfig* _audioConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  Ref<AudioClipLoader> _clipLoader;
  Ref<SoundKeyLocks> _keyLocks;
  std::unordered_map<std::string, LiveSound> _descriptors;
  std::map<std::string, Ref<AudioServiceSourcesController>> _soundClipsControllers;
  std::map<std::string, Ref<AudioServicePreloadsController>> _soundPreloadControllers;
  Subscriptions _commonProfileListeners;
  std::unique_ptr<AudioConfigsCache> _configCache;
  Weak<SceneObject> _rootObject;
  std::unique_ptr<AudioConfiguration> _audioConfiguration;
};

}  // namespace Zolt::Core
