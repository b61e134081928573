#include "game/farm/level/FarmLevelsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

const FarmLevelConfigsData* FarmLevelsConfig::GetFarmLevelConfigsData(int levelNumber) const {
  if (HasFarmLevel(levelNumber)) return &_farmLevels[static_cast<std::size_t>(levelNumber) - 1];
  CoreLogger::LogError("FarmLevelsConfig",
                       Engine::Format("Cannot get farm level configs data for level number {0}", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
