#include "game/foundation/util/Bounds.h"

namespace Tidewell {

void Bounds::DescribeFields(FieldList<Bounds>& f) {
  FIELD(center);
  FIELD(size);
}

}  // namespace Tidewell
