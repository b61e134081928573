#include "game/metamap/conditions/StockHexLevelCondition.h"

#include "game/metamap/saves/MetaMapProgressProfile.h"

namespace Tidewell {

void StockHexLevelCondition::Initialize() {
  CompleteAt(Data().RequiredLevel(), _profile->GetStockHexProfileData(Data().StockHexUniqueIndex()).CurrentRangeIndex);
}

}  // namespace Tidewell
