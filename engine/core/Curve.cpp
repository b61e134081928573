#include "engine/core/Curve.h"

#include <algorithm>

namespace Engine {

Curve::Curve(std::vector<CurveKey> keys) : _keys(std::move(keys)) { Sort(); }

Curve Curve::Straight(float from, float to) {
  float slope = to - from;
  return Curve({{0, from, slope, slope}, {1, to, slope, slope}});
}

void Curve::Sort() {
  // Each key moves before the later ones; keys of the same time keep their order, for they make a jump.
  for (auto key = _keys.begin(); key != _keys.end(); ++key) {
    auto place = std::upper_bound(_keys.begin(), key, key->time,
                                  [](float time, const CurveKey& other) { return time < other.time; });
    std::rotate(place, key, key + 1);
  }
}

float Curve::At(float time) const {
  if (_keys.empty()) return 0;
  auto after = std::upper_bound(_keys.begin(), _keys.end(), time,
                                [](float wanted, const CurveKey& key) { return wanted < key.time; });
  if (after == _keys.begin()) return _keys.front().value;
  if (after == _keys.end()) return _keys.back().value;

  const CurveKey& from = after[-1];
  const CurveKey& to = *after;
  float length = to.time - from.time;
  float t = (time - from.time) / length, left = 1 - t;
  // The cubic that has the right value and slope at both ends.
  return (1 + 2 * t) * left * left * from.value + t * left * left * length * from.outSlope +
         t * t * (3 - 2 * t) * to.value - t * t * left * length * to.inSlope;
}

}  // namespace Engine
