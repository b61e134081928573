#include "game/app/installers/MapConfigsInstaller.h"

#include "game/foundation/config/ConfigAssets.h"

namespace Tidewell {

void MapConfigsInstaller::InstallBindings(Container& container) { List(ConfigAssets(container)); }

void MapConfigsInstaller::List(ConfigAssets) {
  // ---- the map
}

}  // namespace Tidewell
