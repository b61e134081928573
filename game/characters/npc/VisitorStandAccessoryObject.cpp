#include "game/characters/npc/VisitorStandAccessoryObject.h"

namespace Tidewell {

void VisitorStandAccessoryObject::DescribeFields(FieldList<VisitorStandAccessoryObject>& f) {
  FIELD(_rootType).Tip("where it is worn");
}

}  // namespace Tidewell
