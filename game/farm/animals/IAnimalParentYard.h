#pragma once
#include "game/Game.h"

namespace Tidewell {

class AnimalYardProductContainer;
class ProductsStorage;

// The part of AnimalYard that its AnimalContainers use.
struct IAnimalParentYard {
  using Path = std::vector<Link<SceneObject>>;

  virtual ~IAnimalParentYard() = default;
  virtual AnimalYardProductContainer& FoodContainer() const = 0;
  virtual AnimalYardProductContainer& WaterContainer() const = 0;
  virtual ProductsStorage& OutcomeStorage() const = 0;
  virtual CancellationToken LifecycleToken() const = 0;
  // Returns the yard's walk paths round-robin, despite the name. Empty if the yard has none.
  virtual Path GetRandomAnimalPath() = 0;
  // In seconds.
  virtual float GetAnimalWalkTime() const = 0;
};

}  // namespace Tidewell
