/*
 * Runs a purchased hotel home. The level upgrade selects a configured model, which sets the look,
 * the size, the price and the number of rooms. The rooms hold the state of bookings and cleaning:
 * visitor methods find their room by its visitor, bookings and cleaning find one by its state, and
 * the views observe the rooms. Construct and SetHotelUpgradesManager must come before
 * InitializeAfterPurchased, which uses what they store.
 */
#include "game/farm/hotel/HotelHomeInteractObject.h"

#include "engine/core/Random.h"
#include "engine/core/Rounding.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/Particles.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/physics/Collider.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/farm/hotel/HotelHomeEffectsView.h"
#include "game/farm/hotel/HotelHomeVisitorsIndicatorView.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/util/TargetsOf.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {

void HotelHomeInteractObject::DescribeFields(FieldList<HotelHomeInteractObject>& f) {
  f.Base<BaseInteractObject>();
  FIELD(_workerInteractionPoint).Required();
  FIELD(_workerCleaningAnimationData).Required();
  FIELD(_playerCharacterCleaningAnimationData).Required().Tip("its total time is the player's cleaning time");
  FIELD(_cleaningInstrument).Tip("held while cleaning");
  FIELD(_homeMeshFilter).Required();
  FIELD(_homeCollider).Required();
  FIELD(_homeNavMeshObstacle).Required();
  FIELD(_homeVisitorsIndicatorView).Required();
  FIELD(_effectsView);
  FIELD(_playerTrigger).Required();
  FIELD(_upgradesOpenPopupZone).Required();
  FIELD(_upgradesIndicatorView).Required();
  FIELD(_upgradesParticleSystem).Required();
  FIELD(_exitLanePoint).Tip("departing visitors walk here first, then to the spawner's exit");
  FIELD(_buffSpawnPoints);
}

HotelHomeInteractObject::HotelHomeInteractObject() = default;
HotelHomeInteractObject::~HotelHomeInteractObject() = default;

void HotelHomeInteractObject::Construct(CurrencyStorage& currencyStorage, FarmLevelsConfigProviderService& levelConfigs,
                                        PlayerProgressProfile& progressProfile,
                                        PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader,
                                        GameConditionsController& gameConditionsController,
                                        DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider,
                                        CommonProfile& commonProfile) {
  _currencyStorage = &currencyStorage;
  _hotelGalleryConfig = &levelConfigs.HotelGalleryConfig();
  _progressProfile = &progressProfile;
  _upgradesPopupLoader = &upgradesPopupLoader;
  _gameConditionsController = &gameConditionsController;
  _upgradeElementViewProvider = &upgradeElementViewProvider;
  _commonProfile = &commonProfile;
}

void HotelHomeInteractObject::InitializeAfterPurchased(const std::string& interactableObjectId) {
  _interactableObjectId = interactableObjectId;
  _config = _hotelGalleryConfig->GetHomeConfigById(interactableObjectId);
  // Both cases stop before any room or the upgrade manager is created and before the player's
  // trigger is connected. Only the lack of levels is logged here.
  if (!_config || _config->HomeUpgradeLevelsByIndex.empty()) {
    if (_config) CoreLogger::Log(Owner().Name(), "No hotel upgrade levels found");
    _upgradesOpenPopupZone->Owner().SetActive(false);
    return;
  }
  _homeUpgradeManager = New<GalleryUpgradesManager>(interactableObjectId, _config->UpgradesConfigData,
                                                    *_currencyStorage, *_gameConditionsController, *_progressProfile);
  // Applies the current level and so creates the first rooms. It needs the manager created above,
  // and it comes before the views are initialized, so that they find these rooms in the list.
  // Rooms of later levels reach them through the list's Added event.
  SubscribeToUpgrades();
  _lifeCycleDisposable += _playerTrigger->LetPlayerWorkAt(*this);
  InitializeUpgradesZone();
  _homeVisitorsIndicatorView->Initialize(*this);
  if (_effectsView) _effectsView->Initialize(*this);
  // SetHomeUpgrade has just started them, but they are meant only for level changes during play.
  _upgradesParticleSystem->Owner().SetActive(false);
}

// The effects view is optional. The subscriptions are cleared before the manager whose values they
// observe is disposed.
void HotelHomeInteractObject::Dispose() {
  _homeVisitorsIndicatorView->Dispose();
  if (_effectsView) _effectsView->Dispose();
  _upgradesOpenPopupZone->Dispose();
  _upgradesIndicatorView->Dispose();
  _lifeCycleDisposable.Clear();
  // Null if InitializeAfterPurchased stopped early for want of a configuration or levels.
  if (_homeUpgradeManager) _homeUpgradeManager->Dispose();
}

std::vector<BuffSpawnPoint*> HotelHomeInteractObject::BuffSpawnPoints() const { return TargetsOf(_buffSpawnPoints); }

// ---- upgrades

