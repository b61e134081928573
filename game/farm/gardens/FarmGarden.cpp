/*
 * Runs a garden bed on top of a state machine. The current state decides who may interact and what
 * the interaction does, while the garden adds the reservation, the busy flag and the visuals.
 * Initialize builds and starts the machine and must come before any interaction. A worker's
 * request goes through InteractWithWorker to the state, and a change of state comes back through a
 * subscription that refreshes the visuals. In turn, the states read their settings from the garden
 * through IFarmGardenStatesContext.
 */
#include "game/farm/gardens/FarmGarden.h"

#include "engine/core/ScopeExit.h"
#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "framework/core/saves/CommonProfile.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/gardens/FarmGardenStates.h"
#include "game/farm/states/StateMachine.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/ui/bubbles/BaseBubbleView.h"

namespace Tidewell {

void FarmGarden::DescribeFields(FieldList<FarmGarden>& f) {
  FIELD(_meshFilter).Required().Tip("shows the model of the current state");
  FIELD(_bubbleView).Required();
  FIELD(_workerInteractionPoint).Required();
  FIELD(_playerTrigger).Required();
  FIELD(_ripeRoot).Tip("active in the harvest state");
  FIELD(_cropIcon).Tip("shows the crop before it can be recognized");
}

void FarmGarden::Initialize(const std::string& gardenId, const std::string& gardenProductId,
                            const std::string& waterProductId, ProductsStorage& outcomeStorage,
                            const StatesData& statesData, const BaseStatesFactory& statesFactory,
                            const GalleryUpgradesManager& upgradesManager, PlayerProgressProfile& progress,
                            CancellationToken lifecycleToken) {
  _gardenId = gardenId;
  _gardenProductId = gardenProductId;
  _waterProductId = waterProductId;
  _outcomeStorage = &outcomeStorage;
  _upgradesManager = &upgradesManager;
  _lifecycleToken = std::move(lifecycleToken);
  // Kept so that interaction events report the same place even if the object moves later.
  _initialPos = Owner().Position();
  if (_cropIcon) _cropIcon->SetIcon(outcomeStorage.ProductIcon());
  // The fields above are set first because the machine receives this garden as the context of its
  // states, which may call back as soon as it starts.
  _stateMachine = New<Tidewell::StateMachine>(gardenId, *this, statesData, statesFactory, progress);
  _stateMachine->Start();
  // Shows the resumed state directly, since the subscription below reports changes only.
  // Subscribing after Start also keeps loading from playing the punch animation.
  ShowState();
  _stateChanged = _stateMachine->RxCurrentState().SubscribeToChanges([this](IReadOnlyState*) {
    ShowState();
    // A change within the 0.3 seconds of a running punch updates the visuals but does not add a
    // second punch on top.
    if (!_stateChangeTween.IsPlaying())
      _stateChangeTween = Tween::PunchScale(_meshFilter->Owner(), glm::vec3(0.06f, 0.18f, 0.06f), 0.3f, 2);
  });
  // Comes last, so that the player is let in only when there is a state to interact with.
  _playerEntered = _playerTrigger->LetPlayerWorkAt(*this);
}

void FarmGarden::Dispose() {
  // Requires an earlier Initialize, as the machine is used without a null test.
  _stateMachine->Dispose();
  _stateChanged.Dispose();
  _playerEntered.Dispose();
}

void FarmGarden::ShowState() {
  // Casting a null state gives null, so a garden without a state counts as not ripe.
  const bool isRipe = dynamic_cast<FarmGardenHarvestState*>(CurrentState());
  if (_ripeRoot) _ripeRoot->SetActive(isRipe);
  if (_cropIcon) _cropIcon->Owner().SetActive(!isRipe);
}

// ---- interaction

IReadOnlyState* FarmGarden::CurrentState() const {
  // Null before Initialize, which lets the queries below answer without a separate check for that
  // case.
  return _stateMachine ? _stateMachine->RxCurrentState().Get() : nullptr;
}

// IsAlive is tested first because the remaining tests use the garden's object. IsOpenTo lets the
// player pass another character's reservation, but a running interaction stops everyone.
bool FarmGarden::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return IsAlive() && Owner().IsActiveInHierarchy() && _occupied.IsOpenTo(character) && !_isInteractionInProcess &&
         CurrentState() && CurrentState()->CanInteractWithCharacter(character);
}

SceneObject* FarmGarden::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  // False during growth, so a growing garden shows no sign although it may refuse the player.
  const bool isWaiting = CurrentState() && !dynamic_cast<const FarmGardenGrowthState*>(CurrentState());
  const bool isRefused = isWaiting && !_isInteractionInProcess && !CurrentState()->CanInteractWithCharacter(player);
  return isRefused ? &_bubbleView->Owner() : nullptr;
}

std::string FarmGarden::RefusalText(const BaseCharacterWithProductHolder& player) const {
  const bool needsWater = dynamic_cast<const FarmGardenWaterState*>(CurrentState());
  return needsWater ? "Bring water" : IPlayerInteractObject::RefusalText(player);
}

// Uses IsFreeFor instead of IsOpenTo, so here the player gets no exception and another character's
// reservation counts.
bool FarmGarden::CanBeFilledWithWater(const BaseCharacterWithProductHolder& character) const {
  const auto* waterState = dynamic_cast<const FarmGardenWaterState*>(CurrentState());
  return IsAlive() && Owner().IsActiveInHierarchy() && _occupied.IsFreeFor(character) && !_isInteractionInProcess &&
         waterState && waterState->CanBeFilledWithWater();
}

Task<> FarmGarden::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) {
  // Leaves before the busy flag is touched, so a cancelled call cannot clear the flag of an
  // interaction that is still running.
  if (token.IsCancelled() || !CurrentState()) co_return;
  _isInteractionInProcess = true;
  // Clears the flag on every exit, including an exception from the awaited state. Otherwise the
  // garden would refuse all characters from then on.
  const ScopeExit done([this] { _isInteractionInProcess = false; });
  co_await CurrentState()->InteractWithCharacter(character, token);
}

// Needs a current state, so it may be called only after Initialize.
PlayerActionEvent FarmGarden::GetPlayerInteractionEvent(int totalInteractions) const {
  return PlayerActionEvent("Interacting with garden " + CurrentState()->StateName(), _gardenId, totalInteractions,
                           _initialPos, _commonProfile->LevelNumber());
}

// ---- IFarmGardenStatesContext

std::optional<DateTime> FarmGarden::LastStateChangeDate() const { return _stateMachine->LastStateChangeDate(); }

float FarmGarden::GetStatValue(GalleryUpgradeType type) const {
  // The pointer is tested, not the value, so an override of 0 also counts. If only
  // FarmGardenGrowthTime is overridden with 2, that type gives 2 and the others still come from
  // the upgrades.
  const float* overridden = _statsOverride.Find(type);
  return overridden ? *overridden : _upgradesManager->GetStatValue(type);
}

}  // namespace Tidewell
