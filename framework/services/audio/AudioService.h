#pragma once
#include <map>
#include <string>

#include "engine/core/EnumNames.h"
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/audio/AudioConfig.h"
#include "framework/services/audio/AudioKeys.h"

namespace Zolt::Core {

inline bool IsMuted(AudioState state) { return state == AudioState::Muted || state == AudioState::TemporaryMuted; }

// Plays the game's sounds by the values of their enumerations. The player's switches for music and sounds mute whole
// categories. Preloading, pausing and category-wide fades are still missing.
class AudioService : public Service {
 public:
  void Construct(AudioConfig& config, CommonProfile& profile);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Audio"; }
  void Terminate() override;

  // One sound of a key plays at a time; from the beginning, or on from where it is.
  template <NamedEnum T>
  void PlaySound(T key, bool fromBeginning = true) {
    Play(KeyOf(key), fromBeginning);
  }
  template <NamedEnum T>
  Task<> PlayAndWaitTillPlayed(T key, bool fromBeginning = true) {
    return PlayToEnd(KeyOf(key), fromBeginning);
  }
  // A negative duration means the fade that the sound is configured with.
  template <NamedEnum T>
  void StopSound(T key, float duration = -1) {
    Stop(KeyOf(key), duration);
  }

 protected:
  Task<> InitializeAsync() override;

 private:
  struct Sound {
    const CategorySettings* category;
    const AudioPropertyContainer* Settings;
    int Voice = 0;
  };

  template <NamedEnum T>
  static std::string KeyOf(T key) {
    return std::string(EnumTableOf(key).Type) + "." + EnumName(key);
  }
  void Play(const std::string& key, bool fromBeginning);
  Task<> PlayToEnd(std::string key, bool fromBeginning);
  void Stop(const std::string& key, float duration);
  bool IsCategoryMuted(const CategorySettings& category) const;
  void RefreshMuted();

  AudioConfig* _audioConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  std::map<std::string, Sound> _sounds;
};

}  // namespace Zolt::Core
