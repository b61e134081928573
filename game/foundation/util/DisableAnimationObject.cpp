#include "game/foundation/util/DisableAnimationObject.h"

namespace Tidewell {

void DisableAnimationObject::DescribeFields(FieldList<DisableAnimationObject>& f) {
  FIELD(_targetObject).Tip("defaults to this component's object");
}

}  // namespace Tidewell
