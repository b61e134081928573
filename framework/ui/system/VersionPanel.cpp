/*
 * Registers the button behind OpenDebug as a required field.
 */
#include "framework/ui/system/VersionPanel.h"

namespace Zolt::Core {

void VersionPanel::DescribeFields(FieldList<VersionPanel>& f) { FIELD(_openDebug).Required(); }

}  // namespace Zolt::Core
