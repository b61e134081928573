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
  FIELDS(FarmGardenZoneConfigData) {
    CONFIG_FIELD(Id).Required();
    CONFIG_FIELD(GardenZoneProductId).Required().Tip("id of the harvested product");
    CONFIG_FIELD(UpgradesConfigData).Required();
    f.Check(&FarmGardenZoneConfigData::FindMistake);
  }
  std::string Id;
  std::string GardenZoneProductId;
  GalleryUpgradesConfigData UpgradesConfigData;

  std::string FindMistake() const;
};

// Assigns a FarmPlantConfig to a garden zone.
struct FarmPlantConfigData {
  FIELDS(FarmPlantConfigData) {
    CONFIG_FIELD(GardenId).Required().Tip("id of the garden zone");
    CONFIG_FIELD(PlantConfig).Required();
  }
  std::string GardenId;
  ConfigRef<FarmPlantConfig> PlantConfig;
};

// Configuration of one farm's water generators, garden zones, animal yards and tourists.
struct FarmGalleryConfig {
  DECLARE_FIELDS(FarmGalleryConfig);
  FarmWaterGeneratorConfigData WaterGeneratorConfigData;
  FarmVisitorsAiConfigData AIConfigData;
  std::vector<FarmPlantConfigData> PlantConfigs;
  std::vector<FarmGardenZoneConfigData> GardenZones;
  std::string WaterContainerFilledMesh;
  std::vector<std::unique_ptr<BaseAnimalStateData>> AnimalStates;
  std::vector<FarmAnimalYardConfigData> AnimalYards;

  // The states of every animal, in the order in which they repeat.
  std::vector<const IStateData*> AnimalStatesData() const;
  // For an unknown id these log an error and return null or an empty list.
  const FarmGardenZoneConfigData* GetGardenZoneConfigData(const std::string& id) const;
  std::vector<const IStateData*> GetGardenStatesData(const std::string& gardenZoneId) const;
  const FarmAnimalYardConfigData* GetAnimalYardConfigData(const std::string& id) const;
  std::string FindMistake() const;
};

}  // namespace Tidewell
