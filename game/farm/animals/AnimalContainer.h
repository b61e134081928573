/*
 * Declares the slot that stands between a yard, its animal and the characters who work there. To
 * the animal's states it is the context they act through: it hands on the yard's containers,
 * storage and lifetime token, and adds walking and collection. To characters it is an object to
 * interact with, and whether that is possible depends on the current state. Construct and
 * Initialize both have to run before the slot is used in either way.
 */
#pragma once
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/farm/animals/IAnimalParentYard.h"
#include "game/farm/animals/IAnimalStatesContext.h"
#include "game/farm/galleries/OccupancyLock.h"
#include "game/farm/states/StateMachine.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CancellablePlayerTrigger;
struct IAnimalMovementStrategy;

// One animal slot of an AnimalYard. Owns the animal's character and its saved StateMachine, and is the place at which
// characters collect the animal's product, one at a time.
class AnimalContainer : public Component,
                        public IAnimalStatesContext,
                        public IPlayerInteractObject,
                        public IDisposable {
 public:
  DECLARE_FIELDS(AnimalContainer);
  void Construct(All<IAnimalMovementStrategy> movementStrategies, CommonProfile& commonProfile,
                 AnalyticsService& analyticsService);

  // Resumes the state saved under `animalId`. All references must outlive the slot.
  void Initialize(const std::string& animalId, IAnimalParentYard& yard, AnimalMoveableCharacter& character,
                  const StateMachine::StatesData& statesData, const BaseStatesFactory& statesFactory,
                  PlayerProgressProfile& progress);
  // Does not end the states' tasks; the yard's lifetime token does.
  void Dispose() override;

  SceneObject& AnimalSpawnPoint() const { return *_animalSpawnPoint; }
  // Null before Initialize.
  const IReadOnlyState* CurrentState() const;
  // Reserves the slot for one character. CanInteractWithWorker asks the same lock, so the others
  // are refused until MarkAsFree.
  void MarkAsBusy(BaseCharacterWithProductHolder& character) { _occupied.MarkAsBusy(character, Owner()); }
  void MarkAsFree(const BaseCharacterWithProductHolder& character) { _occupied.MarkAsFree(character, Owner()); }

  // ---- IAnimalStatesContext
  AnimalYardProductContainer& FoodContainer() const override { return _yard->FoodContainer(); }
  // Food, water and the storage for the outcome belong to the yard, not to the slot. These calls
  // need _yard, which Initialize sets.
  AnimalYardProductContainer& WaterContainer() const override { return _yard->WaterContainer(); }
  ProductsStorage& OutcomeStorage() const override { return _yard->OutcomeStorage(); }
  // The yard's token: disposing of this slot alone doesn't cancel it.
  CancellationToken LifecycleToken() const override { return _yard->LifecycleToken(); }
  BaseBubbleView& RequireProductBubble() const override;
  BaseBubbleView& CollectResourceBubble() const override;
  AnimalMoveableCharacter& AnimalCharacter() const override;
  // Unlike CurrentState, this doesn't check for a missing machine, so it may be called only after
  // Initialize.
  std::optional<DateTime> LastStateChangeDate() const override { return _stateMachine->LastStateChangeDate(); }
  bool IsResourceCollectionAvailable() const override { return _isResourceCollectionAvailable; }
  // Goes on until the token is cancelled, unless there is no path or no way to move. A state that
  // starts it must cancel it to leave.
  Task<> RandomWalkByPathAsync(CancellationToken token) override;
  // Lets the player in and shows the icon. Each call must be followed by
  // DisableResourceCollection, or the slot stays open for collection.
  void EnableResourceCollection(const std::string& productIcon) override;
  void DisableResourceCollection() override;
  float GetAnimalWalkTime() const override { return _yard->GetAnimalWalkTime(); }

  // ---- IPlayerInteractObject
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  // Null if there is nothing to refuse: either no product is on offer, or the player carries
  // nothing.
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  // Check CanInteractWithWorker first. This method itself stops only for a cancelled token or a
  // missing state.
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_workerInteractionPoint; }

 private:
  void SetResourceCollectionAvailable(bool isAvailable);

  Link<SceneObject> _workerInteractionPoint;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<SceneObject> _colliderObject;
  Link<SceneObject> _animalSpawnPoint;

  std::string _animalId;
  // Where the slot was at Initialize; it doesn't follow later moves.
  glm::vec3 _initialPos{0};
  IAnimalParentYard* _yard = nullptr;
  // Weak, so it doesn't keep the character alive. Dispose checks it, while the accessors need a
  // character that is still there.
  Weak<AnimalMoveableCharacter> _character;
  Ref<StateMachine> _stateMachine;
  // Says for whom the slot is reserved, which can begin before the work does. _isInteractingNow
  // covers the work itself.
  OccupancyLock _occupied;
  std::optional<IAnimalParentYard::Path> _walkPath;  // assigned by the yard at the first walk
  // Changed only together with the trigger, the bubble and the collider, in
  // SetResourceCollectionAvailable.
  bool _isResourceCollectionAvailable = false;
  // True while InteractWithWorker waits for the state, and keeps a second interaction from
  // starting meanwhile.
  bool _isInteractingNow = false;
  // Held while collection is open, and ended by DisableResourceCollection or Dispose.
  Subscription _playerEntered;

  // One is picked at random for each stretch of a walk. If there are none, the animal stands
  // still.
  std::vector<IAnimalMovementStrategy*> _movementStrategies;
  const CommonProfile* _commonProfile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
};

}  // namespace Tidewell
