#pragma once
#include "framework/core/config/ConfigSection.h"
#include "game/Game.h"

namespace Tidewell {

class ApplicationConfig : public ConfigSection {
 public:
  CONFIG_SECTION(ApplicationConfig);
  int AutoSaveCooldown = 0;
  std::int64_t RetentionEventTimeSec = 0;
};

}  // namespace Tidewell
