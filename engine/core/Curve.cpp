/*
 * Evaluates a cubic Hermite spline through key frames: the constructor sorts the keys by time
 * once, and At() relies on that order to find the two neighbours of a time by binary search.
 */
#include "engine/core/Curve.h"

#include <algorithm>

namespace Engine {

Curve::Curve(std::vector<CurveKey> keys) : _keys(std::move(keys)) { Sort(); }

Curve Curve::Straight(float from, float to) {
  float slope = to - from;
  return Curve({{0, from, slope, slope}, {1, to, slope, slope}});
}

void Curve::Sort() {
  // Stable insertion sort: keys with equal times keep their order, because they form a step.
  for (auto key = _keys.begin(); key != _keys.end(); ++key) {
    auto place = std::upper_bound(_keys.begin(), key, key->Time,
                                  [](float time, const CurveKey& other) { return time < other.Time; });
    std::rotate(place, key, key + 1);
  }
}

float Curve::At(float time) const {
  if (_keys.empty()) return 0;
  auto after = std::upper_bound(_keys.begin(), _keys.end(), time,
                                [](float wanted, const CurveKey& key) { return wanted < key.Time; });
  if (after == _keys.begin()) return _keys.front().Value;
  if (after == _keys.end()) return _keys.back().Value;

  const CurveKey& from = after[-1];
  const CurveKey& to = *after;
  // The search gives from.Time <= time < to.Time, so the length is above zero even where equal
  // times form a step. Slopes are per unit of time, so the length scales them below.
  float length = to.Time - from.Time;
  float t = (time - from.Time) / length, left = 1 - t;
  // Cubic Hermite interpolation.
  return (1 + 2 * t) * left * left * from.Value + t * left * left * length * from.OutSlope +
         t * t * (3 - 2 * t) * to.Value - t * t * left * length * to.InSlope;
}

}  // namespace Engine
