#include "engine/ui/widgets/Ring.h"

namespace Engine {

void Ring::DescribeFields(FieldList<Ring>& f) {
  f.Base<Graphic>();
  FIELD(_color);
  FIELD(_track).Tip("colour of the unfilled part");
  FIELD(_thickness).Tip("0 draws a full disc");
  FIELD(_amount).Range(0, 1);
}

}  // namespace Engine
