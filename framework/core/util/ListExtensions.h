#pragma once
#include <algorithm>
#include <iterator>
#include <ranges>
#include <set>
#include <utility>

namespace Zolt::Utilities {

// Shorthands for standard algorithms. Indices are -1 if nothing is found.
class ListExtensions {
 public:
  template <class Sequence, class Predicate>
  static int FindIndex(const Sequence& sequence, Predicate predicate) {
    const auto found = std::find_if(std::begin(sequence), std::end(sequence), predicate);
    return found == std::end(sequence) ? -1 : static_cast<int>(std::distance(std::begin(sequence), found));
  }
  template <class List, class Item>
  static int IndexOf(const List& list, const Item& item) {
    return FindIndex(list, [&](const auto& other) { return other == item; });
  }
  template <class Sequence, class Action>
  static void ForEach(Sequence&& sequence, Action action) {
    std::ranges::for_each(sequence, std::move(action));
  }
  template <class Sequence>
  static std::set<std::ranges::range_value_t<Sequence>> ToHashSet(const Sequence& source) {
    return {std::begin(source), std::end(source)};
  }
  // Throws std::out_of_range for an invalid index.
  template <class List>
  static List& SwapElements(List& list, std::size_t first, std::size_t second) {
    std::swap(list.at(first), list.at(second));
    return list;
  }
  // Returns the number of `items`, including those that were already in the set.
  template <class Set, class Sequence>
  static int AddRange(Set& set, const Sequence& items) {
    set.insert(std::begin(items), std::end(items));
    return static_cast<int>(std::distance(std::begin(items), std::end(items)));
  }
};

}  // namespace Zolt::Utilities
