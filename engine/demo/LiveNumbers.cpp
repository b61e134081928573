/*
 * Describes the settings: the label is required, the format isn't.
 */
#include "engine/demo/LiveNumbers.h"

namespace Engine {

void LiveNumbers::DescribeFields(FieldList<LiveNumbers>& f) {
  FIELD(_text).Required();
  FIELD(_format);
}

}  // namespace Engine
