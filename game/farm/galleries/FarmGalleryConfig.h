#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/farm/animals/AnimalStatesData.h"
#include "game/farm/animals/FarmAnimalYardConfigData.h"
#include "game/farm/gardens/FarmGardenStatesData.h"
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"

namespace Tidewell {

struct FarmWaterGeneratorConfigData {
  FIELDS(FarmWaterGeneratorConfigData) {
    CONFIG_FIELD(OutcomeProductId).Required().Tip("id of the product that waters gardens");
    CONFIG_FIELD(ProductionTimeSeconds).Range(0.05, 600);
    CONFIG_FIELD(OutcomeProductCount).Range(1, 1000);
    CONFIG_FIELD(AutomationTimeSeconds)
        .Range(0, 86400)
        .Tip("automation time for one advertisement; 0 disables the offer");
  }
  std::string OutcomeProductId;
  float ProductionTimeSeconds = 1.5f;
  int OutcomeProductCount = 1;
  float AutomationTimeSeconds = 60;
};

// How much a hotel visitor works on the farm during one stay.
struct FarmVisitorsAiConfigData {
  FIELDS(FarmVisitorsAiConfigData) {
    CONFIG_FIELD(ActionsCount).Range(0, 1000).Required().Tip("jobs for each stay");
    CONFIG_FIELD(PerActionTriesCount).Range(0, 1000).Required().Tip("attempts to find each job, one second apart");
  }
  int ActionsCount = 0;
  int PerActionTriesCount = 0;
};

// The garden states of one plant, in the order in which they repeat.
struct FarmPlantConfig {
  FIELDS(FarmPlantConfig) { CONFIG_FIELD(GardenStatesData).Required(); }
  std::vector<std::unique_ptr<BaseFarmGardenStateData>> GardenStatesData;
};

// Configuration of one FarmGardenZone. Its id is the zone's purchasable object id.
struct FarmGardenZoneConfigData {
  FIELDS(FarmGardenZoneConfigData);
  std::string Id;
  std::string GardenZoneProductId;
  GalleryUpgradesConfigData UpgradesConfigData;

  std::string FindMistake() const;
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
