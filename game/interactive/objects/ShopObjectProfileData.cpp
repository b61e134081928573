/*
 * Describes the fill count as a field that is not negative.
 */
#include "game/interactive/objects/ShopObjectProfileData.h"

namespace Tidewell {

void ShopObjectProfileData::DescribeFields(FieldList<ShopObjectProfileData>& f) { FIELD(CurrentFill).NonNegative(); }

}  // namespace Tidewell
