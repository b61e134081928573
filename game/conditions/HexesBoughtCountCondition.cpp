/*
 * Points the condition at the total of bought hexes inside the profile, which must therefore
 * outlive it.
 */
#include "game/conditions/HexesBoughtCountCondition.h"

#include "game/foundation/MetaMapProgressProfile.h"

namespace Tidewell {

void HexesBoughtCountCondition::Construct(MetaMapProgressProfile& profile) {
  _totalHexesBoughtCount = &profile.HexMapState.TotalHexesBoughtCount;
}

}  // namespace Tidewell
