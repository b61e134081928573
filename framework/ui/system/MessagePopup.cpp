/*
 * Registers the OK button as required, after the base panel's fields.
 */
#include "framework/ui/system/MessagePopup.h"

namespace Zolt::Core {

void MessagePopup::DescribeFields(FieldList<MessagePopup>& f) {
  f.Base<Panel>();
  FIELD(_ok).Required();
}

}  // namespace Zolt::Core
