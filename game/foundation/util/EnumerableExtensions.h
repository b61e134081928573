#pragma once
#include "engine/core/Random.h"
#include "game/Game.h"

#include <stdexcept>

namespace Tidewell {

// Random selection. Throws std::logic_error for an empty list or a total weight of 0.
struct EnumerableExtensions {
  template <class T>
  static const T& SelectRandom(const std::vector<T>& list) {
    if (list.empty()) throw std::logic_error("Provided collection is empty");
    return Random::Pick(list);
  }

  // An item's probability is proportional to its integer weight.
  template <class T, class WeightSelector>
  static const T& SelectWeightedRandom(const std::vector<T>& list, WeightSelector weightSelector) {
    if (list.empty()) throw std::logic_error("Provided collection is empty");
    std::int64_t total = 0;
    for (const T& item : list) total += WeightOf(item, weightSelector);
    if (total == 0) throw std::logic_error("The total weight of items is 0");

    auto left = static_cast<std::int64_t>(Random::Value() * static_cast<double>(total));
    for (const T& item : list) {
      const std::int64_t weight = WeightOf(item, weightSelector);
      if (left < weight) return item;
      left -= weight;
    }
    return list.back();
  }

 private:
  // Negative weights count as 0.
  template <class T, class WeightSelector>
  static std::int64_t WeightOf(const T& item, WeightSelector& weightSelector) {
    return std::max<std::int64_t>(std::invoke(weightSelector, item), 0);
  }
};

}  // namespace Tidewell
