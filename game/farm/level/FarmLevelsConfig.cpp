#include "game/farm/level/FarmLevelsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void FarmLevelConfigsData::DescribeFields(FieldList<FarmLevelConfigsData>& f) {
  FIELD(_productsConfig).Required();
  FIELD(_purchasableObjectsConfig).Required();
  FIELD(_manufacturesGroupConfig).Tip("may be left out on a farm without manufactures");
  FIELD(_farmGalleryConfig).Required();
  FIELD(_marketGalleryConfig).Required();
  FIELD(_hotelGalleryConfig).Tip("left out for a farm without a hotel");
  FIELD(_farmGoalsConfig).Required();
  FIELD(_playerUpgradesConfig).Required();
}

void FarmLevelsConfig::DescribeFields(FieldList<FarmLevelsConfig>& f) { FIELD(_farmLevels).Required(); }

const FarmLevelConfigsData* FarmLevelsConfig::GetFarmLevelConfigsData(int levelNumber) const {
  if (HasFarmLevel(levelNumber)) return &_farmLevels[static_cast<std::size_t>(levelNumber) - 1];
  CoreLogger::LogError("FarmLevelsConfig",
                       Engine::Format("Cannot get farm level configs data for level number {0}", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
