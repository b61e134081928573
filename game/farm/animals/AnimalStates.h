#pragma once
#include "game/farm/animals/AnimalStatesData.h"
#include "game/farm/animals/IAnimalStatesContext.h"
#include "game/farm/states/BaseState.h"

namespace Tidewell {

// The states of an animal. Each runs as a background task that ends with the yard's lifetime token.

// Walks for the yard's walk time, counted from the saved date of the last state change.
class AnimalWalkingState : public BaseState<IAnimalStatesContext, AnimalWalkingStateData> {
 public:
  void Enter() override { Walk(Context().LifecycleToken()).Forget(); }
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder&) const override { return false; }
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;

 private:
  Task<> Walk(CancellationToken lifecycle);
};

// Walks until the trough is free and holds enough, then eats. The products leave the trough at the end of the meal, so
// a meal that is interrupted by closing the game costs nothing. Waiting animals are served in the order they began.
class AnimalEatingState : public BaseState<IAnimalStatesContext, AnimalEatingStateData> {
 public:
  void Enter() override;
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder&) const override { return false; }
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;

 protected:
  virtual AnimalYardProductContainer& GetProductContainer() const { return Context().FoodContainer(); }

 private:
  bool CanEat() const;
  Task<> WalkUntilContainerIsAvailable(CancellationToken lifecycle);
  Task<> Eat(CancellationToken lifecycle);
};

class AnimalDrinkingState : public AnimalEatingState {
 protected:
  AnimalYardProductContainer& GetProductContainer() const override { return Context().WaterContainer(); }
};

// Returns to the spawn point and waits there until a character that carries nothing collects the product.
class AnimalCollectResourceState : public BaseState<IAnimalStatesContext, AnimalCollectResourceStateData> {
 public:
  void Enter() override;
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const override;
  // If cancelled, gives nothing and returns normally.
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;

 private:
  Task<> OfferProduct(CancellationToken lifecycle);
};

}  // namespace Tidewell
