/*
 * Presents one garden bed to three kinds of users: its states see a context, characters see an
 * object to work at, and the tutorial sees a garden whose stats it can override. Construct and
 * then Initialize must run before it is used. Whether a character may work here depends on three
 * separate things: the current state, the reservation in _occupied and the flag
 * _isInteractionInProcess.
 */
#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/motion/Tween.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/farm/galleries/OccupancyLock.h"
#include "game/farm/gardens/IFarmGardenStatesContext.h"

namespace Engine {
class Image;
}

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class BaseStatesFactory;
class CancellablePlayerTrigger;
class GalleryUpgradesManager;
class PlayerProgressProfile;

// One garden bed. A saved StateMachine cycles it through the seed, water, growth and harvest states. Seeding and
// harvesting need a character that carries nothing; only one character interacts at a time.
class FarmGarden : public Component,
                   public IFarmGardenStatesContext,
                   public IPlayerInteractObject,
                   public ITutorialFarmGarden,
                   public IDisposable {
 public:
  using StatesData = std::vector<const IStateData*>;
  using StatsOverride = OrderedMap<GalleryUpgradeType, float>;

  DECLARE_FIELDS(FarmGarden);
  // The profile is borrowed and must outlive the garden; its level number goes into the
  // interaction events.
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }
  // Resumes the state saved under `gardenId`. All references must outlive the garden.
  void Initialize(const std::string& gardenId, const std::string& gardenProductId, const std::string& waterProductId,
                  ProductsStorage& outcomeStorage, const StatesData& statesData, const BaseStatesFactory& statesFactory,
                  const GalleryUpgradesManager& upgradesManager, PlayerProgressProfile& progress,
                  CancellationToken lifecycleToken);
  // Ends the state machine and both subscriptions. The lifecycle token is left alone, because it
  // belongs to the caller of Initialize.
  void Dispose() override;

  // ---- interaction
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  // Returns the bubble if the current state refuses the player, and null if the garden is growing,
  // busy, without a state or ready for the player.
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  std::string RefusalText(const BaseCharacterWithProductHolder& player) const override;
  // Does nothing if `token` is already cancelled or there is no state. It does not repeat the
  // tests of CanInteractWithWorker, so the caller has to ask first.
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_workerInteractionPoint; }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  // True if the garden is in the water state, idle, and not reserved by another character.
  bool CanBeFilledWithWater(const BaseCharacterWithProductHolder& character) const;
  // This and MarkAsFree have the signatures that Reservation calls, so a guard can hold a garden
  // while a worker walks to it.
  void MarkAsBusy(BaseCharacterWithProductHolder& character) { _occupied.MarkAsBusy(character, Owner()); }
  void MarkAsFree(const BaseCharacterWithProductHolder& character) { _occupied.MarkAsFree(character, Owner()); }

  // ---- tutorial support: overridden stats replace the zone's upgrade values
  void OverrideStat(StatsOverride overrides) { _statsOverride = std::move(overrides); }
  void ClearStatsOverride() { _statsOverride.Clear(); }
  // Stays true after Dispose, which keeps the reference to the machine.
  bool IsInitialized() const override { return static_cast<bool>(_stateMachine); }
  // Call only if IsInitialized() is true. The method hides the class of the same name, hence the
  // qualified type.
  const Tidewell::StateMachine& StateMachine() const override { return *_stateMachine; }

  // ---- IFarmGardenStatesContext
  ModelView& MeshFilter() const override { return *_meshFilter; }
  BaseBubbleView& BubbleView() const override { return *_bubbleView; }
  ProductsStorage& OutcomeStorage() const override { return *_outcomeStorage; }
  // Follows the object's current position, unlike _initialPos.
  glm::vec3 GardenWaterPoint() const override { return Owner().Position(); }
  const std::string& WaterProductId() const override { return _waterProductId; }
  const std::string& GardenProductId() const override { return _gardenProductId; }
  std::optional<DateTime> LastStateChangeDate() const override;
  CancellationToken LifecycleToken() const override { return _lifecycleToken; }
  float GetStatValue(GalleryUpgradeType type) const override;

 private:
  IReadOnlyState* CurrentState() const;
  // Shows _ripeRoot in the harvest state and _cropIcon in the others. Either link may be unset.
  void ShowState();

  Link<ModelView> _meshFilter;
  Link<BaseBubbleView> _bubbleView;
  Link<SceneObject> _workerInteractionPoint;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<SceneObject> _ripeRoot;
  Link<Image> _cropIcon;

  std::string _gardenId;
  std::string _gardenProductId;
  std::string _waterProductId;
  // Position at the time of Initialize, used in interaction events.
  glm::vec3 _initialPos{0};
  ProductsStorage* _outcomeStorage = nullptr;
  const GalleryUpgradesManager* _upgradesManager = nullptr;
  CancellationToken _lifecycleToken;
  Ref<Tidewell::StateMachine> _stateMachine;
  OccupancyLock _occupied;
  // True while InteractWithWorker runs. Needed besides _occupied because the player ignores
  // reservations.
  bool _isInteractionInProcess = false;
  StatsOverride _statsOverride;
  const CommonProfile* _commonProfile = nullptr;
  Subscription _playerEntered;
  // Its callback uses this garden, so it must end no later than the garden does.
  Subscription _stateChanged;
  // Kept so that the next change of state can tell whether the last punch is still playing.
  Tween _stateChangeTween;
};

}  // namespace Tidewell
