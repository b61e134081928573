/*
 * Builds a shop, connects its parts and takes them down again. The factory instantiates the
 * template and calls Initialize, which sets up visitor spawning, saved elements, staff, visitors,
 * the manager and the level upgrader in an order that later steps rely on. Changes of manager
 * level, shop level or income modifier all lead to UpdateShopIncomeBuff, which passes a new total
 * to the cash boxes. Popups and visitor logic run as background tasks tied to _lifecycleCts, and
 * Dispose ends these together with the subscriptions.
 */
#include "game/mall/shops/Shop.h"

#include "framework/core/util/CoreLogger.h"
#include "framework/ui/PanelLoader.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/activities/VipCharacter.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/level/SpawnPoints.h"
#include "game/mall/level/SpawnerModel.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/objects/ProductSources.h"
#include "game/mall/objects/TrashCan.h"
#include "game/mall/popups/LevelUpgradePopups.h"
#include "game/mall/popups/StaffPopups.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/OldSpawnVisitorsStrategy.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/mall/staff/ShopWorkersAiManager.h"
#include "game/mall/staff/StaffManagementUpgrader.h"
#include "game/mall/staff/StaffUpgradeIndicatorView.h"
#include "game/mall/upgrades/ShopLevelUpgrader.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"

namespace Tidewell {
namespace {

// Turns a failed lookup into an exception that names the missing part and the shop, instead of
// letting a null pointer travel further into the setup.
template <class T>
T& Require(T* found, const char* what, ShopTypes shopType) {
  if (!found) throw std::runtime_error(Format("The shop {0} has no {1}", shopType, what));
  return *found;
}

// A shop whose Initialize failed lacks some of its parts.
template <class... Pointers>
void DisposeExisting(const Pointers&... parts) {
  ((parts ? parts->Dispose() : void()), ...);
}

}  // namespace

// ---- creation

void Shop::Factory::Construct(Container& container, BuffsManager& buffsManager, PlayerSpawner& playerSpawner,
                              OldMallConfigsProviderService& mallConfigsProvider) {
  _container = &container;
  _buffsManager = &buffsManager;
  _playerSpawner = &playerSpawner;
  _shopsConfig = &mallConfigsProvider.ShopsConfig();
}

// Either returns an initialized and registered shop, or throws and disposes what was built so far.
Shop& Shop::Factory::Create(const TemplateRef<Shop>& prefab, glm::vec3 position, glm::vec3 enterPosition,
                            glm::quat rotation, SceneObject* parent, BuyShopZoneId buyShopZoneId, ShopTypes shopType,
                            std::vector<Link<SceneObject>> openMallSpawnPoints, bool isBought) {
  Shop& shop = Require(prefab.Instantiate(*_container, parent, Place{position, rotation}), "template", shopType);
  // Must come before Initialize, because the spawning strategy takes its copy of these points
  // there.
  shop._openMallSpawnPoints = std::move(openMallSpawnPoints);
  try {
    shop.Initialize(*_shopsConfig, enterPosition, buyShopZoneId, shopType, isBought);
  } catch (...) {
    // Initialize may have stopped at any step, so Dispose has to cope with parts that were not
    // created yet. The exception then goes on to the caller.
    shop.Dispose();
    throw;
  }

  // Comes last, so that the points of a shop that failed to initialize are not registered.
  RegisterSpawnPoints(*_buffsManager, shop._buffSpawnPoints, *_playerSpawner, shop._playerSpawnPoints);
  return shop;
}

Shop::Shop() = default;
Shop::~Shop() = default;

void Shop::DescribeFields(FieldList<Shop>& f) {
  FIELD(_cashBox).Tip("visitors pay at the first one");
  FIELD(_generator);
  FIELD(_intermediate).Tip("tables, cabins, attractions or packers");
  FIELD(_containers);
  FIELD(_trashCans);
  FIELD(_infiniteProductsSources);
  FIELD(_staffRoom);
  FIELD(_staffManager).Required();
  FIELD(_buyStaffArea);
  FIELD(_staffUpgradeIndicatorView).Required();
  FIELD(_workersStrikeZonePoint);
  FIELD(_vipCharacter);
  FIELD(_queuePositions).Tip("the queue at the first cash box, head first");
  FIELD(_buffSpawnPoints);
  FIELD(_playerSpawnPoints);
  FIELD(_shopLevelUpgradeZone);
  FIELD(_upgradeIndicatorController).Required();
  FIELD(_upgradeVfxRoot).Required();
  FIELD(_visualUpgradesPerRange).Tip("entry i applies once i + 1 ranges of levels are complete");
  f.Check(&Shop::CheckAssignedFields);
}

// Returns the first problem found, or an empty string if there is none. For the links it tests the
// authored path, not whether the object behind it can be resolved.
std::string Shop::CheckAssignedFields() const {
  if (!_staffRoom.IsAssigned()) return "Not assign _staffRoom";
  if (_shopLevelUpgradeZone.Path().empty()) return "Not assign _shopLevelUpgradeZone";
  if (_vipCharacter.Path().empty()) return "Not assign _vipCharacter";
  if (_buyStaffArea.Path().empty()) return "Not assign _buyStaffArea";
  return {};
}

// Keeps the addresses of these services, so they must outlive the shop. No setup that depends on
// the shop's type happens here, since the type arrives with Initialize.
void Shop::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                     OldPlayerProgressProfile& progressProfile, CurrentShopProgressProfile& currentShopProfile,
                     CommonProfile& commonProfile, CommonShopObjectsConfig& shopObjectsConfig,
                     MonoPoolsManager& poolsManager, All<SpawnerModel> spawnerModels,
                     PanelLoader<StaffPopup>& staffPopupLoader,
                     PanelLoader<ShopLevelUpgradePopup>& levelUpgradePopupLoader, AnalyticsService& analyticsService,
                     ICamerasSpecification& cameras, ShopVfxPlayer& vfxPlayer, IncomeModifier& incomeModifier) {
  _container = &container;
  _staffUpgradesConfig = &mallConfigsProvider.StaffUpgradesConfig();
  _productsConfig = &mallConfigsProvider.ProductsConfig();
  _progressProfile = &progressProfile;
  _currentShopProfile = &currentShopProfile;
  _commonProfile = &commonProfile;
  _shopObjectsConfig = &shopObjectsConfig;
  _poolsManager = &poolsManager;
  _spawnerModels = std::move(spawnerModels);
  _staffPopupLoader = &staffPopupLoader;
  _shopLevelUpgradePopupLoader = &levelUpgradePopupLoader;
  _analyticsService = &analyticsService;
  _cameraController = &cameras.CameraController();
  _vfxPlayer = &vfxPlayer;
  _incomeModifier = &incomeModifier;
}

