/*
 * Drives a shop object through its states and ties interactions, repairs and visuals to them.
 * Initialize makes it Idle, and from then on state changes pass through UpdateState, whose hook
 * shows or hides the broken visuals. Visitors and workers hold an Interaction while they use the
 * object, and the last one to end decides which state follows. A player in the trigger runs a loop
 * that waits for the object to break and then repairs it.
 */
#include "game/mall/objects/BaseShopObject.h"

#include "engine/core/Failure.h"
#include "engine/motion/Particles.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/util/MaterialBlinkVfxController.h"
#include "game/interactive/objects/ShopObjectExtensions.h"
#include "game/mall/config/CommonShopObjectsConfig.h"
#include "game/ui/bubbles/FillableBubble.h"

namespace Tidewell {

// ---- lifecycle

BaseShopObject::BaseShopObject() = default;
BaseShopObject::~BaseShopObject() = default;

void BaseShopObject::Construct(Container& container, CommonProfile& commonProfile, AudioService& audioService) {
  _container = &container;
  _commonProfile = &commonProfile;
  _audioService = &audioService;
}

void BaseShopObject::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  _config = &shopObjectParent.ShopObjectsConfig();
  _poolsManager = &shopObjectParent.PoolsManager();
  _progressId = progressId;
  _initialPos = Owner().Position();
  // Comes last, so that an override of OnStateUpdated and the watchers of the state find the
  // configuration, pools and position already set.
  UpdateState(ShopObjectState::Idle);
}

void BaseShopObject::AnimateOnBought(bool isImmediately, CancellationToken token) {
  AnimatedCollidersObject::AnimateOnBought(isImmediately, std::move(token));
}

void BaseShopObject::Dispose() {
  // Uses neither the configuration nor the scene, so it does not depend on Initialize having run.
  _currentState.Dispose();
  _blinkVfxController = nullptr;
  _playerEntered.Clear();
}

// ---- states

void BaseShopObject::UpdateState(ShopObjectState newState) {
  // Spares the hook a repeated state: a second overlapping interaction sets Interacting again
  // without any effect.
  if (newState == _currentState.Get()) return;
  // During the hook CurrentState() still gives the old state.
  OnStateUpdated(_currentState, newState);
  _currentState = newState;
}

void BaseShopObject::OnStateUpdated(ShopObjectState oldState, ShopObjectState newState) {
  if (newState == ShopObjectState::Broken) ShowBrokenVisuals();
  if (oldState == ShopObjectState::Broken) HideBrokenVisuals();
}

void BaseShopObject::MarkAsPendingForInteraction() {
  if (_currentState.Get() != ShopObjectState::Idle)
    return Log::Error("Cannot mark an object as pending for interaction when it is not in idle state!");
  UpdateState(ShopObjectState::PendingInteraction);
}

void BaseShopObject::CancelPendingInteraction() {
  // While a worker's step runs, the reservation exists only as the state to return to. Without
  // this line the object would go back to PendingInteraction when the step ends and stay reserved
  // for nobody.
  if (_stateAfterInteractions == ShopObjectState::PendingInteraction) _stateAfterInteractions = ShopObjectState::Idle;
  if (IsAlive() && _currentState.Get() == ShopObjectState::PendingInteraction) UpdateState(ShopObjectState::Idle);
}

void BaseShopObject::MarksAsBroken(float secondsToFixBroken) {
  if (_currentState.Get() != ShopObjectState::Idle)
    return Log::Error("Cannot mark an object as broken when it is not in idle state!");
  // Set before the state changes, so that whatever reacts to Broken already finds the repair time.
  _brokenFixTime = TimeSpan::FromSeconds(secondsToFixBroken);
  UpdateState(ShopObjectState::Broken);
}

bool BaseShopObject::CanInteractWithVisitor(const VisitorCharacter&) const {
  // Neither a reservation nor a running interaction is a reason to refuse; a caller that wants
  // exclusive use must look at the state itself.
  return IsAvailable() && _currentState.Get() != ShopObjectState::Broken;
}

