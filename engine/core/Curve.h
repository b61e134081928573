#pragma once
#include <vector>

namespace Engine {

// A point of a curve, and how steeply the curve comes in and goes out. Flat ones give soft turns.
struct CurveKey {
  float Time = 0;
  float Value = 0;
  float InSlope = 0;
  float OutSlope = 0;
  friend bool operator==(const CurveKey&, const CurveKey&) = default;
};

// A line through given points. Before the first and behind the last one it keeps their value.
class Curve {
 public:
  Curve() = default;
  explicit Curve(std::vector<CurveKey> keys);
  // From one value to another, in the time from 0 to 1.
  static Curve Straight(float from, float to);
  static Curve Soft(float from, float to) { return Curve({{0, from}, {1, to}}); }

  // A curve without points is 0 everywhere.
  float At(float time) const;

  const std::vector<CurveKey>& Keys() const { return _keys; }
  bool IsEmpty() const { return _keys.empty(); }
  float EndTime() const { return _keys.empty() ? 0 : _keys.back().Time; }
  friend bool operator==(const Curve&, const Curve&) = default;

 private:
  template <class T>
  friend struct TypeTable;
  void Sort();
  std::vector<CurveKey> _keys;
};

}  // namespace Engine
