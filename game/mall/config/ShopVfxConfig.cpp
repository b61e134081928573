/*
 * Registers three effect templates and a pool size, whose range starts at 1.
 */
#include "game/mall/config/ShopVfxConfig.h"

namespace Tidewell {

void ShopVfxConfig::DescribeFields(FieldList<ShopVfxConfig>& f) {
  FIELD(_defaultVfxPrefab);
  FIELD(_keyLevelVfxPrefab);
  FIELD(_showMeVfxPrefab);
  FIELD(_defaultVfxPrefabPoolSize).Range(1, 100);
}

}  // namespace Tidewell
