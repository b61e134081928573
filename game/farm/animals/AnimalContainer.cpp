/*
 * Runs one animal's place in the yard. Initialize closes collection and starts the state machine;
 * from then on the states walk the animal and open or close collection through this class. A
 * character who comes to work is passed on to the current state, one at a time. If the player's
 * work has changed the state, it is reported to analytics.
 */
#include "game/farm/animals/AnimalContainer.h"

#include "engine/core/Random.h"
#include "engine/core/ScopeExit.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/animals/AnimalMoveableCharacter.h"
#include "game/farm/animals/AnimalMovementStrategies.h"
#include "game/ui/bubbles/BaseBubbleView.h"

namespace Tidewell {

void AnimalContainer::DescribeFields(FieldList<AnimalContainer>& f) {
  FIELD(_workerInteractionPoint).Required();
  FIELD(_playerTrigger).Required().Tip("needs its own object, which is active only while the product can be collected");
  FIELD(_colliderObject).Required().Tip("active only while the product can be collected");
  FIELD(_animalSpawnPoint).Required().Tip("where the animal starts, and where it offers its product");
}

void AnimalContainer::Construct(All<IAnimalMovementStrategy> movementStrategies, CommonProfile& commonProfile,
                                AnalyticsService& analyticsService) {
  _movementStrategies = std::move(movementStrategies);
  _commonProfile = &commonProfile;
  _analyticsService = &analyticsService;
}

void AnimalContainer::Initialize(const std::string& animalId, IAnimalParentYard& yard,
                                 AnimalMoveableCharacter& character, const StateMachine::StatesData& statesData,
                                 const BaseStatesFactory& statesFactory, PlayerProgressProfile& progress) {
  _animalId = animalId;
  _yard = &yard;
  _character = character;
  // Kept for the analytics event, which reports where the slot stood at this moment.
  _initialPos = Owner().Position();
  RequireProductBubble().Owner().SetActive(false);
  // Has to come before Start: a resumed state may open collection at once, and closing it
  // afterwards would undo that.
  DisableResourceCollection();
  _stateMachine = New<StateMachine>(animalId, *this, statesData, statesFactory, progress);
  _stateMachine->Start();
}

// May be called on a slot that was never initialized, or whose character is already gone, hence
// the checks.
void AnimalContainer::Dispose() {
  if (_character) _character->Dispose();
  if (_stateMachine) _stateMachine->Dispose();
  _playerEntered.Dispose();
}

const IReadOnlyState* AnimalContainer::CurrentState() const {
  return _stateMachine ? _stateMachine->RxCurrentState().Get() : nullptr;
}

// ---- IAnimalStatesContext

AnimalMoveableCharacter& AnimalContainer::AnimalCharacter() const { return *_character; }
BaseBubbleView& AnimalContainer::RequireProductBubble() const { return _character->RequireProductBubble(); }
BaseBubbleView& AnimalContainer::CollectResourceBubble() const { return _character->CollectResourceBubble(); }

Task<> AnimalContainer::RandomWalkByPathAsync(CancellationToken token) {
  // The path is asked for once and then kept, so later walks of this animal follow the same one.
  if (!_walkPath) _walkPath = _yard->GetRandomAnimalPath();
  // With no points the index below would be out of range and the remainder would divide by zero;
  // with no strategies there is nothing to pick from. The animal just stops.
  if (_walkPath->empty() || _movementStrategies.empty()) co_return _character->EndMove();
  std::size_t next = 0;
  // This loop has no end of its own and runs until the token is cancelled. On a path of three
  // points it visits 0, 1, 2, 0 and so on, and a new walk begins at point 0 again.
  for (LoopPace pace;; co_await pace.Next(token)) {
    // The way of moving is picked anew for each stretch.
    co_await Random::Pick(_movementStrategies)->MoveToPointAsync(&AnimalCharacter(), &*(*_walkPath)[next], token);
    next = (next + 1) % _walkPath->size();
  }
}

void AnimalContainer::EnableResourceCollection(const std::string& productIcon) {
  // The subscription is kept, because DisableResourceCollection ends it again.
  _playerEntered = _playerTrigger->LetPlayerWorkAt(*this);
  CollectResourceBubble().SetIcon(productIcon, false);
  CollectResourceBubble().SetText("");
  SetResourceCollectionAvailable(true);
}

void AnimalContainer::DisableResourceCollection() {
  _playerEntered.Dispose();
  SetResourceCollectionAvailable(false);
}

// Switches the flag, the trigger, the bubble and the collider together, so that what the player
// sees agrees with what can be done.
void AnimalContainer::SetResourceCollectionAvailable(bool isAvailable) {
  _isResourceCollectionAvailable = isAvailable;
  _playerTrigger->Owner().SetActive(isAvailable);
  CollectResourceBubble().Owner().SetActive(isAvailable);
  _colliderObject->SetActive(isAvailable);
}

// ---- IPlayerInteractObject

PlayerActionEvent AnimalContainer::GetPlayerInteractionEvent(int totalInteractions) const {
  // Reads the current state without a check, so it needs a slot that has one.
  return PlayerActionEvent("Interacting with animal " + CurrentState()->StateName(), _animalId, totalInteractions,
                           _initialPos, _commonProfile->LevelNumber());
}

// The slot must be active, not held by someone else and not at work already. Only then is the
// state asked, after the check that there is one.
bool AnimalContainer::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return IsAlive() && Owner().IsActiveInHierarchy() && _occupied.IsOpenTo(character) && !_isInteractingNow &&
         CurrentState() && CurrentState()->CanInteractWithCharacter(character);
}

SceneObject* AnimalContainer::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  // The product can be collected, but the player's hands aren't empty: the collect bubble is
  // returned as the sign to show.
  const bool isRefused = _isResourceCollectionAvailable && player.ProductsHolder().ProductsCount() > 0;
  return isRefused ? &CollectResourceBubble().Owner() : nullptr;
}

Task<> AnimalContainer::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) {
  if (token.IsCancelled() || !CurrentState()) co_return;
  _isInteractingNow = true;
  // Clears the flag on every way out, also when the work is cancelled by an exception. Otherwise
  // the slot would refuse everyone from then on.
  const ScopeExit done([this] { _isInteractingNow = false; });
  const IReadOnlyState* state = CurrentState();
  // State and event are taken before the wait, since the work may move the machine on and the
  // event should name the state in which it began.
  const PlayerActionEvent event = GetPlayerInteractionEvent(1);
  co_await _stateMachine->RxCurrentState().Get()->InteractWithCharacter(character, token);
  // A completed collection deactivates the trigger, so the player's loop takes it for cancelled and reports nothing.
  if (IsAlive() && CurrentState() != state && dynamic_cast<PlayerCharacter*>(character.Get()))
    _analyticsService->LogEvent(event);
}

}  // namespace Tidewell
