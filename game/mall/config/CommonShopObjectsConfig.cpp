/*
 * Describes the configuration fields for the status bubbles, particles, icons and blink effect of
 * dirty and broken objects.
 */
#include "game/mall/config/CommonShopObjectsConfig.h"

namespace Tidewell {

void CommonShopObjectsConfig::DescribeFields(FieldList<CommonShopObjectsConfig>& f) {
  FIELD(_dirtyStatusBubblePrefab);
  FIELD(_brokenStatusBubblePrefab);
  FIELD(_brokenObjectParticlesPrefab);
  FIELD(_dirtyObjectStatusIcon).Model();
  FIELD(_brokenObjectStatusIcon).Model();
  FIELD(_blinkVfxData);
}

}  // namespace Tidewell
