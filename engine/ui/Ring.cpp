/*
 * Describes the ring's fields after those of Graphic: colours, thickness and filled amount.
 */
#include "engine/ui/Ring.h"

namespace Engine {

void Ring::DescribeFields(FieldList<Ring>& f) {
  f.Base<Graphic>();
  FIELD(_color);
  FIELD(_track).Tip("of the part not yet filled");
  FIELD(_thickness).Tip("0: a whole disc");
  FIELD(_amount).Range(0, 1);
}

}  // namespace Engine
