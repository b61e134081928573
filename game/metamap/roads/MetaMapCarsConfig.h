#pragma once
#include "engine/motion/Easing.h"
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

class Car;

// Templates and timing of the decorative cars. Times are in seconds, lengths in world units.
struct MetaMapCarsConfig {
  struct FloatRange {
    FIELDS(FloatRange) {
      CONFIG_FIELD(MinRange).Range(0, 3600);
      CONFIG_FIELD(MaxRange).Range(0, 3600);
    }
    float MinRange = 1, MaxRange = 1;
  };

  DECLARE_FIELDS(MetaMapCarsConfig);
  std::vector<TemplateRef<Car>> CarPrefabs;
  FloatRange RandomDelayBetweenSpawning;
  float DelayToReturn = 0;
  float HexRadius = 1;
  float DurationShowing = 0;
  Ease EaseShowing = Ease::Linear;
  float DurationHiding = 0;
  Ease EaseHiding = Ease::Linear;
  float SpeedMove = 1;
  float CenterHexOffsetFactor = 0;
  float DurationRotation = 0;
};

}  // namespace Tidewell
