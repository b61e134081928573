#include "game/farm/hotel/HotelGallery.h"

#include "engine/core/Random.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/farm/hotel/HotelCashBoxInteractObject.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/hotel/HotelGuestView.h"
#include "game/farm/hotel/HotelStaffAiManager.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/farm/staff/StaffUpgradeZone.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"
#include "game/farm/visitors/SpawnVisitorsForManipulateStrategy.h"
#include "game/farm/visitors/VisitorHomeModel.h"
#include "game/foundation/util/TargetsOf.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

void HotelGallery::DescribeFields(FieldList<HotelGallery>& f) {
  FIELD(_cashBox).Required();
  FIELD(_homes);
  FIELD(_visitorsSpawner).Required();
  FIELD(_staffManager).Required();
  FIELD(_staffUpgradeZone).Required();
  FIELD(_upgradesParticlesViews);
  FIELD(_buffSpawnPoints);
}

HotelGallery::HotelGallery() = default;
HotelGallery::~HotelGallery() = default;

void HotelGallery::Construct(CurrencyStorage& currencyStorage, PlayerProgressProfile& progressProfile,
                             GameConditionsController& conditionsController,
                             PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader,
                             PurchaseAreaServicesLocator& purchaseAreaServicesLocator,
                             FarmLevelsConfigProviderService& levelConfigs,
                             DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider,
                             FarmTouristsManipulatorProvider& farmTouristsManipulatorProvider) {
  _config = &levelConfigs.HotelGalleryConfig();
  _conditionsController = &conditionsController;
  _upgradesPopupLoader = &upgradesPopupLoader;
  _purchaseAreaServicesLocator = &purchaseAreaServicesLocator;
  _upgradeElementViewProvider = &upgradeElementViewProvider;
  _farmTouristsManipulatorProvider = &farmTouristsManipulatorProvider;
  _galleryUpgradesManager = New<GalleryUpgradesManager>(PROGRESS_ID, _config->UpgradesConfigData, currencyStorage,
                                                        conditionsController, progressProfile);
  for (const HomeMapping& home : _homes) home.InteractObjectTyped().SetHotelUpgradesManager(*_galleryUpgradesManager);
}

void HotelGallery::Initialize() {
  _visitorsStrategy = New<SpawnVisitorsForManipulateStrategy>(_visitors, *_visitorsSpawner, *this);
  _cashBox->Initialize(PROGRESS_ID);
  _cashBox->InitializeAfterPurchased(PROGRESS_ID);
  InitializeHomes();
  _visitorsStrategy->InfinitySpawnVisitors([this] { return CanSpawnVisitor(); });
  for (const VisitorConfigInfo& info : _config->VisitorsSpawnQueueInfo)
    _lifeCycleDisposable += WhenTrue(_conditionsController->ObserveCondition(*info.ConditionData),
                                     [this, &info] { OnIncrementalMaxVisitorCount(info.IncrementVisitorsCount); });
  InitializeStaff();
  for (auto& view : _upgradesParticlesViews) view->Initialize(*_galleryUpgradesManager);
  _buffsManager->RegisterPoints(TargetsOf(_buffSpawnPoints));
}

void HotelGallery::InitializeHomes() {
  for (const HomeMapping& home : _homes) {
    home.PurchaseArea().Initialize(*_purchaseAreaServicesLocator, 1, GalleryType::Hotel);
    _homePurchasesDisposable +=
        WhenTrue(home.PurchaseArea().IsPurchased(), [this, &home] { OnHomePurchased(home.InteractObjectTyped()); });
  }
}

void HotelGallery::InitializeStaff() {
  _aiWorkerManager = New<HotelStaffAiManager>(*this);
  _staffManager->Initialize(*_galleryUpgradesManager, *_aiWorkerManager);
  _staffUpgradeZone->Initialize(*_galleryUpgradesManager, _config->UpgradesConfigData);
  _openPopupZoneDisposable =
      GalleryUpgradesPopup::ShowOn(_staffUpgradeZone->RxOpenPopup(), *this, *_galleryUpgradesManager,
                                   *_upgradesPopupLoader, *_upgradeElementViewProvider);
}

void HotelGallery::Dispose() {
  if (_visitorsStrategy) _visitorsStrategy->Dispose();
  _lifeCycleDisposable.Clear();
  _lifecycleCts.Cancel();
  _galleryUpgradesManager->Dispose();
  _staffManager->Dispose();
  if (_aiWorkerManager) _aiWorkerManager->Dispose();
  _openPopupZoneDisposable.Dispose();
  _staffUpgradeZone->Dispose();
  for (auto& view : _upgradesParticlesViews) view->Dispose();
  _homePurchasesDisposable.Clear();
  _cashBox->Dispose();
  for (const HomeMapping& home : _homes) home.PurchaseArea().Dispose();
}

// ---- homes

void HotelGallery::OnHomePurchased(const HotelHomeInteractObject& home) {
  _buffsManager->RegisterPoints(home.BuffSpawnPoints());
}

std::vector<HotelHomeInteractObject*> HotelGallery::GetPurchasedHomes() const {
  std::vector<HotelHomeInteractObject*> homes;
  for (const HomeMapping& home : _homes)
    if (home.PurchaseArea().IsPurchased()) homes.push_back(&home.InteractObjectTyped());
  return homes;
}