bool BaseShopObject::CanInteractWithWorker(const BaseCharacterWithProductHolder&) const {
  return IsAvailable() && _currentState.Get() != ShopObjectState::Broken;
}

bool BaseShopObject::CanBeFixedByPlayer() const {
  return IsAvailable() && _currentState.Get() == ShopObjectState::Broken;
}

// ---- interactions

// Keeps the object Interacting while it exists. Interactions are counted, because a worker's step and a visitor's
// service may overlap and end in either order.
class BaseShopObject::Interaction {
 public:
  // Without `stateAfter`, the state found by the first of the running interactions is restored.
  explicit Interaction(BaseShopObject& object, std::optional<ShopObjectState> stateAfter = {}) : _object(object) {
    // Only the first interaction records the state. A later one would find Interacting, and
    // restoring that would leave the object stuck in it.
    if (object._runningInteractions++ == 0) object._stateAfterInteractions = object._currentState;
    // Applies even if a worker came first. On a reserved object the worker records
    // PendingInteraction, the visitor replaces it with Idle, and Idle follows whichever of them
    // ends last.
    if (stateAfter) object._stateAfterInteractions = *stateAfter;
    object.UpdateState(ShopObjectState::Interacting);
  }
  ~Interaction() {
    if (--_object._runningInteractions > 0 || !_object.IsAlive()) return;
    // An exception that leaves a destructor ends the program, and the state change runs hooks and
    // watchers that may throw, hence Attempt.
    Attempt("the end of an interaction", [this] { _object.UpdateState(_object._stateAfterInteractions); });
  }

 private:
  BaseShopObject& _object;
};

Task<> BaseShopObject::InteractWithVisitor(Ref<VisitorCharacter> character, CancellationToken cancellationToken) {
  // Lives in the coroutine's frame, so the state is restored on normal return, cancellation and
  // exception alike.
  const Interaction interaction(*this, ShopObjectState::Idle);
  co_await WasCancelled(InteractWithVisitorInternal(std::move(character), std::move(cancellationToken)));
}

Task<> BaseShopObject::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character,
                                          CancellationToken cancellationToken) {
  const Interaction interaction(*this);
  co_await WasCancelled(InteractWithWorkerInternal(std::move(character), std::move(cancellationToken)));
}

Task<> BaseShopObject::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  const auto* data = VisitorInteractionData();
  if (!data) co_return;
  // The clip callback holds the object weakly, because the animation runs on the visitor and may
  // still report clips after the object is gone.
  co_await visitor->InteractionsAnimationController().PlayFixedTimeInteraction(
      *data, std::move(token), [self = Weak(this)](const InteractionClipChange& clip) {
        if (self)
          self->HandleInteractionClipChange(clip.Type, clip.InteractionTimeSeconds, clip.CycleTimeSeconds, clip.Token);
      });
}

void BaseShopObject::InteractWithPlayerIn(CancellablePlayerTrigger& trigger) {
  _playerEntered += trigger.LetPlayerWorkAt(*this);
  _playerEntered += trigger.PlayerEnteredTrigger().Subscribe(
      [this](const PlayerVisit& visit) { StartRepairing(*visit.Player, visit.Token); });
}

PlayerActionEvent BaseShopObject::MakePlayerActionEvent(std::string type, std::string product, int amount) const {
  // Uses the position from Initialize, so the events of an object that is moved or animated keep
  // naming the same place.
  return {std::move(type), std::move(product), amount, _initialPos, _commonProfile->LevelNumber()};
}

// ---- repair

void BaseShopObject::StartRepairing(PlayerCharacter& player, CancellationToken token) {
  StartTask(RepairWhileThere(&player, std::move(token)));
}

Task<> BaseShopObject::RepairWhileThere(Ref<PlayerCharacter> player, CancellationToken token) {
  // Has no exit of its own: FixByPlayer returns normally on cancellation, and the wait for the
  // next frame is what ends the loop.
  while (true) {
    // Polled, so that a repair never starts inside the call that breaks the object.
    co_await NextFrame(token);
    if (CanBeFixedByPlayer()) co_await FixByPlayer(player, token);
  }
}

