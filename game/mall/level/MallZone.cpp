/*
 * Takes the plots of a mall zone from sale through payment to a finished shop, and carries this
 * state across sessions. Initialize looks up each plot in the saved shops: a recorded one goes to
 * RestoreShop, another to WaitForPurchase, whose subscription starts TryBuyAndPlaceShop once the
 * plot is paid. The player's choice there leads to PlaceBoughtShop. Both routes build through
 * CreateShop and then watch for completion, upon which ShopCompleted clears the progress of that
 * shop. Construct must run before Initialize, which uses the pointers it stores.
 */
#include "game/mall/level/MallZone.h"

#include <stdexcept>

#include "engine/core/ScopeExit.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/level/BuyShopZonesStateController.h"
#include "game/mall/level/SpawnPoints.h"
#include "game/mall/level/Stand.h"
#include "game/mall/popups/BuyShopPopup.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/stock/Stock.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"

namespace Tidewell {

void MallZone::ShopZoneModel::DescribeFields(FieldList<ShopZoneModel>& f) {
  FIELD(Zone).Required();
  FIELD(StoreView).Required().Tip("shown until the plot is paid");
  FIELD(PaidView).Tip("shown while a paid plot waits for the choice of its shop");
  FIELD(OpenMallSpawnPoints).Required().Tip("where the first visitors of a restored shop appear");
  FIELD(CustomShopEnter).Required();
}

// Only the parent of the shops is required. A zone may have no plots, stands or warehouse, so the
// lists may be empty, and code that uses the last two links checks them first.
void MallZone::DescribeFields(FieldList<MallZone>& f) {
  FIELD(_shopsParent).Required();
  FIELD(_purchaseZones);
  FIELD(_buffSpawnPoints);
  FIELD(_playerSpawnPoints);
  FIELD(_stands);
  FIELD(_stockPurchaseArea);
  FIELD(_closedStockViewRoot).Tip("shown until the warehouse is bought");
}

void MallZone::Factory::Construct(Container& container, BuffsManager& buffsManager, PlayerSpawner& playerSpawner) {
  _container = &container;
  _buffsManager = &buffsManager;
  _playerSpawner = &playerSpawner;
}

// The zone takes the rotation of its parent. The spawn points are registered here because the zone
// itself is not given the two objects that need them.
MallZone& MallZone::Factory::Create(const TemplateRef<MallZone>& prefab, SceneObject& parent, glm::vec3 position) {
  MallZone* zone = prefab.Instantiate(*_container, &parent, Place{position, parent.Rotation()});
  if (!zone) throw std::runtime_error("There is no mall zone in " + prefab.Address());
  RegisterSpawnPoints(*_buffsManager, zone->_buffSpawnPoints, *_playerSpawner, zone->_playerSpawnPoints);
  return *zone;
}

// Only addresses are kept, so everything passed here must outlive the zone. The screens pointer
// alone may be null; TryBuyAndPlaceShop then does not wait for open panels.
void MallZone::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                         CommonProfile& commonProfile, BuyShopZonesStateController& zonesStateController,
                         CurrentShopProgressProfile& currentShopProfile, OldPlayerProgressProfile& progressProfile,
                         PanelLoader<BuyShopPopup>& buyShopPopupLoader, ICamerasSpecification& camerasSpecification,
                         AudioService& audioService, ShopVfxPlayer& vfxPlayer,
                         PurchaseAreasVfxController& purchaseVfxController, ProfilesMediator& profilesMediator,
                         AnalyticsService& analyticsService, NoIntersectingScreensTracker* screens) {
  _container = &container;
  _shopsConfig = &mallConfigsProvider.ShopsConfig();
  _commonProfile = &commonProfile;
  _zonesStateController = &zonesStateController;
  _currentShopProfile = &currentShopProfile;
  _progressProfile = &progressProfile;
  _buyShopPopupLoader = &buyShopPopupLoader;
  _cameraController = &camerasSpecification.CameraController();
  _audioService = &audioService;
  _vfxPlayer = &vfxPlayer;
  _purchaseVfxController = &purchaseVfxController;
  _profilesMediator = &profilesMediator;
  _analyticsService = &analyticsService;
  _screens = screens;
}

