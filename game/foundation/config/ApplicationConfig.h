#pragma once
#include "framework/core/config/ConfigSection.h"
#include "game/Game.h"

namespace Tidewell {

class ApplicationConfig : public ConfigSection {
 public:
  CONFIG_SECTION(ApplicationConfig);
  int AutoSaveCooldown = 30;  // not 0, which would save every frame if the file can't be read
  std::int64_t RetentionEventTimeSec = 0;
};

}  // namespace Tidewell
