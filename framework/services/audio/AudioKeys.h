#pragma once
#include "engine/core/EnumNames.h"

// Sounds by name. An enumeration is a category and its values are the sounds in it: "GameSounds.PlayerSteps".
namespace Zolt::Core {

enum class CommonSounds { DefaultClick = 0 };
ENUM_NAMES(CommonSounds, DefaultClick)

struct CommonAudioCategories {
  static constexpr const char* CommonSounds = "CommonSounds";
};

}  // namespace Zolt::Core
