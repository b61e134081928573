/*
 * Registers the storage component type and binds the registry through which other code finds
 * storages by product id.
 */
#include "game/farm/storage/StorageBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/storage/StorageProviderHelper.h"

namespace Tidewell {

void AddStorageComponents() { ComponentRegister::Add<ProductsStorage>(); }

void InstallStorage(Container& container) { container.Bind<StorageProviderHelper>(); }

}  // namespace Tidewell
