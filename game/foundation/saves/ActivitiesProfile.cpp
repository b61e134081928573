/*
 * Registers the mall's and the map's breakdown records as saved fields.
 */
#include "game/foundation/saves/ActivitiesProfile.h"

namespace Tidewell {

void ActivitiesProfile::DescribeSection(FieldList<ActivitiesProfile>& f) {
  FIELD(BrokeObjectData);
  FIELD(HexBreakdownProfileData);
}

}  // namespace Tidewell
