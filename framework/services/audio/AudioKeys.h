#pragma once
#include "engine/core/EnumNames.h"

// Game code names sounds by enumeration values. The enumeration's name is the category and the value's name the sound,
// which gives a key such as "GameSounds.PlayerSteps".

namespace Zolt::Core {

enum class AudioType { Music = 0, Sound = 1 };
ENUM_NAMES(AudioType, Music, Sound)

// Declares an enumeration to be a sound category, for the configuration editor and the data check. Define one as an
// inline variable beside the enumeration; it registers itself. AudioService uses only the values in AudioConfig.
class AudioCategoryContainerAttribute {
 public:
  AudioCategoryContainerAttribute(const Engine::EnumTable& sounds, AudioType soundType, bool singleMode = false);
  AudioCategoryContainerAttribute(const AudioCategoryContainerAttribute&) = delete;

  // Sorted by category name.
  static const std::vector<const AudioCategoryContainerAttribute*>& All();

  const Engine::EnumTable& Sounds;
  const AudioType SoundType;
  const bool SingleMode;
};

template <Engine::NamedEnum T>
std::string SoundCategoryOf() {
  return std::string(EnumTableOf(T{}).Type);
}

template <Engine::NamedEnum T>
std::string SoundKeyOf(T sound) {
  return SoundCategoryOf<T>() + "." + Engine::EnumName(sound);
}

enum class CommonSounds { DefaultClick = 0 };
ENUM_NAMES(CommonSounds, DefaultClick)
inline const AudioCategoryContainerAttribute CommonSoundsCategory{EnumTableOf(CommonSounds{}), AudioType::Sound};

struct CommonAudioCategories {
  static constexpr const char* CommonSounds = "CommonSounds";
};

}  // namespace Zolt::Core