void Shop::Initialize(const MallShopsConfig& shopsConfig, glm::vec3 enterPosition, BuyShopZoneId shopZoneId,
                      ShopTypes shopType, bool isBought) {
  _commonShopsConfig = &shopsConfig;
  _shopZoneId = shopZoneId;
  _type = shopType;
  // The configuration is required at once, while the preview on the next line may be null: it is
  // demanded when the level upgrade popup opens.
  _shopConfig = &Require(shopsConfig.TryGetShopByType(shopType), "configuration", shopType);
  _shopBuyPreviewModel = shopsConfig.TryGetShopPreviewByType(shopType);
  _enterPosition = enterPosition;
  InitializeVisitorSpawning();

  // Closes all zones first, so that restoring the saved progress below starts from a known state
  // and opens just what is due.
  DisableAllPurchaseZones();
  DisableAllEnvironmentZones();
  InitializeInfiniteSources();
  SetShopElementsProgress();
  // The zone for level upgrades follows completion: it is active in a completed shop and inactive
  // in any other.
  _lifecycleDisposables +=
      _isCompleted.Subscribe([this](bool isCompleted) { _shopLevelUpgradeZone->Owner().SetActive(isCompleted); });

  InitializeStaff();
  // Runs in the background, so the remaining steps do not wait for the visitors.
  StartShopTask(InitializeVisitorsLogic(isBought));
  InitializeTrashCans();
  _vipCharacter->Initialize();
  InitializeUpgraders();
  // Needs both the manager and the level upgrader, so it must follow InitializeUpgraders. It gives
  // the cash boxes their starting total; the subscriptions deal with later changes.
  UpdateShopIncomeBuff();
  // Shows the visuals of ranges completed in earlier sessions. Going through OnShopUpgraded
  // instead would also play an upgrade effect.
  UpdateRangeVisuals();
}

