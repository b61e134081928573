/*
 * Registers the settings that a parent's layout reads from its child as fields, with their tips.
 */
#include "engine/ui/LayoutElement.h"

namespace Engine {

void LayoutElement::DescribeFields(FieldList<LayoutElement>& f) {
  FIELD(_isIgnored).Tip("the parent layout skips this child");
  FIELD(_smallest).Tip("minimum size");
  FIELD(_share).Tip("weight in distributing free space, if the layout's child size is Grow");
}

}  // namespace Engine
