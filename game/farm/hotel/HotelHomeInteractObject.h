#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/farm/galleries/BaseInteractObject.h"
#include "game/farm/galleries/OccupancyLock.h"
#include "game/farm/hotel/HomeRoomModel.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/hotel/HotelHomeUpgradeElementViewProvider.h"

namespace Engine {
class Collider;
class ModelView;
class NavigationObstacle;
class Particles;
}  // namespace Engine

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class BuffSpawnPoint;
class CancellablePlayerTrigger;
class CurrencyStorage;
class DefaultGalleryUpgradeElementViewProvider;
class FarmLevelsConfigProviderService;
class GalleryUpgradesIndicatorView;
class GalleryUpgradesManager;
class GalleryUpgradesPopup;
class GameConditionsController;
class HotelHomeEffectsView;
class HotelHomeVisitorsIndicatorView;
class OpenPopupZone;
class PlayerProgressProfile;

// A guest house. Its upgradable level sets the model, the number of rooms and the price of a stay. Visitors book the
// rooms and leave them dirty; the player and hotel workers clean one room for each interaction step. A home without a
// configuration or without levels logs that and stays inert, with no rooms.
class HotelHomeInteractObject : public BaseInteractObject, public IPlayerInteractObject {
 public:
  DECLARE_FIELDS(HotelHomeInteractObject);
  HotelHomeInteractObject();
  ~HotelHomeInteractObject() override;
  void Construct(CurrencyStorage& currencyStorage, FarmLevelsConfigProviderService& levelConfigs,
                 PlayerProgressProfile& progressProfile, PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader,
                 GameConditionsController& gameConditionsController,
                 DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider, CommonProfile& commonProfile);
  // The source of the workers' cleaning time. HotelGallery sets it before InitializeAfterPurchased.
  void SetHotelUpgradesManager(const GalleryUpgradesManager& manager) { _hotelGalleryUpgradesManager = &manager; }

  void InitializeAfterPurchased(const std::string& interactableObjectId) override;
  void Dispose() override;

  // Rooms are only ever added.
  const ReactiveList<Ref<HomeRoomModel>>& Rooms() const { return _rooms; }
  bool HasFreeSpace() const { return FindRoom(HomeRoomModel::State::Empty); }
  bool HasDirtyRooms() const { return FindRoom(HomeRoomModel::State::Dirty); }
  std::vector<BuffSpawnPoint*> BuffSpawnPoints() const;

  // ---- visitors
  int CurrentPricePerRoomForVisitor() const { return _currentPricePerRoomForVisitor; }
  // Books the first Empty room, if there is one.
  void BookingByVisitor(VisitorCharacter& visitor);
  // These deactivate and activate the visitor's object. The room stays booked.
  void VisitorEnteredInHome(VisitorCharacter& visitor);
  void VisitorExitFromHome(VisitorCharacter& visitor);
  // Ends the booking and leaves the room Dirty.
  void MarkFreeBookingByVisitor(const VisitorCharacter& visitor);
  // Random, in seconds.
  float GetDurationStayVisitorAfterCashBox() const;
  float GetDurationStayVisitorAfterFarm() const;
  // Where a departing visitor joins the lane to the exit, so that it passes beside the queue. May be null.
  SceneObject* ExitLanePoint() const { return _exitLanePoint.Get(); }
  // Visitors play no animation at a home.
  const ICharacterFixedTimeInteractionData& VisitorInteractionData() const override { return _visitorInteractionData; }
  TimeSpan VisitorInteractionTime() const override { return {}; }

  // ---- cleaning
  void MarkAsBusy(BaseCharacterWithProductHolder& character) { _occupied.MarkAsBusy(character, Owner()); }
  void MarkAsFree(const BaseCharacterWithProductHolder& character) { _occupied.MarkAsFree(character, Owner()); }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  // The player must carry nothing.
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  // Cleans the first Dirty room. If cancelled, leaves it Dirty and returns normally.
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_workerInteractionPoint; }
  TemplateRef<SceneObject> InstrumentTemplate() const override { return _cleaningInstrument; }

 private:
  HomeRoomModel* FindRoom(HomeRoomModel::State state) const;
  HomeRoomModel* FindRoomOf(const VisitorCharacter& visitor) const;
  void SubscribeToUpgrades();
  void InitializeUpgradesZone();
  void OnUpdateWorkerDurationCleaning(int level);
  void OnChangeLevelByProgressLevelUpgrade(int level);
  void SetHomeUpgrade(const HotelHomeConfigData::HomeUpgradeModel& model);

  Link<SceneObject> _workerInteractionPoint;
  PartialCharacterInteractionAnimationClipData _workerCleaningAnimationData;
  SimpleCharacterFixedTimeInteractionData _playerCharacterCleaningAnimationData;
  TemplateRef<SceneObject> _cleaningInstrument;
  Link<ModelView> _homeMeshFilter;
  Link<Collider> _homeCollider;
  Link<NavigationObstacle> _homeNavMeshObstacle;
  Link<HotelHomeVisitorsIndicatorView> _homeVisitorsIndicatorView;
  Link<HotelHomeEffectsView> _effectsView;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<OpenPopupZone> _upgradesOpenPopupZone;
  Link<GalleryUpgradesIndicatorView> _upgradesIndicatorView;
  Link<Particles> _upgradesParticleSystem;
  Link<SceneObject> _exitLanePoint;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;

  SimpleCharacterFixedTimeInteractionData _visitorInteractionData;
  ReactiveList<Ref<HomeRoomModel>> _rooms;
  std::string _interactableObjectId;
  const HotelHomeConfigData* _config = nullptr;
  const HotelHomeConfigData::HomeUpgradeModel* _currentLevel = nullptr;
  Ref<GalleryUpgradesManager> _homeUpgradeManager;
  std::optional<HotelHomeUpgradeElementViewProvider> _homeViewProvider;
  OccupancyLock _occupied;
  float _workerDurationCleaning = 0;  // seconds
  int _currentPricePerRoomForVisitor = 0;
  Subscriptions _lifeCycleDisposable;

  const GalleryUpgradesManager* _hotelGalleryUpgradesManager = nullptr;
  const HotelGalleryConfig* _hotelGalleryConfig = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  PlayerProgressProfile* _progressProfile = nullptr;
  PanelLoader<GalleryUpgradesPopup>* _upgradesPopupLoader = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  const DefaultGalleryUpgradeElementViewProvider* _upgradeElementViewProvider = nullptr;
  const CommonProfile* _commonProfile = nullptr;
};

}  // namespace Tidewell
