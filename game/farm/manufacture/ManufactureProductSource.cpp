/*
 * Lets characters extract the required product of the recipe, one unit per interaction, and puts
 * it into the connected storage rather than into their hands. Each interaction plays an animation
 * with a strike partway through, then takes the unit, then pauses. When the last unit is gone the
 * model shrinks away and a separate task refills the source after a delay. _currentCapacity is the
 * state that ties these steps together: at zero no interaction can start.
 */
#include "game/farm/manufacture/ManufactureProductSource.h"

#include "engine/motion/ModelView.h"
#include "engine/motion/Particles.h"
#include "framework/core/saves/CommonProfile.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/level/NearbySound.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/interactive/objects/ShopObjectExtensions.h"

namespace Tidewell {

void ManufactureProductSource::DescribeFields(FieldList<ManufactureProductSource>& f) {
  FIELD(_modelRootObject).Required().Tip("bounces at each step and is hidden while the source is empty");
  FIELD(_interactionPoint).Required();
  FIELD(_meshFilter).Required().Tip("shows the fill");
  FIELD(_playerTrigger).Required();
  FIELD(_productionParticles).Required().Tip("played at each step");
  FIELD(_reactionsToVisitorInteractions);
  FIELD(_strikeSound);
}

void ManufactureProductSource::Initialize(const ManufactureConverterProductRecipe& recipe,
                                          const ManufactureProductSourceConfigData& config,
                                          ProductsStorage& connectedStorage, CancellationToken lifecycleToken,
                                          const CommonProfile& commonProfile) {
  _productId = recipe.RequiredProduct().ProductId;
  // Only the address is kept, and it is read at each step, so the config must outlive the source.
  _config = &config;
  _connectedStorage = &connectedStorage;
  _lifecycleToken = std::move(lifecycleToken);
  _commonProfile = &commonProfile;
  // Remembered so that the player event can report a place without touching the scene object.
  _initialPos = Owner().Position();
  _playerEntered = _playerTrigger->LetPlayerWorkAt(*this);
  // The fill is not saved: a source is full after each Initialize.
  _currentCapacity = config.MaxFillCapacity;
  ShowFill(_currentCapacity);
}

TemplateRef<SceneObject> ManufactureProductSource::InstrumentTemplate() const { return _config->InstrumentTemplate; }

TemplateRef<VfxPlaytimeModifier> ManufactureProductSource::VfxTemplate() const { return _config->VfxTemplate; }

PlayerActionEvent ManufactureProductSource::GetPlayerInteractionEvent(int totalInteractions) const {
  return PlayerActionEvent("Get product from manufacture product source", _productId, totalInteractions, _initialPos,
                           _commonProfile->LevelNumber());
}

// Hands must be empty, even of this source's own product. IsAlive comes first because the owner
// can't be asked once the component is gone.
bool ManufactureProductSource::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return IsAlive() && Owner().IsActiveInHierarchy() && _occupied.IsOpenTo(character) && _currentCapacity > 0 &&
         character.ProductsHolder().ProductsCount() == 0;
}

// A source has no sign, so its model shakes.
SceneObject* ManufactureProductSource::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  // An empty source refuses nobody: its model is hidden or about to be, so there is nothing to
  // shake.
  const bool isRefused = _currentCapacity > 0 && player.ProductsHolder().ProductsCount() > 0;
  return isRefused ? _modelRootObject.Get() : nullptr;
}