void MallZone::Initialize() {
  const auto& built = _progressProfile->CurrentBuiltShops;
  for (const ShopZoneModel& zoneModel : _purchaseZones) {
    const auto saved = std::ranges::find(built, zoneModel.Zone->ZoneId(), &ShopProgressModel::PointId);
    if (saved == built.end())
      WaitForPurchase(zoneModel);
    else
      RestoreShop(zoneModel, saved->ShopType);
  }
  // Called once after the loop, when all plots still for sale are registered, so that the
  // controller does not decide on a partial set.
  _zonesStateController->TryChangeStates();
}

void MallZone::InitializeStands() {
  for (const auto& stand : _stands) stand->Initialize();
}

void MallZone::InitializeStocks() {
  if (!_stockPurchaseArea) return;
  _stockPurchaseArea->Initialize(*_shopsParent, OldMallConfigsProviderService::CurrentMallStockType());
  // The subscription is kept with the zone's others, so Dispose ends it and the captured pointer
  // is not used afterwards.
  _lifecycleCompositeDisposable += WhenTrue(_stockPurchaseArea->IsPurchased(), [this] {
    if (_closedStockViewRoot) _closedStockViewRoot->SetActive(false);
  });
}

// The stock goes before its purchase area, because the area is what gives access to it. Links are
// checked since their objects may already be gone when the zone is disposed.
void MallZone::Dispose() {
  if (_stockPurchaseArea) {
    if (Stock* stock = _stockPurchaseArea->StockInstance()) stock->Dispose();
    _stockPurchaseArea->Dispose();
  }
  // Not DisposeBuyZone: these plots stay for sale, and keep the time since when.
  for (const ShopZoneModel& zoneModel : _purchaseZones)
    if (zoneModel.Zone) zoneModel.Zone->Dispose();
  // Ends the purchase subscriptions, so that no plot can start another choice of a shop.
  _buyZonesDisposables.clear();
  for (const auto& [id, shop] : _createdShops)
    if (shop) shop->Dispose();
  _createdShops.Clear();
  for (const auto& stand : _stands)
    if (stand) stand->Dispose();
  _stands.clear();
  _lifecycleCompositeDisposable.Dispose();
}

// ---- plots

const MallZone::ShopZoneModel* MallZone::FindZoneModel(BuyShopZoneId id) const {
  // The result points into _purchaseZones. The list must not change while the zone runs, because
  // TryBuyAndPlaceShop keeps a reference to an element across its waits.
  const auto found = std::ranges::find(_purchaseZones, id, [](const auto& model) { return model.Zone->ZoneId(); });
  return found == _purchaseZones.end() ? nullptr : &*found;
}

// Applies the plot's own angles, given in degrees, within the rotation of the parent: a plot
// turned by 90 degrees about y under a parent turned by 90 faces 180.
glm::quat MallZone::GetShopRotation(const ShopZoneModel& zoneModel) const {
  // Not a sum with glm::eulerAngles of the parent: those describe a yaw beyond 90 degrees upside down.
  return _shopsParent->Rotation() * glm::quat(glm::radians(zoneModel.Zone->ShopRotation()));
}

void MallZone::WaitForPurchase(const ShopZoneModel& zoneModel) {
  OldShopPurchaseZone& zone = *zoneModel.Zone;
  zone.Initialize();
  _zonesStateController->RegisterActiveZone(zone);
  // Captures the id instead of the model, which the task looks up again after its first wait.
  _buyZonesDisposables[zone.ZoneId()] =
      zone.RxShopBought().Subscribe([this, id = zone.ZoneId()] { StartTask(TryBuyAndPlaceShop(id)); });
  // The map holds what is left to pay. No entry means that nothing was recorded, 40 means that the
  // plot is still being paid, and 0 means that it is paid and only lacks its shop.
  const int* remainingPrice = _progressProfile->ShopPurchaseProgress.Find(zone.ProgressId());
  if (!zoneModel.PaidView || !remainingPrice || *remainingPrice > 0) return;
  // Paid in an earlier session, in which the choice of its shop was closed.
  zoneModel.StoreView->SetActive(false);
  zoneModel.PaidView->SetActive(true);
}

