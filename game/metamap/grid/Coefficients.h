#pragma once
#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/Game.h"

namespace Tidewell {

// Scales an authored price, capacity or production. The product must be taken in single precision: 25 x 0.1f is 2.5
// there and rounds to 2, while in double precision it is slightly more and rounds to 3.
inline int ScaleByCoefficient(int value, float coefficient) {
  const float product = coefficient * static_cast<float>(value);
  return Round::HalfToEven(static_cast<double>(product));
}

// Indexes a list of coefficients that should mirror the map. If the list is too short, it logs one error and yields
// the last entry, or a default one for an empty list. Keep one instance per list.
class CoefficientLookup {
 public:
  template <class T>
  const T& At(const std::vector<T>& list, int index) const {
    if (index >= 0 && index < std::ssize(list)) return list[static_cast<std::size_t>(index)];
    if (!std::exchange(_wasLogged, true))
      CoreLogger::LogError(T::TypeName, Format("No coefficients for index {0}, using the last entry", index));
    static const T Default;
    return list.empty() ? Default : list.back();
  }

 private:
  mutable bool _wasLogged = false;
};

}  // namespace Tidewell
