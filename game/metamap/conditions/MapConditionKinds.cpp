#include "game/metamap/conditions/MapConditionKinds.h"

#include "game/metamap/conditions/HexConditionData.h"
#include "game/metamap/conditions/HexesBoughtCountCondition.h"
#include "game/metamap/conditions/StockHexLevelCondition.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

void MapConditionKinds::AddTo(ConditionsFactory& factory) const {
  factory.Map<HexesBoughtCountConditionData, HexesBoughtCountCondition>();
  factory.Map<StockHexLevelConditionData, StockHexLevelCondition>();
}

}  // namespace Tidewell