void HotelHomeInteractObject::SubscribeToUpgrades() {
  using enum GalleryUpgradeType;
  // The cleaning time comes from the hotel's manager, the level below from the home's own. If the
  // hotel doesn't offer this upgrade, _workerDurationCleaning stays 0.
  if (const auto* level = _hotelGalleryUpgradesManager->TryGetRxProgressValueFor(HotelHomesWorkerDurationCleaning))
    _lifeCycleDisposable += level->Subscribe([this](int now) { OnUpdateWorkerDurationCleaning(now); });
  // Without a level upgrade no notification would ever set a level, so the first one is applied
  // directly. The list can't be empty here, because InitializeAfterPurchased has returned in that
  // case.
  if (const auto* level = _homeUpgradeManager->TryGetRxProgressValueFor(HotelHomeLevelIndex))
    _lifeCycleDisposable += level->Subscribe([this](int now) { OnChangeLevelByProgressLevelUpgrade(now); });
  else
    SetHomeUpgrade(_config->HomeUpgradeLevelsByIndex.front());
}

void HotelHomeInteractObject::InitializeUpgradesZone() {
  const auto& types = _homeUpgradeManager->GalleryUpgradeTypes();
  // A home is upgradable only if it has a second level to reach, its manager knows the level
  // upgrade and the data has at least one step for it. Otherwise the zone that opens the popup is
  // switched off.
  const bool isUpgradable =
      _config->HomeUpgradeLevelsByIndex.size() > 1 &&
      std::ranges::count(types, GalleryUpgradeType::HotelHomeLevelIndex) > 0 &&
      !_config->UpgradesConfigData.GetUpgradeDataFor(GalleryUpgradeType::HotelHomeLevelIndex).empty();
  if (!isUpgradable) return _upgradesOpenPopupZone->Owner().SetActive(false);
  _upgradesOpenPopupZone->Initialize();
  _upgradesIndicatorView->Initialize(*_homeUpgradeManager);
  // Created only now because it needs _config, which isn't known at construction. As a member it
  // stays alive after this method returns, while the popup may still use it.
  _homeViewProvider.emplace(*_upgradeElementViewProvider, *_config);
  _lifeCycleDisposable += GalleryUpgradesPopup::ShowOn(&_upgradesOpenPopupZone->RxOpenPopup(), *this,
                                                       *_homeUpgradeManager, *_upgradesPopupLoader, *_homeViewProvider);
}

void HotelHomeInteractObject::OnUpdateWorkerDurationCleaning(int level) {
  // Converts the upgrade level to seconds. A cleaning that is already running keeps its old time,
  // since InteractWithWorker reads this value when it starts.
  _workerDurationCleaning =
      _hotelGalleryUpgradesManager->GetStatValue(GalleryUpgradeType::HotelHomesWorkerDurationCleaning, level);
}

void HotelHomeInteractObject::OnChangeLevelByProgressLevelUpgrade(int level) {
  const auto& levels = _config->HomeUpgradeLevelsByIndex;
  // The progress level isn't itself the index: the upgrade's value at that level is. With three
  // home levels, a value of 2 selects the last one, and a value of 3 is logged and clamped to 2,
  // so the home still gets a valid model.
  const int wanted = Round::Truncate(_homeUpgradeManager->GetStatValue(GalleryUpgradeType::HotelHomeLevelIndex, level));
  const int index = std::clamp(wanted, 0, static_cast<int>(levels.size()) - 1);
  if (index != wanted)
    CoreLogger::LogError("HotelHomeInteractObject",
                         Format("{0} has no level with the index {1}", _interactableObjectId, wanted));
  SetHomeUpgrade(levels[static_cast<std::size_t>(index)]);
}

void HotelHomeInteractObject::SetHomeUpgrade(const HotelHomeConfigData::HomeUpgradeModel& model) {
  // An advertisement that pays only a part of the next level notifies the unchanged level.
  if (std::exchange(_currentLevel, &model) == &model) return;
  _homeMeshFilter->SetModel(model.HomeMesh);
  // The collider and the navigation obstacle get the same size, so that characters walk around the
  // shape they would collide with.
  _homeCollider->SetSize(model.ColliderSize);
  _homeNavMeshObstacle->SetSize(model.ColliderSize);
  SceneObject& bubbles = _homeVisitorsIndicatorView->Owner();
  // Only the height changes: a collider 5 units high puts the bubbles at a local y of 5, so they
  // rise with a taller building.
  bubbles.SetLocalPosition({bubbles.LocalPosition().x, model.ColliderSize.y, bubbles.LocalPosition().z});
  _currentPricePerRoomForVisitor = model.PricePerRoomForVisitor;
  // Adds just the missing rooms, so existing ones keep their visitors and states. Going from 2 to
  // 4 rooms adds two; a level with fewer rooms than there are now removes none.
  while (std::ssize(_rooms.Items()) < model.CountRooms) {
    const auto room = New<HomeRoomModel>();
    // Comes before Add, because adding notifies the views, which start to observe the room at
    // once.
    room->Initialize();
    _rooms.Add(room);
  }
  // InitializeAfterPurchased leaves this object inactive, so it has to be activated before the
  // particles can play.
  _upgradesParticleSystem->Owner().SetActive(true);
  _upgradesParticleSystem->Play();
}

