/*
 * Exposes the list of allowed boost types as a data field.
 */
#include "game/economy/boosts/BuffSpawnPoint.h"

namespace Tidewell {

void BuffSpawnPoint::DescribeFields(FieldList<BuffSpawnPoint>& f) { FIELD(_possibleBuffTypes); }

}  // namespace Tidewell
