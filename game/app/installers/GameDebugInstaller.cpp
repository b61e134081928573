/*
 * Binds ResourceStorageDebug, the resource page of the debug menu, into the gameplay container.
 */
#include "game/app/installers/GameDebugInstaller.h"

#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/ResourceStorageDebug.h"

namespace Tidewell {

void GameDebugInstaller::InstallBindings(Container& container) { container.Bind<ResourceStorageDebug>(); }

}  // namespace Tidewell
