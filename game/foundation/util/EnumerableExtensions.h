#pragma once
#include "engine/core/Random.h"
#include "game/Game.h"

#include <stdexcept>

namespace Tidewell {

// Choosing by chance. An empty list, or one without any weight, is a mistake of the caller: std::logic_error.
struct EnumerableExtensions {
  template <class T>
  static const T& SelectRandom(const std::vector<T>& list) {
    if (list.empty()) throw std::logic_error("Provided collection is empty");
    return Random::Pick(list);
  }

  // The weight of an item is a whole number; an item twice as heavy comes twice as often.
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
  // Less than no weight is none.
  template <class T, class WeightSelector>
  static std::int64_t WeightOf(const T& item, WeightSelector& weightSelector) {
    return std::max<std::int64_t>(std::invoke(weightSelector, item), 0);
  }
};

}  // namespace Tidewell
