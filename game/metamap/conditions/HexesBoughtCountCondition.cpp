#include "game/metamap/conditions/HexesBoughtCountCondition.h"

#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

void HexesBoughtCountCondition::Construct(MetaMapProgressProfile& profile) {
  _totalHexesBoughtCount = &profile.HexMapState.TotalHexesBoughtCount;
}

}  // namespace Tidewell
