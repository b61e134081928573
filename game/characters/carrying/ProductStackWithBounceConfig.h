#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lean and bounce settings of ProductsStackWithBounce. Curves take a normalized input from 0 to 1.
class ProductStackWithBounceConfig {
 public:
  FIELDS(ProductStackWithBounceConfig);
  float MaxTopPointOffset() const { return _maxTopPointOffset; }
  float MinMoveSpeedToOffset() const { return _minMoveSpeedToOffset; }
  float MaxMoveSpeedToOffset() const { return _maxMoveSpeedToOffset; }
  int ExpectedMaxProductsCountToOffset() const { return _expectedMaxProductsCountToOffset; }
  const Curve& NormalizedOffsetCurve() const { return _normalizedOffsetCurve; }
  float BounceHeight() const { return _bounceHeight; }
  const Curve& NormalizedBounceCurve() const { return _normalizedBounceCurve; }
  float BounceDurationSeconds() const { return _bounceDurationSeconds; }
  float TimeBetweenBouncesSeconds() const { return _timeBetweenBouncesSeconds; }

 private:
  float _maxTopPointOffset = 0;
  float _minMoveSpeedToOffset = 0;
  float _maxMoveSpeedToOffset = 0;
  int _expectedMaxProductsCountToOffset = 2;
  Curve _normalizedOffsetCurve;
  float _bounceHeight = 0;
  Curve _normalizedBounceCurve;
  float _bounceDurationSeconds = 0.3f;
  float _timeBetweenBouncesSeconds = 0;
};

}  // namespace Tidewell
