#pragma once
#include "engine/data/ConfigRef.h"
#include "game/farm/gardens/FarmPlantConfig.h"
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/water/FarmWaterGeneratorConfigData.h"

namespace Tidewell {

// A field. It has the id under which it is bought.
class FarmGardenZoneConfigData {
 public:
  FIELDS(FarmGardenZoneConfigData);
  const std::string& Id() const { return _id; }
  const std::string& GardenZoneProductId() const { return _gardenZoneProductId; }
  const GalleryUpgradesConfigData& UpgradesConfigData() const { return _upgradesConfigData; }

 private:
  std::string FindMistake() const;

  std::string _id;
  std::string _gardenZoneProductId;
  GalleryUpgradesConfigData _upgradesConfigData;
};

// What grows on which field.
class FarmPlantConfigData {
 public:
  FIELDS(FarmPlantConfigData);
  const std::string& GardenId() const { return _gardenId; }
  const FarmPlantConfig& PlantConfig() const { return *_plantConfig; }

 private:
  std::string _gardenId;
  ConfigRef<FarmPlantConfig> _plantConfig;
};

// The fields and the well of a farm.
class FarmGalleryConfig {
 public:
  FIELDS(FarmGalleryConfig);
  const FarmWaterGeneratorConfigData& WaterGeneratorConfigData() const { return _waterGeneratorConfigData; }
  // Null and empty, with an error in the log, for a field that isn't listed.
  const FarmGardenZoneConfigData* GetGardenZoneConfigData(const std::string& id) const;
  std::vector<const IStateData*> GetGardenStatesData(const std::string& gardenZoneId) const;

 private:
  std::string FindMistake() const;

  FarmWaterGeneratorConfigData _waterGeneratorConfigData;
  std::vector<FarmPlantConfigData> _plantConfigs;
  std::vector<FarmGardenZoneConfigData> _gardenZones;
};

}  // namespace Tidewell
