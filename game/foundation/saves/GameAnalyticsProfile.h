#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"

namespace Tidewell {

// Events that are sent once and never again.
class GameAnalyticsProfile : public ProfileSection {
 public:
  PROFILE_SECTION(GameAnalyticsProfile);
  int LastOpenedLocation = -1;  // the highest farm whose opening was told
  bool IsRetentionEventSend = false;
};

}  // namespace Tidewell
