#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"

namespace Tidewell {

// The number of products that were taken from each storage and have not arrived anywhere, by storage id. What characters
// carry is not saved, so these are saved in the section of the storages' fills, and loading adds them to the fills.
using TakenProducts = OrderedMap<std::string, std::shared_ptr<int>>;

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
