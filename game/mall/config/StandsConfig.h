/*
 * Holds the configured stands in one list and looks up their price, Exp and condition by StandId.
 * The ids are the keys, so they have to be unique within the list.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/IKeysProviderConfig.h"

namespace Tidewell {

struct StandModel {
  FIELDS(StandModel) {
    CONFIG_FIELD(StandId).Required();
    CONFIG_FIELD(Price).Range(0, 2e9);
    CONFIG_FIELD(Exp).NonNegative();
    CONFIG_FIELD(ConditionInfo).Tip("condition under which the stand is offered");
  }
  std::string StandId;
  int Price = 0;
  int Exp = 0;
  // Owned by the stand and handed out as a bare pointer. Where it is null, GetConditionByStandId
  // returns null without logging an error.
  std::unique_ptr<BaseStaticConditionData> ConditionInfo;
};

// Prices and conditions of the stands. Lookups of an unknown id log an error and return null or 0.
class StandsConfig : public IKeysProviderConfig {
 public:
  FIELDS(StandsConfig) {
    FIELD(_standModels);
    // Find stops at the first match, so a second stand with the same id could never be reached.
    f.Check(&StandsConfig::FindMistake);
  }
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
