#pragma once
#include "framework/services/audio/AudioKeys.h"
#include "game/Game.h"

namespace Tidewell {

// Sounds that answer the player's progress, or an attempt that cannot succeed.
enum class FeedbackSounds { Building = 0, Celebration = 1, Goal = 2, Error = 3, Locked = 4 };
ENUM_NAMES(FeedbackSounds, Building, Celebration, Goal, Error, Locked)
inline const AudioCategoryContainerAttribute FeedbackSoundsCategory{EnumTableOf(FeedbackSounds{}), AudioType::Sound};

}  // namespace Tidewell
