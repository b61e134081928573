#pragma once
#include "game/Game.h"

namespace Tidewell {

class ProductsStorage;

// Knows where on the farm goods lie ready. Piles add and remove themselves.
class StorageProviderHelper : public Object {
 public:
  void RegisterStorage(ProductsStorage& storage);
  void UnregisterStorage(ProductsStorage& storage);

  // The first one, or null with a line in the log.
  ProductsStorage* GetStorage(const std::string& productId) const;
  std::vector<ProductsStorage*> GetStorages(const std::string& productId) const;
  // Each of them once, whether there is any at the moment or not.
  std::vector<std::string> GetPossibleProductsIds() const;

 private:
  std::vector<ProductsStorage*> _storages;
};

}  // namespace Tidewell
