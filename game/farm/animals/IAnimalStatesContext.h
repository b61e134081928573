#pragma once
#include "game/farm/states/IState.h"

namespace Tidewell {

class AnimalMoveableCharacter;
class AnimalYardProductContainer;
class BaseBubbleView;
class ProductsStorage;

// The part of AnimalContainer that its states use.
struct IAnimalStatesContext : IStatesContext {
  virtual AnimalYardProductContainer& FoodContainer() const = 0;
  virtual AnimalYardProductContainer& WaterContainer() const = 0;
  virtual ProductsStorage& OutcomeStorage() const = 0;
  virtual CancellationToken LifecycleToken() const = 0;
  virtual BaseBubbleView& RequireProductBubble() const = 0;
  virtual BaseBubbleView& CollectResourceBubble() const = 0;
  virtual AnimalMoveableCharacter& AnimalCharacter() const = 0;
  virtual std::optional<DateTime> LastStateChangeDate() const = 0;
  virtual bool IsResourceCollectionAvailable() const = 0;
  // Walks the animal's path from its first point, round and round, until `token` is cancelled.
  virtual Task<> RandomWalkByPathAsync(CancellationToken token) = 0;
  virtual void EnableResourceCollection(const std::string& productIcon) = 0;
  // Also ends the player's interaction loop, by deactivating the trigger.
  virtual void DisableResourceCollection() = 0;
  // In seconds.
  virtual float GetAnimalWalkTime() const = 0;
};

}  // namespace Tidewell
