#pragma once
#include "framework/core/config/ConfigSection.h"
#include "framework/services/audio/AudioKeys.h"

namespace Zolt::Core {

struct MixerProvider {
  FIELDS(MixerProvider) { FIELD(MixerGroup).Tip("address of a mixer asset"); }
  AssetRef MixerGroup;  // an AudioMixerAsset; empty: not set
};

// How a sound is played. Fade times are in seconds; -1 means not set.
struct CategoryPropertyProvider : MixerProvider {
  DECLARE_FIELDS(CategoryPropertyProvider);
  bool Loop = false;
  float Volume = 1;
  float FadeInTime = -1;
  float FadeOutTime = -1;
};

// One sound's differences from its category. Volume is an offset, -1 to 1, that is added to the category's.
struct AudioPropertyProvider : CategoryPropertyProvider {
  DECLARE_FIELDS(AudioPropertyProvider);
  AudioPropertyProvider() { Volume = 0; }

  // The sound's own fade time if it is set, otherwise that of `category`.
  float FadeInOr(const CategoryPropertyProvider& category) const;
  float FadeOutOr(const CategoryPropertyProvider& category) const;
};

// One sound of a category.
struct AudioPropertyContainer {
  DECLARE_FIELDS(AudioPropertyContainer);
  AudioPropertyContainer() = default;
  explicit AudioPropertyContainer(std::string name) : Name(std::move(name)) {}

  std::string Name;
  bool KeepInMemory = false;
  bool Preload = false;
  AudioPropertyProvider Provider;
  AssetRef Sound;
  bool PlayOneShot = false;
  float PitchVariation = 0;
};

// One category, named after the enumeration whose values name its sounds. Categories with the same name are equal.
struct CategorySettings {
  DECLARE_FIELDS(CategorySettings);
  CategorySettings() = default;
  CategorySettings(std::string category, AudioType soundType, bool singleMode)
      : Category(std::move(category)), SoundType(soundType), SingleMode(singleMode) {}

  // A copy with an empty sound list and StopOnFocusLost true, from which the configuration editor rebuilds a category.
  CategorySettings CopyWithoutSounds() const;
  bool operator==(const CategorySettings& other) const { return Category == other.Category; }

  std::string Category;
  AudioType SoundType = AudioType::Music;
  bool SingleMode = false;
  int InitialPoolSize = 0;
  int MaxPoolSize = 0;
  bool StopOnFocusLost = true;
  CategoryPropertyProvider DefaultProvider;
  std::vector<AudioPropertyContainer> SoundPropertyContainers;
};

class AudioConfig : public ConfigSection {
 public:
  CONFIG_SECTION(AudioConfig);
  MixerProvider DefaultProvider;
  int UnusedAssetLifetimeSeconds = 5;
  std::vector<Core::CategorySettings> CategorySettings;
};

}  // namespace Zolt::Core