void Shop::InitializeVisitorSpawning() {
  VisitorsSpawner* spawner = nullptr;
  // The loop does not stop at a match, so if several models list this zone, the last one wins. If
  // none does, Require throws.
  for (const SpawnerModel* model : _spawnerModels)
    if (model->IsShopIdPresented(_shopZoneId)) spawner = model->Spawner.Get();
  // The strategy gets a pointer to _visitors and adds to that list directly, so Dispose must end
  // it while the list still exists.
  _spawnVisitorsStrategy = New<OldSpawnVisitorsStrategy>(_visitors, _openMallSpawnPoints,
                                                         Require(spawner, "spawner", _type), _enterPosition, _type);
}

void Shop::InitializeStaff() {
  _buyStaffArea->Initialize();
  // The popup uses the manager and the staff upgrader, which InitializeUpgraders creates later in
  // Initialize.
  _purchaseAreasDisposable += _buyStaffArea->RxOpenPopup().Subscribe([this] { StartShopTask(ShowStaffPopup()); });
  // Created before the staff manager is initialized, because it is passed to it.
  _workersAiManager = New<ShopWorkersAiManager>(*this);
  _staffManager->Initialize(_progressProfile->StaffProgress[_type],
                            Require(_staffUpgradesConfig->GetStaffConfigModelByShopType(_type), "staff", _type),
                            _workersAiManager);
}

void Shop::InitializeUpgraders() {
  // The manager may already exist for this shop type. Dispose accordingly leaves it alone, unlike
  // the upgraders created below.
  _shopManager = _container->Get<Tidewell::ShopManager::Factory>().CreateOrGetExisting(_type);
  const ManagerCardData& card = Require(_shopManager.Get(), "manager", _type).ManagerCardData();
  // UpdateShopIncomeBuff reads _upgradeController, which is not created until further down, so
  // this subscription must not call back immediately.
  _lifecycleDisposables += _shopManager->RxCurrentLevel().SubscribeToChanges([this](int) { UpdateShopIncomeBuff(); });

  // Works on the same StaffProgress entry as the staff manager, so both see one saved state.
  _staffManagementUpgrader = New<StaffManagementUpgrader>(
      _container->Get<CurrencyStorage>(), _container->Get<GameConditionsController>(), *_staffUpgradesConfig,
      _progressProfile->StaffProgress[_type], _shopZoneId, _type, card);
  _staffUpgradeIndicatorView->Initialize(*_shopManager, *_staffManagementUpgrader);

  _upgradeController = _container->Get<ShopLevelUpgrader::Factory>().Create(_type, card, _shopZoneId);
  // The flag tells a level that completes a range from an ordinary one, and OnShopUpgraded picks
  // the visuals and the effect by it.
  _lifecycleDisposables += _upgradeController->ShopUpgraded().Subscribe(
      [this](bool isNewRangeReached) { OnShopUpgraded(isNewRangeReached); });
  _upgradeIndicatorController->Initialize(*_upgradeController);

  // Passes _lifecycleDisposables along to hold the subscription, so that it ends with the shop's
  // other ones.
  _incomeModifier->SubscribeToChanges(
      ConsumableCurrencyTypes::Money, [this] { UpdateShopIncomeBuff(); }, _lifecycleDisposables);

  _shopLevelUpgradeZone->Initialize();
  _purchaseAreasDisposable +=
      _shopLevelUpgradeZone->RxOpenPopup().Subscribe([this] { StartShopTask(ShowShopLevelUpgradePopup()); });
}

// Also serves a shop whose Initialize failed, hence the null checks in DisposeExisting.
// Subscriptions and tasks are stopped before the managers and upgraders go, because their
// callbacks and coroutines use those objects.
void Shop::Dispose() {
  DisposeExisting(_buyStaffArea, _shopLevelUpgradeZone);
  _lifecycleDisposables.Dispose();
  // Cancels the popup and visitor tasks started through StartShopTask while the objects they work
  // with still exist.
  _lifecycleCts.Cancel();
  _purchaseAreasDisposable.Dispose();
  DisposeExisting(_workersAiManager, _staffManager, _staffManagementUpgrader);
  _shopObjectBought.Dispose();
  DisposeExisting(_upgradeIndicatorController, _upgradeController, _staffUpgradeIndicatorView, _spawnVisitorsStrategy);
  DisposeExisting(_vipCharacter);
  DisposeElements();
  // The scene object may already be gone when Dispose is called, and then there is nothing to
  // destroy.
  if (IsAlive()) Owner().Destroy();
}

// ---- what a subclass must override

