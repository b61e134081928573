#pragma once
#include "game/Game.h"
#include "game/conditions/GoalConfigInfo.h"

namespace Tidewell {

// The goals of one level. Each mode's configuration derives from it and lists these members under its own keys.
class BaseGoalsConfig {
 public:
  bool HasNextLevel() const { return _hasNextLevel; }
  const std::string& CurrentLevelPreview() const { return _currentLevelPreview; }
  const std::string& NextLevelPreview() const { return _nextLevelPreview; }
  // Pictures of buildings that the next level has, shown around its preview.
  const std::vector<std::string>& NextLevelBuildings() const { return _nextLevelBuildings; }
  // Null if the goals button is open from the start.
  const BaseStaticConditionData* OpenGoalsButtonConditionData() const { return _openGoalsButtonConditionData.get(); }
  const std::vector<GoalConfigInfo>& GoalsInfo() const { return _goalsInfo; }

 protected:
  bool _hasNextLevel = false;
  std::string _currentLevelPreview;
  std::string _nextLevelPreview;
  std::vector<std::string> _nextLevelBuildings;
  std::unique_ptr<BaseStaticConditionData> _openGoalsButtonConditionData;
  std::vector<GoalConfigInfo> _goalsInfo;
};

}  // namespace Tidewell
