/*
 * Describes the popup's fields.
 */
#include "framework/ui/NoInternetPopup.h"

namespace Zolt::Core {

void NoInternetPopup::DescribeFields(FieldList<NoInternetPopup>& f) {
  f.Base<Panel>();
  // Initialize dereferences this link, so it must be set.
  FIELD(_retry).Required();
}

}  // namespace Zolt::Core
