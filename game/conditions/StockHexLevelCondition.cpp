/*
 * Completes the condition when the current range index of the stock hex named in the data reaches
 * the required level.
 */
#include "game/conditions/StockHexLevelCondition.h"

#include "game/foundation/MetaMapProgressProfile.h"

namespace Tidewell {

void StockHexLevelCondition::Initialize() {
  CompleteAt(Data().RequiredLevel(), _profile->GetStockHexProfileData(Data().StockHexUniqueIndex()).CurrentRangeIndex);
}

}  // namespace Tidewell
