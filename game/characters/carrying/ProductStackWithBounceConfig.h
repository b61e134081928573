#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lean and bounce settings of ProductsStackWithBounce. Curves take a normalized input from 0 to 1.
struct ProductStackWithBounceConfig {
  FIELDS(ProductStackWithBounceConfig);
  float MaxTopPointOffset = 0;
  float MinMoveSpeedToOffset = 0;
  float MaxMoveSpeedToOffset = 0;
  int ExpectedMaxProductsCountToOffset = 2;
  Curve NormalizedOffsetCurve;
  float BounceHeight = 0;
  Curve NormalizedBounceCurve;
  float BounceDurationSeconds = 0.3f;
  float TimeBetweenBouncesSeconds = 0;
};

}  // namespace Tidewell
