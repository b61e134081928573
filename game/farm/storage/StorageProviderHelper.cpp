/*
 * Keeps plain pointers to the registered storages in order of registration and answers lookups by
 * scanning them. Product ids are read from the storages at each lookup, not cached, so a storage
 * must unregister before it is destroyed.
 */
#include "game/farm/storage/StorageProviderHelper.h"

#include "framework/core/util/CoreLogger.h"
#include "game/farm/storage/ProductsStorage.h"

namespace Tidewell {

void StorageProviderHelper::RegisterStorage(ProductsStorage& storage) {
  // Without this test, a storage registered twice would appear twice in GetStorages.
  if (std::find(_storages.begin(), _storages.end(), &storage) == _storages.end()) _storages.push_back(&storage);
}

// Unregistering a storage that is not in the list changes nothing.
void StorageProviderHelper::UnregisterStorage(ProductsStorage& storage) { std::erase(_storages, &storage); }

ProductsStorage* StorageProviderHelper::GetStorage(const std::string& productId) const {
  for (ProductsStorage* storage : _storages)
    if (storage->ProductId() == productId) return storage;
  CoreLogger::Log("Storage with product id " + productId + " doesn't exist");
  return nullptr;
}

std::vector<ProductsStorage*> StorageProviderHelper::GetStorages(const std::string& productId) const {
  std::vector<ProductsStorage*> found;
  for (ProductsStorage* storage : _storages)
    if (storage->ProductId() == productId) found.push_back(storage);
  if (found.empty()) CoreLogger::Log("Storages with product id " + productId + " doesn't exist");
  return found;
}

// Ids come in the order in which they are first met: storages for A, B and A give A, B.
std::vector<std::string> StorageProviderHelper::GetPossibleProductsIds() const {
  std::vector<std::string> ids;
  for (ProductsStorage* storage : _storages)
    if (std::find(ids.begin(), ids.end(), storage->ProductId()) == ids.end()) ids.push_back(storage->ProductId());
  return ids;
}

}  // namespace Tidewell
