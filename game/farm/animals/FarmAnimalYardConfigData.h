/*
 * Holds the settings that a yard passes to its troughs, animals and upgrades.
 */
#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"

namespace Tidewell {

// Configuration of one AnimalYard. Its id is the yard's purchasable object id.
struct FarmAnimalYardConfigData {
  FIELDS(FarmAnimalYardConfigData) {
    CONFIG_FIELD(Id).Required();
    CONFIG_FIELD(RequireFoodProductId).Required();
    CONFIG_FIELD(ProducedProductId).Required();
    CONFIG_FIELD(AnimalId).Required().Tip("id in AnimalsConfig");
    CONFIG_FIELD(FoodContainerFilledMesh).Model().Required().Tip("shown in the food trough while it is not empty");
    CONFIG_FIELD(UpgradesConfigData).Required();
  }
  // Also the prefix of the troughs' save keys, so renaming it detaches their saved fills.
  std::string Id;
  std::string RequireFoodProductId;
  std::string ProducedProductId;
  // An id that AnimalsConfig lacks logs an error and spawns no animal.
  std::string AnimalId;
  std::string FoodContainerFilledMesh;
  GalleryUpgradesConfigData UpgradesConfigData;
};

}  // namespace Tidewell
