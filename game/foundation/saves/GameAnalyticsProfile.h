#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"

namespace Tidewell {

// Saved state of analytics events that are sent only once.
class GameAnalyticsProfile : public ProfileSection {
 public:
  PROFILE_SECTION(GameAnalyticsProfile) {
    FIELD(LastOpenedLocation).Range(-1, Field::LargeNumber);
    FIELD(IsRetentionEventSend);
  }
  int LastOpenedLocation = -1;  // highest farm whose opening was reported
  bool IsRetentionEventSend = false;
};

}  // namespace Tidewell
