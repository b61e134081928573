#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/IKeysProviderConfig.h"

namespace Tidewell {

class StandModel {
 public:
  FIELDS(StandModel);
  const std::string& StandId() const { return _standId; }
  int Price() const { return _price; }
  int Exp() const { return _exp; }
  const BaseStaticConditionData* ConditionInfo() const { return _conditionInfo.get(); }

 private:
  std::string _standId;
  int _price = 0;
  int _exp = 0;
  std::unique_ptr<BaseStaticConditionData> _conditionInfo;
};

// Prices and conditions of the stands. Lookups of an unknown id log an error and return null or 0.
class StandsConfig : public IKeysProviderConfig {
 public:
  FIELDS(StandsConfig);
  const BaseStaticConditionData* GetConditionByStandId(const std::string& standId) const;
  int GetPriceByStandId(const std::string& standId) const;
  int GetExpByStandId(const std::string& standId) const;
  std::vector<std::string> GetKeys() const override;

 private:
  const StandModel* Find(const std::string& standId, const char* asking) const;
  std::string FindMistake() const;

  std::vector<StandModel> _standModels;
};

}  // namespace Tidewell
