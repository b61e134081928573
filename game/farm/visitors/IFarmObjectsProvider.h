#pragma once
#include "game/Game.h"

namespace Tidewell {

class AnimalContainer;
class AnimalYardProductContainer;
class FarmGarden;

// The bought farm objects at which tourists can work. Each call returns the objects of that moment.
struct IFarmObjectsProvider {
  virtual ~IFarmObjectsProvider() = default;
  virtual std::vector<FarmGarden*> GetPurchasedGardens() const = 0;
  virtual std::vector<AnimalContainer*> GetPurchasedAnimals() const = 0;
  virtual std::vector<AnimalYardProductContainer*> GetPurchasedAnimalYardProductContainers() const = 0;
};

}  // namespace Tidewell
