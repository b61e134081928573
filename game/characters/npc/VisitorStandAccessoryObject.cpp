/*
 * Describes the marker's one field, the root type that TryAddAccessoryFromStand reads.
 */
#include "game/characters/npc/VisitorStandAccessoryObject.h"

namespace Tidewell {

void VisitorStandAccessoryObject::DescribeFields(FieldList<VisitorStandAccessoryObject>& f) {
  FIELD(_rootType).Tip("the root on the visitor that it attaches to");
}

}  // namespace Tidewell
