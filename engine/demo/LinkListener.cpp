/*
 * Describes the settings: both labels are required, the format has a default.
 */
#include "engine/demo/LinkListener.h"

namespace Engine {

void LinkListener::DescribeFields(FieldList<LinkListener>& f) {
  FIELD(_text).Required();
  FIELD(_answer).Required();
  FIELD(_format);
}

}  // namespace Engine
