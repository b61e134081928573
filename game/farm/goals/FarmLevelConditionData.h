/*
 * Holds an authored check on the number of finished farms, made of a check type and a level.
 * FarmLevelCondition passes the current count to IsMetAt, so the comparison itself stays with the
 * data. Both fields go into the system id, which keeps different checks on one level apart.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/util/CheckType.h"

namespace Tidewell {

// Compares the number of finished farms (CommonProfile::LevelsPassedCount) with FarmLevel().
class FarmLevelConditionData : public BaseStaticConditionData {
 public:
  FIELDS(FarmLevelConditionData);
  Tidewell::CheckType CheckType() const { return _checkType; }
  int FarmLevel() const { return _farmLevel; }
  bool IsMetAt(int farmsFinished) const;

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override {
    return Format("target_farm_level_{0}{1}_condition", _checkType, _farmLevel);
  }

 private:
  Tidewell::CheckType _checkType = Tidewell::CheckType::GreaterThan;
  int _farmLevel = 0;
};

}  // namespace Tidewell
