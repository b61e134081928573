#pragma once
#include <concepts>
#include <functional>
#include <vector>

namespace Tidewell {

// Returns the first item whose running total of weights reaches `draw` (in [0, 1)) times the sum of all weights, so a
// draw on a boundary goes to the earlier item. The product has the precision of `draw`. Null if `items` is empty.
template <class T, class WeightOf, std::floating_point Real>
T* PickByWeight(const std::vector<T*>& items, WeightOf weightOf, Real draw) {
  float total = 0;
  for (T* item : items) total += std::invoke(weightOf, item);
  float runningTotal = 0;
  for (T* item : items) {
    runningTotal += std::invoke(weightOf, item);
    if (runningTotal >= total * draw) return item;
  }
  return nullptr;
}

}  // namespace Tidewell
