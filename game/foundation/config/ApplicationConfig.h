#pragma once
#include "framework/core/config/ConfigSection.h"
#include "game/Game.h"

namespace Tidewell {

class ApplicationConfig : public ConfigSection {
 public:
  CONFIG_SECTION(ApplicationConfig) {
    FIELD(AutoSaveCooldown).Range(1, 86400).Tip("seconds between two saves");
    FIELD(RetentionEventTimeSec).Range(0, 1e9).Tip("play time in seconds after which RetentionEvent is sent once");
  }
  int AutoSaveCooldown = 30;  // not 0, which would save every frame if the file can't be read
  std::int64_t RetentionEventTimeSec = 0;
};

}  // namespace Tidewell
