#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <memory>
#include <utility>

namespace Tidewell {

// The number of products that were taken from each storage and have not arrived anywhere, by storage id. What
// characters carry is not saved, so these are saved in the section of the storages' fills, and loading adds them to the
// fills.
using TakenProducts = OrderedMap<std::string, std::shared_ptr<int>>;

// Returns the fill of a storage with what was taken from it, and forgets the latter. Damaged saves may hold any number.
inline int PutBack(int fill, const std::shared_ptr<int>& taken) {
  const std::int64_t sum = std::int64_t(fill) + (taken ? std::exchange(*taken, 0) : 0);
  return int(std::min<std::int64_t>(sum, std::numeric_limits<int>::max()));
}

// Counts one such product for as long as it exists.
class TakenProduct : public Object {
 public:
  TakenProduct(TakenProducts& products, const std::string& storageId) {
    std::shared_ptr<int>& count = products[storageId];
    if (!count) count = std::make_shared<int>(0);
    _count = count;
    ++*_count;
  }
  ~TakenProduct() override { --*_count; }

 private:
  std::shared_ptr<int> _count;  // still valid when the section has been cleared for the next level
};

}  // namespace Tidewell
