#pragma once
#include <algorithm>
#include <iterator>
#include <set>
#include <utility>

namespace Zolt::Utilities {

// What the standard library says in more words. Positions are -1 where nothing is found.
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
  // Both must be in the list.
  template <class List>
  static List& SwapElements(List& list, std::size_t first, std::size_t second) {
    std::swap(list.at(first), list.at(second));
    return list;
  }
  // Also counts those that were in the set already.
  template <class Set, class Sequence>
  static int AddRange(Set& set, const Sequence& items) {
    set.insert(std::begin(items), std::end(items));
    return static_cast<int>(std::distance(std::begin(items), std::end(items)));
  }
};

}  // namespace Zolt::Utilities