// ---- visitors

HomeRoomModel* HotelHomeInteractObject::FindRoom(HomeRoomModel::State state) const {
  // Searches in room order, so the lowest index wins: if room 0 is Dirty and rooms 1 and 2 are
  // Empty, a booking gets room 1.
  for (const auto& room : _rooms)
    if (room->RxCurrentState().Get() == state) return room.Get();
  return nullptr;
}

HomeRoomModel* HotelHomeInteractObject::FindRoomOf(const VisitorCharacter& visitor) const {
  // Compares addresses, so it finds only the room that holds this very visitor, and null if the
  // visitor has no booking.
  for (const auto& room : _rooms)
    if (room->CurrentVisitor() == &visitor) return room.Get();
  return nullptr;
}

void HotelHomeInteractObject::BookingByVisitor(VisitorCharacter& visitor) {
  // A full home ignores the request without a sign to the caller. HasFreeSpace tells beforehand
  // whether a booking can succeed.
  if (HomeRoomModel* room = FindRoom(HomeRoomModel::State::Empty)) room->BookingVisitor(visitor);
}

void HotelHomeInteractObject::VisitorEnteredInHome(VisitorCharacter& visitor) {
  // Only the room's update depends on a booking. The visitor is hidden and the door bounces in
  // either case.
  if (HomeRoomModel* room = FindRoomOf(visitor)) room->EnterByVisitor();
  visitor.Owner().SetActive(false);
  if (_effectsView) _effectsView->ShowDoorUsed();
}

void HotelHomeInteractObject::VisitorExitFromHome(VisitorCharacter& visitor) {
  if (HomeRoomModel* room = FindRoomOf(visitor)) room->ExitByVisitor();
  visitor.Owner().SetActive(true);
  if (_effectsView) _effectsView->ShowDoorUsed();
}

void HotelHomeInteractObject::MarkFreeBookingByVisitor(const VisitorCharacter& visitor) {
  // Must come after VisitorExitFromHome, which still looks up the room by its visitor.
  if (HomeRoomModel* room = FindRoomOf(visitor)) room->MarkDirty();
}

float HotelHomeInteractObject::GetDurationStayVisitorAfterCashBox() const {
  // Requires a home with a configuration, which supplies both bounds. The same holds for the stay
  // after the farm.
  return Random::Range(_config->MinDurationStayVisitorAfterCashBox, _config->MaxDurationStayVisitorAfterCashBox);
}

float HotelHomeInteractObject::GetDurationStayVisitorAfterFarm() const {
  return Random::Range(_config->MinDurationStayVisitorAfterFarm, _config->MaxDurationStayVisitorAfterFarm);
}

// ---- cleaning

PlayerActionEvent HotelHomeInteractObject::GetPlayerInteractionEvent(int totalInteractions) const {
  return PlayerActionEvent("Cleaning home in hotel", _interactableObjectId, totalInteractions, Owner().Position(),
                           _commonProfile->LevelNumber());
}

bool HotelHomeInteractObject::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  // The lock is open to the character that holds it, so a worker that has reserved the home passes
  // this check again before each further room.
  if (!_occupied.IsOpenTo(character)) return false;
  // Only the player is turned away for carrying products; workers aren't checked for them.
  if (dynamic_cast<const PlayerCharacter*>(&character) && character.ProductsHolder().ProductsCount() > 0) return false;
  return HasDirtyRooms();
}

SceneObject* HotelHomeInteractObject::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  // Covers the one refusal that the player can end by putting the products down. A home occupied
  // by someone else gives no sign. The room bubbles serve as the sign.
  const bool isRefused = HasDirtyRooms() && player.ProductsHolder().ProductsCount() > 0;
  return isRefused ? &_homeVisitorsIndicatorView->Owner() : nullptr;
}

Task<> HotelHomeInteractObject::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character,
                                                   CancellationToken token) {
  // The room is chosen when the step starts, not when the character sets out, since the dirty
  // rooms may have changed in the meantime.
  HomeRoomModel* room = FindRoom(HomeRoomModel::State::Dirty);
  if (!room) co_return;
  // Joins the worker's animation with the upgraded cleaning time. It is a local of the coroutine,
  // so the pointer below stays valid until both awaited tasks end.
  const RuntimeCharacterFixedTimeInteractionData workerInteraction(_workerCleaningAnimationData,
                                                                   _workerDurationCleaning, true);
  const ICharacterFixedTimeInteractionData* interaction = &workerInteraction;
  // The player has a cleaning time of its own, which the workers' upgrade doesn't change.
  if (dynamic_cast<PlayerCharacter*>(character.Get())) interaction = &_playerCharacterCleaningAnimationData;
  // Both tasks run together with the same duration and token. With an interaction of 3 seconds,
  // the room is cleaned for 3 seconds while the character plays the animation, and the step ends
  // when both are done.
  co_await WhenAll(room->CleaningAsync(interaction->GetTotalInteractionTimeSeconds(), token),
                   character->InteractionsAnimationController().PlayFixedTimeInteraction(*interaction, token));
}

}  // namespace Tidewell