Task<> BaseShopObject::FixByPlayer(Ref<PlayerCharacter>, CancellationToken cancellationToken) {
  const auto seconds = static_cast<float>(_brokenFixTime.TotalSeconds());
  // An interrupted repair saves no progress here: with a repair time of 4 seconds, a player who
  // leaves after 3 is given the full 4 on return. Without a bubble there is no wait at all.
  if (_brokenObjectBubble) co_await _brokenObjectBubble->FillStatusBubbleAsync(seconds, cancellationToken);
  // Much can change during the wait: the player may leave, the object may be destroyed, or another
  // repair may have finished first.
  if (cancellationToken.IsCancelled() || !IsAlive() || _currentState.Get() != ShopObjectState::Broken) co_return;
  _audioService->PlaySound(GameSounds::FixBrokenItem);
  // Leaving Broken also removes the visuals, through OnStateUpdated.
  UpdateState(ShopObjectState::Idle);
}

// ---- visuals

void BaseShopObject::ShowBrokenVisuals() {
  // Leftovers of an earlier breakdown would be overwritten below and stay in the scene with
  // nothing to remove them.
  if (_brokenObjectParticles || _brokenObjectBubble || _blinkVfxController)
    return Log::Error("Broken object vfx already instantiated, something went wrong!");
  _blinkVfxController = New<MaterialBlinkVfxController>(_config->BlinkVfxData, std::vector{&ModelRootObject()});
  _brokenObjectParticles = InstantiateAtStatusPoint(_config->BrokenObjectParticlesPrefab);
  if (SceneObject* bubble = InstantiateAtStatusPoint(_config->BrokenStatusBubblePrefab))
    _brokenObjectBubble = bubble->Get<FillableBubble>();
  if (_brokenObjectBubble) _brokenObjectBubble->SetIcon(_config->BrokenObjectStatusIcon, 0);
}

void BaseShopObject::HideBrokenVisuals() {
  if (!_brokenObjectParticles || !_brokenObjectBubble || !_blinkVfxController)
    return Log::Error("Broken object vfx is already destroyed, something went wrong!");
  // Each member is emptied before its object is destroyed, so the check in ShowBrokenVisuals
  // passes at the next breakdown.
  std::exchange(_brokenObjectParticles, nullptr)->Destroy();
  std::exchange(_brokenObjectBubble, nullptr)->Owner().Destroy();
  std::exchange(_blinkVfxController, nullptr)->Dispose();
}

SceneObject* BaseShopObject::InstantiateAtStatusPoint(const TemplateRef<SceneObject>& source) {
  SceneObject* object = source.Instantiate(*_container, &Owner());
  if (!object) return nullptr;
  // The template's rotation is meant in world space, so that a bubble faces the camera above a turned object too.
  object->SetRotation(object->LocalRotation());
  // The point is in world space: for an unturned, unscaled object at (5, 0, 2), the default local
  // point (0, 3, 0) gives (5, 3, 2).
  object->SetPosition(StatusBubblePoint());
  return object;
}

void BaseShopObject::BounceModel(Tween& lastTween, const BaseProductsHolder& participant) {
  // A bounce ends at the scale at which it began.
  if (IsAlive() && !IsAppearing())
    ShopObjectExtensions::BounceOnProductReceivedOrTaken(&ModelRootObject(), lastTween, participant);
}

void BaseShopObject::PlayParticles(const TemplateRef<Particles>& particles, SceneObject* parent) {
  if (particles.IsEmpty() || !parent) return;
  // Every call creates its own instance, so effects may overlap; the caller does not wait for the
  // removal.
  if (Particles* instance = particles.Instantiate(*_container, parent)) DestroyWhenOver(instance).Forget();
}

Task<> BaseShopObject::DestroyWhenOver(Ref<Particles> particles) {
  co_await Seconds(particles->Duration());
  // The effect may have been destroyed along with its parent during the wait.
  if (particles->IsAlive()) particles->Owner().Destroy();
}

}  // namespace Tidewell
