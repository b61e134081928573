/*
 * Registers the zone ids and the visitor spawner link as fields.
 */
#include "game/mall/level/SpawnerModel.h"

namespace Tidewell {

void SpawnerModel::DescribeFields(FieldList<SpawnerModel>& f) {
  FIELD(_possibleId);
  FIELD(_spawner);
}

}  // namespace Tidewell