std::vector<HotelHomeInteractObject*> HotelGallery::GetOpenAndHomesWithFreeSpace() const {
  std::vector<HotelHomeInteractObject*> homes = GetPurchasedHomes();
  std::erase_if(homes, [](const HotelHomeInteractObject* home) { return !home->HasFreeSpace(); });
  return homes;
}

// ---- a visitor's stay

void HotelGallery::OnIncrementalMaxVisitorCount(int increment) {
  _currentVisitorsMaxCount =
      std::min(_currentVisitorsMaxCount + increment, static_cast<int>(_cashBox->QueuePositions().size()));
}

bool HotelGallery::CanSpawnVisitor() const {
  return std::ssize(_cashBox->RxVisitorsQueue().Items()) < _currentVisitorsMaxCount;
}

void HotelGallery::ManipulateVisitor(VisitorCharacter& visitor) { StartTask(ManipulateVisitorAsync(&visitor)); }

Task<> HotelGallery::ManipulateVisitorAsync(Ref<VisitorCharacter> visitor) {
  const CancellationToken token = _lifecycleCts;
  const Ref<HotelHomeInteractObject> home = co_await CheckIn(visitor);
  co_await visitor->MoveToInteractableObjectTask(home, token);
  token.ThrowIfCancelled();
  home->VisitorEnteredInHome(*visitor);
  HotelGuestView::Show(*visitor, HotelGuestView::Look::Staying);

  co_await Seconds(home->GetDurationStayVisitorAfterCashBox(), token);
  co_await ManipulateVisitorByFarmAsync(visitor, home, token);
  co_await Seconds(home->GetDurationStayVisitorAfterFarm(), token);
  co_await CheckOut(visitor, home);
}

Task<Ref<HotelHomeInteractObject>> HotelGallery::CheckIn(Ref<VisitorCharacter> visitor) {
  const CancellationToken token = _lifecycleCts;
  const Ref<HotelCashBoxInteractObject> cashBox(&*_cashBox);
  HotelGuestView::Show(*visitor, HotelGuestView::Look::Travelling);
  co_await visitor->MoveToQueueAsync(cashBox, token);

  // Only the head of the queue gets here, and it books in the frame in which it finds a room.
  HotelGuestView::Show(*visitor, HotelGuestView::Look::WaitingForRoom);
  const auto homes = co_await GetAndWaitForFreeHomesAsync();
  const Ref<HotelHomeInteractObject> home(Random::Pick(homes));
  home->BookingByVisitor(*visitor);
  HotelGuestView::Show(*visitor, HotelGuestView::Look::Travelling);

  while (!cashBox->CanInteractWithVisitor(*visitor)) co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  cashBox->SetOrderCost(home->CurrentPricePerRoomForVisitor());
  co_await cashBox->InteractWithVisitor(visitor, token);
  token.ThrowIfCancelled();
  co_return home;
}

Task<std::vector<HotelHomeInteractObject*>> HotelGallery::GetAndWaitForFreeHomesAsync() {
  while (true) {
    if (auto homes = GetOpenAndHomesWithFreeSpace(); !homes.empty()) co_return homes;
    co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  }
}

Task<> HotelGallery::ManipulateVisitorByFarmAsync(Ref<VisitorCharacter> visitor, Ref<HotelHomeInteractObject> home,
                                                  CancellationToken token) {
  while (!_farmTouristsManipulatorProvider->CanManipulateVisitor()) co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  co_await _farmTouristsManipulatorProvider->ManipulateVisitor(this, New<VisitorHomeModel>(*visitor, *home, true),
                                                               token);
}

Task<> HotelGallery::CheckOut(Ref<VisitorCharacter> visitor, Ref<HotelHomeInteractObject> home) {
  const CancellationToken token = _lifecycleCts;
  home->VisitorExitFromHome(*visitor);
  home->MarkFreeBookingByVisitor(*visitor);
  HotelGuestView::Show(*visitor, HotelGuestView::Look::Travelling);
  if (SceneObject* lane = home->ExitLanePoint()) co_await visitor->MoveToStand(lane, token);
  token.ThrowIfCancelled();
  co_await visitor->MoveToExitAsync(token);
  _visitors.Remove(visitor.Get());
}

Task<> HotelGallery::WaitBetweenCheckOrLifecycleExpiredAsync() {
  co_await Seconds(DELAY_BETWEEN_STATUS_CHECK / 1000.0, _lifecycleCts);
}

// ---- IHotelTouristsManipulator

Task<> HotelGallery::TryGoToWork(Ref<VisitorHomeModel> model, CancellationToken token) {
  if (token.IsCancelled() || !model->IsAtHome) co_return;
  model->Home->VisitorExitFromHome(*model->Visitor);
  model->IsAtHome = false;
}

Task<> HotelGallery::TryReturnToHome(Ref<VisitorHomeModel> model, CancellationToken token) {
  if (token.IsCancelled() || model->IsAtHome) co_return;
  co_await model->Visitor->MoveToInteractableObjectTask(model->Home, token);
  if (token.IsCancelled()) co_return;
  model->Home->VisitorEnteredInHome(*model->Visitor);
  model->IsAtHome = true;
}

}  // namespace Tidewell
