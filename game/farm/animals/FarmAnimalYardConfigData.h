#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"

namespace Tidewell {

// Configuration of one AnimalYard. Its id is the yard's purchasable object id.
class FarmAnimalYardConfigData {
 public:
  FIELDS(FarmAnimalYardConfigData);
  const std::string& Id() const { return _id; }
  const std::string& RequireFoodProductId() const { return _requireFoodProductId; }
  const std::string& ProducedProductId() const { return _producedProductId; }
  const std::string& AnimalId() const { return _animalId; }
  const std::string& FoodContainerFilledMesh() const { return _foodContainerFilledMesh; }
  const GalleryUpgradesConfigData& UpgradesConfigData() const { return _upgradesConfigData; }

 private:
  std::string _id;
  std::string _requireFoodProductId;
  std::string _producedProductId;
  std::string _animalId;
  std::string _foodContainerFilledMesh;
  GalleryUpgradesConfigData _upgradesConfigData;
};

}  // namespace Tidewell