void Shop::SetShopElementsProgress() { CoreLogger::LogError("Shop", "Method SetShopElementsProgress not implemented"); }
void Shop::SetFullyUpgradedState() { CoreLogger::LogError("Shop", "Method SetFullyUpgradedState not implemented"); }
void Shop::TryActivateZones() { CoreLogger::LogError("Shop", "Method TryActivateZones not implemented"); }
void Shop::OnVisitorSpawned(const Ref<ShopVisitorModel>&) {
  CoreLogger::LogError("Shop", "Method OnVisitorSpawned not implemented");
}

// After logging the error it still returns the whole configured list, so callers such as
// GetActiveProductsId get a usable result.
std::vector<std::string> Shop::GetPossibleProductsId() const {
  CoreLogger::LogError("Shop", "Method GetPossibleProductsId not implemented");
  return _shopConfig->PossibleProducts;
}

// ---- income and levels

void Shop::UpdateShopIncomeBuff() {
  // Combines the buff from the shop's level with the manager's modifier. Both are read afresh on
  // each call, so callers need not say which of them changed.
  const Decimal total =
      _incomeModifier->Get(ConsumableCurrencyTypes::Money, _upgradeController->State().CurrentIncomeBuffPercent,
                           _shopManager->GetIncomeModificator());
  // Covers cash boxes that are not bought yet, so they have the current total when they open. The
  // full total is passed, not a difference.
  for (OldCashBox* cashBox : CashBoxes()) cashBox->SetShopIncomeModificator(total);
  OnShopIncomeBuffUpdated(total);
}

void Shop::UpdateRangeVisuals() {
  // The index counts completed ranges and is capped by the number of authored entries. With 3
  // entries, index 2 activates entries 0 and 1, and index 5 activates all 3 without reading past
  // the end.
  const auto completedRanges =
      std::min<std::ptrdiff_t>(_upgradeController->State().CurrentRangeIndex, std::ssize(_visualUpgradesPerRange));
  // Starts from entry 0 on every call, so ActivateVisualUpgrades must tolerate being repeated on
  // entries that are already active.
  for (std::ptrdiff_t i = 0; i < completedRanges; ++i) _visualUpgradesPerRange[i].ActivateVisualUpgrades();
}

// Income changes with any level, but the visuals depend on the range index alone, so they are
// refreshed just when a new range is reached.
void Shop::OnShopUpgraded(bool isNewRangeReached) {
  UpdateShopIncomeBuff();
  if (isNewRangeReached) {
    UpdateRangeVisuals();
    _vfxPlayer->PlayKeyLevelVfx(_upgradeVfxRoot->Position(), _upgradeVfxRoot->Rotation());
  } else {
    _vfxPlayer->PlayDefaultVfx(_upgradeVfxRoot->Position(), _upgradeVfxRoot->Rotation());
  }
}

// ---- popups

Task<> Shop::ShowStaffPopup() {
  // Loading may take a while. If the shop is disposed meanwhile, the task is cancelled, because it
  // was started through StartShopTask.
  const Ref<StaffPopup> popup = co_await _staffPopupLoader->LoadPanel();
  popup->Initialize(*_staffManagementUpgrader, *_shopManager, _type);
  popup->Show();
}

Task<> Shop::ShowShopLevelUpgradePopup() {
  // Checked before the panel is loaded, so a shop without a preview fails here and no popup
  // appears.
  const ShopBuyPreviewModel& preview = Require(_shopBuyPreviewModel, "preview", _type);
  const Ref<ShopLevelUpgradePopup> popup = co_await _shopLevelUpgradePopupLoader->LoadPanel();
  // The data goes in before Show, so the popup does not open empty.
  popup->SetData(preview, *_upgradeController);
  popup->Show();
  _cameraController->FocusToShopPreview(Owner().Position());
  // Gets the lifecycle source as well, since the shop can be disposed while the popup is still
  // open.
  co_await HideMarkersWhileShown(popup, _cameraController, _upgradeIndicatorController.Get(),
                                 _staffUpgradeIndicatorView.Get(), _lifecycleCts);
}

VipCharacter& Shop::GetVipClient() const { return *_vipCharacter; }

SceneObject& Shop::GetWorkersStrikeZonePoint() const {
  if (_workersStrikeZonePoint) return *_workersStrikeZonePoint;
  CoreLogger::LogError("Shop", Format("Workers strike zone point is not set for {0} shop", _type));
  // This view is a required field, so it can stand in and the method can return a reference in
  // either case.
  return _staffUpgradeIndicatorView->Owner();
}

}  // namespace Tidewell