// For a plot that has received its shop. It leaves the controller before PlaceBoughtShop calls
// TryChangeStates, so that the states are chosen without it.
void MallZone::DisposeBuyZone(const ShopZoneModel& zoneModel) {
  _zonesStateController->UnregisterActiveZone(*zoneModel.Zone);
  zoneModel.Zone->SetActiveState(false);
  zoneModel.Zone->Dispose();
}

// A plot stays paid, and asks again at the player's next visit, if the popup is closed or cannot open now.
Task<> MallZone::TryBuyAndPlaceShop(BuyShopZoneId id) {
  // He may have opened a window while he paid.
  if (_screens) co_await _screens->WaitForNoPanels();
  // The save holds the elements of only one unfinished shop.
  if (_isChoosingShop || _zonesStateController->HasUnfinishedShop()) co_return;
  // Needs no null check, as the id comes from a plot of this same list.
  const ShopZoneModel& zoneModel = *FindZoneModel(id);
  // Declared outside the block because the scope exit below reads it by reference, and the
  // placement after the block needs it too.
  const ShopConfigModel* chosen = nullptr;
  {
    // Covers the time in which the popup is open but no shop exists yet, so a second plot paid
    // meanwhile does not open its own choice.
    _isChoosingShop = true;
    // Runs however the block is left, also by an exception while the popup loads. The zone may be
    // gone by then, hence the check before its objects are touched. With nothing chosen the paid
    // view comes back; with a shop chosen it stays hidden.
    const ScopeExit endOfChoice([this, &zoneModel, &chosen] {
      _isChoosingShop = false;
      if (!IsAlive()) return;
      if (zoneModel.PaidView) zoneModel.PaidView->SetActive(!chosen);
      zoneModel.Zone->AreaIndicator().SetActive(true);
      _cameraController->FocusToPlayer();
    });
    zoneModel.Zone->AreaIndicator().SetActive(false);  // it would cover the preview
    zoneModel.StoreView->SetActive(false);
    if (zoneModel.PaidView) zoneModel.PaidView->SetActive(false);
    _cameraController->FocusToShopPreview(zoneModel.Zone->ShopPosition());
    const auto popup = co_await _buyShopPopupLoader->LoadPanel();
    popup->Initialize(zoneModel.Zone->ShopPosition(), GetShopRotation(zoneModel), *_shopsParent, id);
    _audioService->PlaySound(UiSounds::WindowOpen);
    chosen = co_await popup->ShowAndWaitForResult();
  }
  // Placed after the block, so the choice has ended and the camera is back on the player before
  // the shop is built.
  if (chosen) PlaceBoughtShop(zoneModel, chosen->Type);
}

// An unfinished shop decides alone, and the plots are then not looked at. Otherwise empty plots
// priced 300 and 500 give 500.
int MallZone::GetActiveZoneMaxPrice() const {
  for (const auto& [id, shop] : _createdShops)
    if (!shop->IsCompleted()) return shop->GetCurrentMaxZonePrice();
  int price = -1;
  for (const ShopZoneModel& zoneModel : _purchaseZones) {
    // The 0 keeps an empty plot apart from no empty plot: even a negative price raises the result
    // from -1 to 0.
    if (!_createdShops.Contains(zoneModel.Zone->ZoneId()))
      price = std::max({price, 0, zoneModel.Zone->InitializePrice()});
  }
  return price;
}

std::optional<glm::vec3> MallZone::TryGetShopPositionByZoneId(BuyShopZoneId buyShopZoneId) const {
  const ShopZoneModel* zoneModel = FindZoneModel(buyShopZoneId);
  return zoneModel ? std::optional(zoneModel->Zone->ShopPosition()) : std::nullopt;
}

