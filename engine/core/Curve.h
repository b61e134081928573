#pragma once
#include <vector>

namespace Engine {

// A key frame with its incoming and outgoing slopes. Zero slopes ease in and out.
struct CurveKey {
  float Time = 0;
  float Value = 0;
  float InSlope = 0;
  float OutSlope = 0;
  friend bool operator==(const CurveKey&, const CurveKey&) = default;
};

// A cubic Hermite spline through key frames. Outside their time range it returns the first or the last value.
class Curve {
 public:
  Curve() = default;
  explicit Curve(std::vector<CurveKey> keys);
  // Linear (Straight) or eased (Soft) interpolation over the time from 0 to 1.
  static Curve Straight(float from, float to);
  static Curve Soft(float from, float to) { return Curve({{0, from}, {1, to}}); }

  // Returns 0 if there are no keys.
  float At(float time) const;

  const std::vector<CurveKey>& Keys() const { return _keys; }
  bool IsEmpty() const { return _keys.empty(); }
  friend bool operator==(const Curve&, const Curve&) = default;

 private:
  template <class T>
  friend struct TypeTable;
  void Sort();
  std::vector<CurveKey> _keys;
};

}  // namespace Engine
