#pragma once
#include "framework/core/config/ConfigSection.h"
#include "game/Game.h"

namespace Tidewell {

class ApplicationConfig : public ConfigSection {
 public:
  CONFIG_SECTION(ApplicationConfig) {
    FIELD(AutoSaveCooldown).Range(1, 86400).Tip("seconds between two saves");
    FIELD(RetentionEventTimeSec).Range(0, 1e9).Tip("seconds played until analytics hears of it, once");
  }
  int AutoSaveCooldown = 0;
  std::int64_t RetentionEventTimeSec = 0;
};

}  // namespace Tidewell
