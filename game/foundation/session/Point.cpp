/*
 * Describes the marker's colour and its radius, limited to 0 to 100.
 */
#include "game/foundation/session/Point.h"

namespace Tidewell {

void Point::DescribeFields(FieldList<Point>& f) {
  FIELD(_color).Name("color");
  FIELD(_radius).Name("radius").Range(0, 100);
}

}  // namespace Tidewell
