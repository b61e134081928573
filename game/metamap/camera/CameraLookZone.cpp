/*
 * Describes the look zone's fields: those of its base, then the normal of its look plane.
 */
#include "game/metamap/camera/CameraLookZone.h"

namespace Tidewell {

void CameraLookZone::DescribeFields(FieldList<CameraLookZone>& f) {
  f.Base<LocalBoundsObject>();
  FIELD(_lookBoundsNormal).Range(-1, 1);
}

}  // namespace Tidewell
