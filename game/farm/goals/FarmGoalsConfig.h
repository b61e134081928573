#pragma once
#include "game/Game.h"
#include "game/conditions/goals/GoalConfigInfo.h"

namespace Tidewell {

// What there is to reach on a farm.
class FarmGoalsConfig {
 public:
  FIELDS(FarmGoalsConfig);
  bool HasNextLevel() const { return _hasNextLevel; }
  const std::string& CurrentLevelPreview() const { return _currentLevelPreview; }
  const std::string& NextLevelPreview() const { return _nextLevelPreview; }
  const BaseStaticConditionData* OpenGoalsButtonConditionData() const { return _openGoalsButtonConditionData.get(); }
  const std::vector<GoalConfigInfo>& GoalsInfo() const { return _goalsInfo; }

 private:
  bool _hasNextLevel = false;
  std::string _currentLevelPreview;
  std::string _nextLevelPreview;
  std::unique_ptr<BaseStaticConditionData> _openGoalsButtonConditionData;
  std::vector<GoalConfigInfo> _goalsInfo;
};

}  // namespace Tidewell
