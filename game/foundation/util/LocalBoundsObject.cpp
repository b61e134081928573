/*
 * Exposes the object's authored local bounding box as a field.
 */
#include "game/foundation/util/LocalBoundsObject.h"

namespace Tidewell {

void LocalBoundsObject::DescribeFields(FieldList<LocalBoundsObject>& f) { FIELD(_localBounds); }

}  // namespace Tidewell
