/*
 * Registers the map module's data files, using a ConfigAssets made from the container alone, with
 * no folder given.
 */
#include "game/app/installers/MapConfigsInstaller.h"

#include "game/foundation/config/ConfigAssets.h"
#include "game/metamap/MetaMapBindings.h"

namespace Tidewell {

void MapConfigsInstaller::InstallBindings(Container& container) { List(ConfigAssets(container)); }

void MapConfigsInstaller::List(ConfigAssets assets) { ListMetaMapConfigs(assets); }

}  // namespace Tidewell
