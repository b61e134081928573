/*
 * Registers the debug button as a required field.
 */
#include "framework/ui/VersionPanel.h"

namespace Zolt::Core {

void VersionPanel::DescribeFields(FieldList<VersionPanel>& f) { FIELD(_openDebug).Required(); }

}  // namespace Zolt::Core
