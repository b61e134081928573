/*
 * Lists the rotation speed as the component's one described field.
 */
#include "framework/ui/Spinning.h"

namespace Zolt::Core {

void Spinning::DescribeFields(FieldList<Spinning>& f) { FIELD(_degreesPerSecond); }

}  // namespace Zolt::Core
