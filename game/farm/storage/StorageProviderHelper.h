#pragma once
#include "game/Game.h"

namespace Tidewell {

class ProductsStorage;

// Non-owning registry of the farm's ProductsStorages. They register in Initialize and unregister in Dispose.
class StorageProviderHelper : public Object {
 public:
  void RegisterStorage(ProductsStorage& storage);
  void UnregisterStorage(ProductsStorage& storage);

  // The first storage registered for the product. Logs and returns null if there is none.
  ProductsStorage* GetStorage(const std::string& productId) const;
  std::vector<ProductsStorage*> GetStorages(const std::string& productId) const;
  // Distinct product ids of all registered storages, including empty ones.
  std::vector<std::string> GetPossibleProductsIds() const;

 private:
  std::vector<ProductsStorage*> _storages;
};

}  // namespace Tidewell