void MallZone::PlayShowMeVfx(BuyShopZoneId buyShopZoneId) {
  if (const ShopZoneModel* zoneModel = FindZoneModel(buyShopZoneId))
    _vfxPlayer->PlayShowMeVfx(zoneModel->Zone->ShopPosition(), GetShopRotation(*zoneModel));
}

// ---- shops

void MallZone::RestoreShop(const ShopZoneModel& zoneModel, ShopTypes type) {
  // The plot of a built shop is neither initialized nor registered with the controller, only
  // switched off.
  zoneModel.Zone->SetActiveState(false);
  zoneModel.StoreView->SetActive(false);
  if (Shop* shop = CreateShop(zoneModel, type, false)) WatchCompletion(*shop);
}

void MallZone::PlaceBoughtShop(const ShopZoneModel& zoneModel, ShopTypes type) {
  _progressProfile->CurrentBuiltShops.Add({zoneModel.Zone->ZoneId(), type});
  Shop* shop = CreateShop(zoneModel, type, true);
  _purchaseVfxController->ShowCreateShopVfx(zoneModel.Zone->ShopPosition(), GetShopRotation(zoneModel));
  DisposeBuyZone(zoneModel);
  if (shop) WatchCompletion(*shop);
  _zonesStateController->TryChangeStates();  // a shop whose record was lost comes back completed

  const std::string name = Format("{0}_shop", type);
  _analyticsService->LogEvent(
      ItemPurchasedEvent("Shop", name, name, zoneModel.Zone->ShopPosition(), _commonProfile->LevelNumber()));
  // Saved last, so that the new shop, its staff entry and whatever an immediate completion changed
  // are stored together.
  _profilesMediator->Save();
}

// Null if the mall has no such shop; the configuration has logged that.
Shop* MallZone::CreateShop(const ShopZoneModel& zoneModel, ShopTypes type, bool isBought) {
  const ShopConfigModel* config = _shopsConfig->TryGetShopByType(type);
  if (!config) return nullptr;
  _progressProfile->StaffProgress[type];  // the shop reads it; a restored one may have lost it with a damaged save
  const BuyShopZoneId id = zoneModel.Zone->ZoneId();
  Shop& shop = _container->Get<Shop::Factory>().Create(
      config->Prefab, zoneModel.Zone->ShopPosition(), zoneModel.CustomShopEnter->Position(), GetShopRotation(zoneModel),
      _shopsParent.Get(), id, type, zoneModel.OpenMallSpawnPoints, isBought);
  config->Prefab.Get()->Unload();  // a shop is built once, and its template is large
  // ActiveShops() exposes this map, so its observers meet the shop only when it is fully created.
  _createdShops.Set(id, shop);
  return &shop;
}

// A restored shop is completed from the start if it is recorded as such, and must not be recorded again.
void MallZone::WatchCompletion(Shop& shop) {
  if (_progressProfile->FullyUpgradedShops.Contains(shop.Type())) return;
  // The callback holds a reference to the shop, so the shop must exist for as long as this
  // subscription does.
  _lifecycleCompositeDisposable += WhenTrue(shop.IsCompleted(), [this, &shop] { ShopCompleted(shop); });
}

void MallZone::ShopCompleted(Shop& shop) {
  _progressProfile->FullyUpgradedShops.Add(shop.Type());
  _currentShopProfile->ClearLevelData();
  // The warehouse keeps its part payments in the same map.
  const std::string prefix = Format("ZonePurchase_{0}_", shop.Type());
  // The ids are collected first, because removing entries during the loop would disturb the
  // iteration over the map.
  std::vector<std::string> ownAreas;
  for (const auto& [areaId, remaining] : _progressProfile->ZonesPurchaseProgress)
    if (areaId.starts_with(prefix)) ownAreas.push_back(areaId);
  for (const std::string& areaId : ownAreas) _progressProfile->ZonesPurchaseProgress.Remove(areaId);
  // Comes last, so that the controller decides with the shop recorded as complete and its progress
  // cleared.
  _zonesStateController->TryChangeStates();
}

}  // namespace Tidewell