Task<> ManufactureProductSource::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character,
                                                    CancellationToken token) {
  if (_currentCapacity <= 0) co_return;
  // Kept as a task rather than awaited here, so that the strike can be shown after its delay
  // without waiting for the animation to end.
  Task<> animation = PlayInteraction(character.Get(), token);
  co_await Seconds(_config->DelayBeforeChangeMesh, token);
  ShowStrike(*character);
  co_await std::move(animation);
  // Another character may have taken the last product during the animation.
  if (token.IsCancelled() || _currentCapacity <= 0) {
    // The strike may already have shown one unit less. With 5 left it showed 4; if the step is
    // cancelled, this puts the mesh back to 5.
    ShowFill(_currentCapacity);
    co_return;
  }

  // Taken only now, after the last await before the storage is filled, so a cancelled step costs
  // the source nothing and adds nothing.
  _currentCapacity = _currentCapacity - 1;
  _connectedStorage->AddProduct(_productId, 1);
  if (_currentCapacity == 0) {
    // Started as its own task, so the character is released at once and its cancellation doesn't
    // stop the refill. The pause below is skipped, as there is nothing left to take.
    StartTask(HideOnEmptyAndWaitToRefill());
    co_return;
  }
  // The pause between two steps is configured separately for the player and for hired workers.
  const bool isPlayer = dynamic_cast<const PlayerCharacter*>(character.Get()) != nullptr;
  co_await Seconds(isPlayer ? _config->PlayerDelay : _config->WorkerDelay, token);
}

// Not a coroutine: the effect is set up and started during the call, and the caller gets the
// animation's task to await. The effect object is optional, and its parameters must be set before
// Play.
Task<> ManufactureProductSource::PlayInteraction(BaseCharacterWithProductHolder* character, CancellationToken token) {
  VfxPlaytimeModifier* vfx = character->VfxObject();
  if (vfx) vfx->SetAnimationParams(_config->WorkerInteractionData);
  // The callback holds a weak reference, because the animation belongs to the character and may
  // report a clip change after this source is gone.
  Task<> animation = character->InteractionsAnimationController().PlayFixedTimeInteraction(
      _config->WorkerInteractionData, std::move(token), [self = Weak(this)](const InteractionClipChange& clip) {
        if (self) self->HandleInteractionClipChange(clip);
      });
  if (vfx) vfx->Play();
  return animation;
}

void ManufactureProductSource::HandleInteractionClipChange(const InteractionClipChange& clip) {
  for (auto& reaction : _reactionsToVisitorInteractions)
    if (reaction) reaction->HandleInteractionClipChange(clip.Type, clip.InteractionTimeSeconds, clip.CycleTimeSeconds);
}

void ManufactureProductSource::ShowStrike(const BaseCharacterWithProductHolder& character) {
  if (_currentCapacity <= 0) return;  // a bounce would undo the shrinking
  // Shows the fill as it will be after this step, ahead of the real change, so that the mesh
  // shrinks at the moment of the blow.
  ShowFill(_currentCapacity - 1);
  ShopObjectExtensions::BounceOnProductReceivedOrTaken(_modelRootObject.Get(), _bounceTween,
                                                       character.ProductsHolder());
  _productionParticles->Owner().SetActive(true);
  _productionParticles->Play();
  if (_strikeSound) _strikeSound->Play();
}

void ManufactureProductSource::ShowFill(int fill) {
  if (IsAlive()) _meshFilter->SetModel(_config->GetMeshAccordingToFill(fill));
}

// Runs from the last unit taken until the source is full again. The fill stays 0 throughout the
// wait, which keeps characters from starting an interaction.
Task<> ManufactureProductSource::HideOnEmptyAndWaitToRefill() {
  constexpr float ScaleSeconds = 0.3f;
  SceneObject& root = *_modelRootObject;
  // A bounce still running would fight with the shrinking over the scale of the same object.
  _bounceTween.Kill();
  Tween shrinking =
      Tween::Scale(root, 0.0f, ScaleSeconds).SetEase(Ease::InBack).OnComplete([&root] { root.SetActive(false); });
  // Counted from the start of the shrinking, so its 0.3 seconds are part of the refill time.
  co_await Seconds(_config->RefillTimeSeconds, _lifecycleToken);

  // With a refill time under 0.3 seconds the shrinking would still be running, and its completion
  // would hide the model that has just been refilled.
  shrinking.Kill();
  _currentCapacity = _config->MaxFillCapacity;
  ShowFill(_currentCapacity);
  root.SetActive(true);
  // Stored as the bounce, so that no bounce starts from a partial scale.
  _bounceTween = Tween::Scale(root, 1.0f, ScaleSeconds).SetEase(Ease::OutBack);
}

}  // namespace Tidewell
