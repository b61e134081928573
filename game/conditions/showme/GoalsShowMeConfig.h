#pragma once
#include "game/conditions/showme/CollectBuffsShowMeStrategy.h"

namespace Tidewell {

// Settings of the show-me feature and of the strategies that all modes share. A mode keeps the Config records of its own
// strategies in a configuration of its own.
class GoalsShowMeConfig {
 public:
  FIELDS(GoalsShowMeConfig);

  // How long the camera stays on the target.
  TimeSpan DurationHoldFollowCameras() const { return TimeSpan::FromSeconds(_durationHoldFollowCamerasInSeconds); }
  const CollectBuffsShowMeStrategy::Config& CollectBuffsShowMeConfig() const { return _collectBuffsShowMeConfig; }

 private:
  float _durationHoldFollowCamerasInSeconds = 1.5f;
  CollectBuffsShowMeStrategy::Config _collectBuffsShowMeConfig;
};

}  // namespace Tidewell
