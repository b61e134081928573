#include "game/foundation/util/DisableAnimationObject.h"

namespace Tidewell {

void DisableAnimationObject::DescribeFields(FieldList<DisableAnimationObject>& f) {
  FIELD(_targetObject).Tip("its own object if none is given");
}

}  // namespace Tidewell
