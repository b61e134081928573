#pragma once
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// Number of hexes bought on the map.
class HexesBoughtCountConditionData : public BaseStaticConditionData {
 public:
  FIELDS(HexesBoughtCountConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_neededHexCount).Range(0, 1e9);
    FIELD(_isCountedAtOpening).Tip("ignores hexes that are bought while the map stays open");
  }
  bool HasProgress() const override { return false; }
  int NeededHexCount() const { return _neededHexCount; }
  bool IsCountedAtOpening() const { return _isCountedAtOpening; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _neededHexCount = 0;
  bool _isCountedAtOpening = false;
};

// A stock hex has reached a level. Created in code by shop hexes.
class StockHexLevelConditionData : public IConditionData {
 public:
  StockHexLevelConditionData() = default;
  StockHexLevelConditionData(int stockHexUniqueIndex, int requiredLevel);
  int StockHexUniqueIndex() const { return _stockHexUniqueIndex; }
  int RequiredLevel() const { return _requiredLevel; }
  const std::string& SystemId() const override { return _systemId; }

 private:
  int _stockHexUniqueIndex = 0;
  int _requiredLevel = 0;
  std::string _systemId;
};

}  // namespace Tidewell
