#pragma once
#include "engine/data/ConfigRef.h"
#include "game/farm/animals/AnimalStatesData.h"
#include "game/farm/animals/FarmAnimalYardConfigData.h"
#include "game/farm/gardens/FarmPlantConfig.h"
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/visitors/FarmVisitorsAiConfigData.h"
#include "game/farm/water/FarmWaterGeneratorConfigData.h"

namespace Tidewell {

// Configuration of one FarmGardenZone. Its id is the zone's purchasable object id.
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

// Assigns a FarmPlantConfig to a garden zone.
class FarmPlantConfigData {
 public:
  FIELDS(FarmPlantConfigData);
  const std::string& GardenId() const { return _gardenId; }
  const FarmPlantConfig& PlantConfig() const { return *_plantConfig; }

 private:
  std::string _gardenId;
  ConfigRef<FarmPlantConfig> _plantConfig;
};

// Configuration of one farm's water generators, garden zones, animal yards and tourists.
class FarmGalleryConfig {
 public:
  FIELDS(FarmGalleryConfig);
  const FarmWaterGeneratorConfigData& WaterGeneratorConfigData() const { return _waterGeneratorConfigData; }
  const FarmVisitorsAiConfigData& AIConfigData() const { return _aiConfigData; }
  const std::string& WaterContainerFilledMesh() const { return _waterContainerFilledMesh; }
  // The states of every animal, in the order in which they repeat.
  std::vector<const IStateData*> AnimalStatesData() const;
  // For an unknown id these log an error and return null or an empty list.
  const FarmGardenZoneConfigData* GetGardenZoneConfigData(const std::string& id) const;
  std::vector<const IStateData*> GetGardenStatesData(const std::string& gardenZoneId) const;
  const FarmAnimalYardConfigData* GetAnimalYardConfigData(const std::string& id) const;

 private:
  std::string FindMistake() const;

  FarmWaterGeneratorConfigData _waterGeneratorConfigData;
  FarmVisitorsAiConfigData _aiConfigData;
  std::vector<FarmPlantConfigData> _plantConfigs;
  std::vector<FarmGardenZoneConfigData> _gardenZones;
  std::string _waterContainerFilledMesh;
  std::vector<std::unique_ptr<BaseAnimalStateData>> _animalStatesData;
  std::vector<FarmAnimalYardConfigData> _animalYards;
};

}  // namespace Tidewell
