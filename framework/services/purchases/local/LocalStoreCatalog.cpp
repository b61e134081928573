#include "framework/services/purchases/local/LocalStoreCatalog.h"

namespace Zolt::Core {

const LocalStoreCatalog::Product* LocalStoreCatalog::Find(const std::string& id) const {
  const auto found = std::ranges::find(Products, id, &Product::Id);
  return found == Products.end() ? nullptr : &*found;
}

}  // namespace Zolt::Core
