#include "engine/ui/LayoutElement.h"

namespace Engine {

void LayoutElement::DescribeFields(FieldList<LayoutElement>& f) {
  FIELD(_isIgnored).Tip("the layout passes over it");
  FIELD(_smallest).Tip("never smaller than this");
  FIELD(_share).Tip("of the room that is left over, where the layout lets children grow");
}

}  // namespace Engine
