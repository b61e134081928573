/*
 * Describes the mask's single field, its corner radius, with a tip.
 */
#include "engine/ui/Mask.h"

namespace Engine {

void Mask::DescribeFields(FieldList<Mask>& f) { FIELD(_radius).Tip("corner radius"); }

}  // namespace Engine
