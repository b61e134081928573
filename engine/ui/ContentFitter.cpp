/*
 * Registers the switches for both axes and the limits as fields.
 */
#include "engine/ui/ContentFitter.h"

namespace Engine {

void ContentFitter::DescribeFields(FieldList<ContentFitter>& f) {
  FIELD(_width);
  FIELD(_height);
  FIELD(_smallest);
  FIELD(_largest);
}

}  // namespace Engine
