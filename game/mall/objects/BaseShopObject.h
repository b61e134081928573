#pragma once
#include "engine/motion/Tween.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/npc/IVisitorInteractObject.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/mall/objects/AnimatedCollidersObject.h"
#include "game/mall/objects/IShopObjectParent.h"

namespace Engine {
class Particles;
}

namespace Zolt::Core {
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class BaseProductsHolder;
class CancellablePlayerTrigger;
class FillableBubble;
class MaterialBlinkVfxController;
class PlayerCharacter;
class VisitorCharacter;

enum class ShopObjectState {
  None = 0,  // before Initialize
  Idle,
  PendingInteraction,  // reserved for a visitor on its way
  Interacting,
  Broken,
};
ENUM_NAMES(ShopObjectState, None, Idle, PendingInteraction, Interacting, Broken)

// Base class of the objects in shops and in the warehouse that visitors, workers and the player use. The owner calls
// Initialize, AnimateOnBought and finally Dispose, which is also safe for an uninitialized or destroyed object.
//
// The Interact... tasks do not check the matching CanInteract... function; the caller does. They may overlap, return
// normally on cancellation, and leave the state Interacting when the last of them ends, also by an exception.
class BaseShopObject : public AnimatedCollidersObject,
                       public IPlayerInteractObject,
                       public IVisitorInteractObject,
                       public IShopObject,
                       public IDisposable {
 public:
  FIELDS(BaseShopObject) {
    f.Base<AnimatedCollidersObject>();
    FIELD(_visitorInteractionPoint).Tip("where a visitor stands; needed if visitors use the object");
    FIELD(_workerInteractionPoint).Tip("where a worker stands; needed if workers use the object");
    FIELD(_statusBubbleLocalPoint).Tip("place of the status bubbles and of the broken object's particles");
  }
  BaseShopObject();
  ~BaseShopObject() override;
  void Construct(Container& container, CommonProfile& commonProfile, AudioService& audioService);

  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;
  void AnimateOnBought(bool isImmediately, CancellationToken token) override;
  void Dispose() override;

  // The product that the object deals in; empty if there is none.
  virtual const std::string& ProductId() const = 0;
  const std::string& ProgressId() const { return _progressId; }
  // World position at Initialize.
  glm::vec3 InitialPos() const { return _initialPos; }
  const Property<ShopObjectState>& CurrentState() const { return _currentState; }
  Transform& GetVisitorInteractionPoint() const override { return *_visitorInteractionPoint; }
  Transform& GetWorkerInteractionPoint() const override { return *_workerInteractionPoint; }

  virtual bool CanInteractWithVisitor(const VisitorCharacter& visitor) const;
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  virtual bool CanBeFixedByPlayer() const;

  // Serves one visitor and ends a reservation.
  Task<> InteractWithVisitor(Ref<VisitorCharacter> character, CancellationToken cancellationToken);
  // One step of a worker or of the player. A reservation is kept.
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken cancellationToken) final;
  // Takes the repair time and then makes the object Idle. Cancellation leaves it Broken and returns normally.
  Task<> FixByPlayer(Ref<PlayerCharacter> character, CancellationToken cancellationToken);

  // Both log an error and change nothing unless the object is Idle.
  void MarkAsPendingForInteraction();
  void MarksAsBroken(float secondsToFixBroken);
  // Ends the reservation of a visitor that will not come. Does nothing if there is none.
  void CancelPendingInteraction();

  // While false, nobody can use or repair the object.
  bool CanBeInteracted = true;

 protected:
  inline static const std::string NoProduct;

  // The animation that a visitor plays here; null if visitors do not use the object.
  virtual const ICharacterFixedTimeInteractionData* VisitorInteractionData() const = 0;
  // Plays VisitorInteractionData() on the visitor.
  virtual Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token);
  virtual Task<> InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) = 0;
  // Called before CurrentState() changes. An override calls the base last.
  virtual void OnStateUpdated(ShopObjectState oldState, ShopObjectState newState);
  // Called when the visitor's animation starts a clip; the times are in seconds.
  virtual void HandleInteractionClipChange(CharacterInteractionType /*type*/, float /*totalTime*/, float /*cycleTime*/,
                                           CancellationToken /*token*/) {}

  const CommonShopObjectsConfig& Config() const { return *_config; }
  MonoPoolsManager& PoolsManager() const { return *_poolsManager; }
  AudioService& Audio() const { return *_audioService; }
  glm::vec3 StatusBubblePoint() const { return Owner().ToWorld(_statusBubbleLocalPoint); }

  // Until Dispose, a player who stands in `trigger` repeats the worker's step, and repairs the object if it is broken.
  void InteractWithPlayerIn(CancellablePlayerTrigger& trigger);
  // Repairs the object whenever it is broken, until `token` is cancelled.
  void StartRepairing(PlayerCharacter& player, CancellationToken token);
  PlayerActionEvent MakePlayerActionEvent(std::string type, std::string product, int amount) const;
  // Bounces the model unless it is still appearing or `lastTween` is playing.
  void BounceModel(Tween& lastTween, const BaseProductsHolder& participant);
  // Shows the effect under `parent` for its duration. Does nothing if either is missing.
  void PlayParticles(const TemplateRef<Particles>& particles, SceneObject* parent);

 private:
  class Interaction;
  bool IsAvailable() const { return IsAlive() && IsActiveAndEnabled() && CanBeInteracted; }
  void UpdateState(ShopObjectState newState);
  void ShowBrokenVisuals();
  void HideBrokenVisuals();
  SceneObject* InstantiateAtStatusPoint(const TemplateRef<SceneObject>& source);
  Task<> RepairWhileThere(Ref<PlayerCharacter> player, CancellationToken token);
  Task<> DestroyWhenOver(Ref<Particles> particles);

  Link<SceneObject> _visitorInteractionPoint;
  Link<SceneObject> _workerInteractionPoint;
  glm::vec3 _statusBubbleLocalPoint{0, 3, 0};

  Container* _container = nullptr;
  CommonProfile* _commonProfile = nullptr;
  AudioService* _audioService = nullptr;
  const CommonShopObjectsConfig* _config = nullptr;
  MonoPoolsManager* _poolsManager = nullptr;
  std::string _progressId;
  glm::vec3 _initialPos{0};
  Subscriptions _playerEntered;

  Property<ShopObjectState> _currentState;
  int _runningInteractions = 0;
  ShopObjectState _stateAfterInteractions = ShopObjectState::Idle;

  TimeSpan _brokenFixTime;
  Weak<FillableBubble> _brokenObjectBubble;
  Weak<SceneObject> _brokenObjectParticles;
  Ref<MaterialBlinkVfxController> _blinkVfxController;
};

}  // namespace Tidewell
