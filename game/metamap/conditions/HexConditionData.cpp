#include "game/metamap/conditions/HexConditionData.h"

#include "game/foundation/ids/HexType.h"

namespace Tidewell {

std::string HexesBoughtCountConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format(_isCountedAtOpening ? "hexes_bought_count_{0}_at_opening" : "hexes_bought_count_{0}", _neededHexCount);
}

StockHexLevelConditionData::StockHexLevelConditionData(int stockHexUniqueIndex, int requiredLevel)
    : _stockHexUniqueIndex(stockHexUniqueIndex),
      _requiredLevel(requiredLevel),
      _systemId(Format("{0}_hex_{1}_level_{2}", HexType::Stock, stockHexUniqueIndex, requiredLevel)) {}

}  // namespace Tidewell
