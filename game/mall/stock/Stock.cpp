#include "game/mall/stock/Stock.h"

#include "engine/core/Rounding.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/converters/PackingTableConverter.h"
#include "game/mall/level/SpawnPoints.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/objects/TrashCan.h"
#include "game/mall/popups/LevelUpgradePopups.h"
#include "game/mall/popups/StaffPopups.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/staff/CashierAnimationController.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/mall/staff/StaffManagementUpgrader.h"
#include "game/mall/staff/StaffUpgradeIndicatorView.h"
#include "game/mall/stock/ChangePlayerCameraDistanceTrigger.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/StockConfig.h"
#include "game/mall/stock/StockLevelUpgrader.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "game/mall/upgrades/ShopLevelViews.h"

namespace Tidewell {

using Element = ShopElementType;

void PackingTableMappingModel::DescribeFields(FieldList<PackingTableMappingModel>& f) {
  f.Base<OldBaseShopElementMappingModel>();
  FIELD(_conditionData);
  FIELD(_stockTable).Required();
  FIELD(_stockShopTablePurchaseArea).Required();
}

void Stock::Factory::Construct(Container& container, BuffsManager& buffsManager, PlayerSpawner& playerSpawner) {
  _container = &container;
  _buffsManager = &buffsManager;
  _playerSpawner = &playerSpawner;
}

Stock& Stock::Factory::Create(const TemplateRef<Stock>& prefab, glm::vec3 position, glm::quat rotation,
                              SceneObject& spawnRoot) {
  Stock* stock = prefab.Instantiate(*_container, &spawnRoot, Place{position, rotation});
  if (!stock) throw std::runtime_error("Template " + prefab.Address() + " has no Stock");
  stock->Initialize();

  RegisterSpawnPoints(*_buffsManager, stock->_buffSpawnPoints, *_playerSpawner, stock->_playerSpawnPoints);
  return *stock;
}

void Stock::DescribeFields(FieldList<Stock>& f) {
  FIELD(_startingFuelConverter);
  FIELD(_fuelConverters);
  FIELD(_packingTables);
  FIELD(_packingTableCashiers);
  FIELD(_gateOrderControllers);
  FIELD(_trashCans);
  FIELD(_hrRooms);
  FIELD(_cameraDistanceTrigger);
  FIELD(_stockLevelUpgradeZone).Required();
  FIELD(_upgradeIndicatorView).Required();
  FIELD(_upgradeVfxRoot).Required();
  FIELD(_staffManager).Required();
  FIELD(_buyStaffZone).Required();
  FIELD(_stockStaffUpgradeIndicatorView).Required();
  FIELD(_tutorialCurrencyStack).Tip("optional");
  FIELD(_buffSpawnPoints);
  FIELD(_playerSpawnPoints);
}

Stock::Stock() = default;
Stock::~Stock() = default;

void Stock::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                      StockProfile& stockProfile, CommonProfile& commonProfile,
                      PanelLoader<StockLevelUpgradePopup>& stockLevelUpgradePopupLoader,
                      StockUpgradeVfxPlayer& stockUpgradeVfxPlayer, ICamerasSpecification& camerasSpecification,
                      PanelLoader<StockStaffPopup>& stockStaffPopupLoader, AnalyticsService& analyticsService,
                      CommonShopObjectsConfig& shopObjectsConfig, GameConditionsController& conditionsController,
                      CurrencyStorage& currencyStorage, MonoPoolsManager& poolsManager,
                      OldPlayerProgressProfile& progressProfile, IncomeModifier& incomeModifier) {
  _container = &container;
  _type = OldMallConfigsProviderService::CurrentMallStockType();
  _stockConfig = &mallConfigsProvider.StockConfig();
  _productsConfig = &mallConfigsProvider.ProductsConfig();
  _stockProfile = &stockProfile;
  _commonProfile = &commonProfile;
  _stockLevelUpgradePopupLoader = &stockLevelUpgradePopupLoader;
  _stockUpgradeVfxPlayer = &stockUpgradeVfxPlayer;
  _camerasSpecification = &camerasSpecification;
  _stockStaffPopupLoader = &stockStaffPopupLoader;
  _analyticsService = &analyticsService;
  _shopObjectsConfig = &shopObjectsConfig;
  _conditionsController = &conditionsController;
  _currencyStorage = &currencyStorage;
  _poolsManager = &poolsManager;
  _progressProfile = &progressProfile;
  _incomeModifier = &incomeModifier;
}

// ---- lifecycle

void Stock::Initialize() {
  InitializeStartingStockObjects();
  DisableAllBlockableStockObjects();
  LoadStockProgress();
  TryActivateNonBlockedElements();
  InitializeStaff();
  InitializeUpgrades();
  for (const auto& gate : _gateOrderControllers)
    _container->Get<GateOrderController::Configurator>().ConfigureAndInitialize(*gate);
  if (_tutorialCurrencyStack) {
    _tutorialCurrencyStack->Owner().SetActive(true);
    _tutorialCurrencyStack->Initialize("StockTutorialStack", "Tutorial", 0);
  }

  _lifeCycleDisposable += _stockManager->RxCurrentLevel().SubscribeToChanges([this](int) { UpdateStockIncomeBuff(); });
  _incomeModifier->SubscribeToChanges(
      ConsumableCurrencyTypes::Meta, [this] { UpdateStockIncomeBuff(); }, _lifeCycleDisposable);
  UpdateStockIncomeBuff();
}

void Stock::InitializeStartingStockObjects() {
  const std::string& orderId = _startingFuelConverter.OrderId;
  StartConverter(_startingFuelConverter.ShopObject(), Element::FuelConverter, orderId, true);
  if (!IsBuilt(Element::FuelConverter, orderId)) _stockProfile->BuiltFuelConverters.Add(orderId);
  for (const auto& can : _trashCans) can.ShopObject().Initialize(*this, GetElementId(Element::Trash, can.OrderId));
}

void Stock::DisableAllBlockableStockObjects() {
  for (const auto& converter : _fuelConverters) converter.PurchaseArea().Owner().SetActive(false);
  for (const auto& table : _packingTables) table.PurchaseArea().Owner().SetActive(false);
  for (const auto& cashier : _packingTableCashiers) cashier.PurchaseArea().Owner().SetActive(false);
  for (const auto& room : _hrRooms) room.EnvironmentObject().SetActive(false);
}

void Stock::LoadStockProgress() {
  LoadFuelConvertersProgress();
  LoadPackingTablesProgress();
  LoadPackingTableCashiersProgress();
  LoadHrRoomsProgress();
}

void Stock::LoadFuelConvertersProgress() {
  for (const auto& converter : _fuelConverters) {
    if (!IsBuilt(Element::FuelConverter, converter.OrderId)) continue;
    converter.PurchaseArea().Initialize(true, GetElementId(Element::FuelConverter, converter.OrderId));
    StartConverter(converter.ShopObject(), Element::FuelConverter, converter.OrderId, true);
  }
}

void Stock::LoadPackingTablesProgress() {
  for (const auto& table : _packingTables) {
    if (!IsBuilt(Element::PackingTable, table.OrderId)) continue;
    InitializeTableArea(table);
    StartConverter(table.StockTable(), Element::PackingTable, table.OrderId, true);
  }
}

void Stock::LoadPackingTableCashiersProgress() {
  for (const auto& cashier : _packingTableCashiers) {
    if (IsBuilt(Element::PackingTableCashier, cashier.OrderId))
      cashier.PurchaseArea().Initialize(true, GetElementId(Element::PackingTableCashier, cashier.OrderId));
  }
}

void Stock::LoadHrRoomsProgress() {
  for (const auto& room : _hrRooms) {
    if (IsBuilt(Element::StaffRoom, room.OrderId)) room.EnvironmentObject().SetActive(true);
  }
}

void Stock::InitializeStaff() {
  _buyStaffZone->Initialize();
  _lifeCycleDisposable += _buyStaffZone->RxOpenPopup().Subscribe([this] { StartTask(ShowStaffPopup()); });
  _stockWorkersAiManager = New<StockWorkersAiManager>(*this);
  _staffManager->Initialize(_stockProfile->StaffProgress, _stockConfig->StaffUpgradesConfigData.UpgradesValues(),
                            _stockWorkersAiManager);
}

void Stock::InitializeUpgrades() {
  _stockLevelUpgradeZone->Owner().SetActive(false);
  _lifeCycleDisposable += WhenTrue(_conditionsController->ObserveCondition(_stockConfig->StockUpgradeAreaConditionData),
                                   [this] { OnStockUpgradeZoneConditionCompleted(); });

  _stockManager = _container->Get<ShopManager::Factory>().CreateOrGetExisting(_type);
  if (!_stockManager) throw std::runtime_error("The warehouse has no manager card");
  const ManagerCardData& card = _stockManager->ManagerCardData();
  _staffManagementUpgrader =
      New<StaffManagementUpgrader>(*_currencyStorage, *_conditionsController, _stockConfig->StaffUpgradesConfigData,
                                   _stockProfile->StaffProgress, ShopZoneId(), _type, card);
  _stockStaffUpgradeIndicatorView->Initialize(*_stockManager, *_staffManagementUpgrader);

  _stockLevelUpgrader = _container->Get<StockLevelUpgrader::Factory>().Create(_type, card);
  _lifeCycleDisposable += _stockLevelUpgrader->StockUpgradedWithRangeReached().Subscribe(
      [this](bool isNewRangeReached) { OnStockUpgraded(isNewRangeReached); });
  _upgradeIndicatorView->Initialize(*_stockLevelUpgrader);
}

void Stock::Dispose() {
  if (_stockWorkersAiManager) _stockWorkersAiManager->Dispose();
  DisposeAllStockObjects();
  for (const auto& gate : _gateOrderControllers) gate->Dispose();
  _stockLevelUpgradeZone->Dispose();
  _upgradeIndicatorView->Dispose();
  _stockStaffUpgradeIndicatorView->Dispose();
  _lifeCycleDisposable.Dispose();
  if (_stockLevelUpgrader) _stockLevelUpgrader->Dispose();
  _buyStaffZone->Dispose();
  _staffManager->Dispose();
  if (_staffManagementUpgrader) _staffManagementUpgrader->Dispose();
  if (_tutorialCurrencyStack) _tutorialCurrencyStack->Dispose();
  _lifeCycleCts.Cancel();
}

void Stock::DisposeAllStockObjects() {
  _startingFuelConverter.ShopObject().Dispose();
  for (const auto& can : _trashCans) can.ShopObject().Dispose();
  for (const auto& cashier : _packingTableCashiers) cashier.PurchaseArea().Dispose();
  for (const auto& converter : _fuelConverters) {
    converter.PurchaseArea().Dispose();
    converter.ShopObject().Dispose();
  }
  for (const auto& table : _packingTables) {
    table.PurchaseArea().Dispose();
    table.StockTable().Dispose();
  }
}

// ---- elements

std::vector<GateOrderController*> Stock::GateOrderControllers() const {
  std::vector<GateOrderController*> gates;
  for (const auto& gate : _gateOrderControllers) gates.push_back(&*gate);
  return gates;
}

std::vector<BaseShopObject*> Stock::GetPurchasedShopObjects(ShopElementType type) const {
  std::vector<BaseShopObject*> objects;
  if (type != Element::Container && type != Element::Generator) {
    CoreLogger::LogError("Stock", "GetPurchasedShopObjects() not support type:");
    return objects;
  }
  const auto addObjectsOf = [&](const BaseConverterObject& converter) {
    std::ranges::copy(converter.GetConverterShopObjects(type), std::back_inserter(objects));
  };
  for (const auto& table : _packingTables) {
    if (table.PurchaseArea().RxIsPurchased()) addObjectsOf(table.StockTable());
  }
  for (const auto& converter : _fuelConverters) {
    if (converter.PurchaseArea().IsPurchased()) addObjectsOf(converter.ShopObject());
  }
  addObjectsOf(_startingFuelConverter.ShopObject());
  return objects;
}

std::vector<std::string> Stock::GetOrderIds(ShopElementType type) const {
  std::vector<std::string> ids;
  const auto addIdsOf = [&](const auto& mappings) {
    for (const auto& mapping : mappings) ids.push_back(mapping.OrderId);
  };
  if (type == Element::FuelConverter) addIdsOf(_fuelConverters);
  if (type == Element::PackingTable) addIdsOf(_packingTables);
  if (type == Element::PackingTableCashier) addIdsOf(_packingTableCashiers);
  if (type == Element::StaffRoom) addIdsOf(_hrRooms);
  return ids;
}

std::string Stock::GetElementId(ShopElementType type, const std::string& orderId) const {
  return GetShopElementId(_type, type, orderId);
}

ReactiveList<std::string>* Stock::FindBuiltIds(ShopElementType type) const {
  switch (type) {
    case Element::FuelConverter: return &_stockProfile->BuiltFuelConverters;
    case Element::PackingTable: return &_stockProfile->BuiltPackingTables;
    case Element::PackingTableCashier: return &_stockProfile->BuiltPackingTableCashiers;
    case Element::StaffRoom: return &_stockProfile->BuiltHrRooms;
    default: return nullptr;
  }
}

bool Stock::IsBuilt(ShopElementType type, const std::string& orderId) const {
  return FindBuiltIds(type)->Contains(orderId);
}

bool Stock::IsBlockedByOtherObject(const ShopElementConfigModel& element) const {
  return std::ranges::any_of(element.Blockers, [this](const ShopElementBlockerModel& blocker) {
    if (blocker.Type != Element::StaffRoom && FindBuiltIds(blocker.Type))
      return !IsBuilt(blocker.Type, blocker.OrderId);
    Log::Error(Format("No blocker type {0} in switch case", blocker.Type));
    return false;
  });
}

void Stock::StartConverter(BaseConverterObject& converter, ShopElementType type, const std::string& orderId,
                           bool isRestored) {
  converter.Initialize(*this, orderId, GetElementId(type, orderId));
  converter.AnimateOnBought(isRestored, _lifeCycleCts);
}

void Stock::InitializeTableArea(const PackingTableMappingModel& table) {
  table.PurchaseArea().Initialize(table.ConditionData(), Format("{0}_{1}", Element::PackingTable, table.OrderId));
}

// ---- purchases

void Stock::TryActivateNonBlockedElements() {
  ForEachUnblocked(Element::FuelConverter, _fuelConverters, &Stock::OpenFuelConverter);
  ForEachUnblocked(Element::PackingTable, _packingTables, &Stock::OpenPackingTable);
  ForEachUnblocked(Element::PackingTableCashier, _packingTableCashiers, &Stock::OpenCashier);
  ForEachUnblocked(Element::StaffRoom, _hrRooms, &Stock::ShowHrRoom);
  TryUpdateFullyUpgradedStateInProfile();
}

// `activate` may start a nested pass, so each element is tested only when its turn comes.
template <class TMapping>
void Stock::ForEachUnblocked(ShopElementType type, const std::vector<TMapping>& mappings,
                             void (Stock::*activate)(const TMapping&, int price)) {
  for (const ShopElementConfigModel& element : _stockConfig->GetElementsConfigData(type)) {
    if (IsBuilt(type, element.OrderId) || IsBlockedByOtherObject(element)) continue;
    const TMapping* mapping = FindByOrderId(mappings, element.OrderId);
    if (!mapping) {
      const std::string message = "Not found purchase element with order id " + element.OrderId;
      return type == Element::PackingTable ? Log::Error(message) : CoreLogger::LogError(message);
    }
    (this->*activate)(*mapping,
                      Round::HalfToEven(static_cast<float>(element.Price) * _stockConfig->CommonPriceCoefficient));
  }
}

void Stock::OpenFuelConverter(const OldShopElementMappingModel<FuelConverter>& converter, int price) {
  OpenArea(Element::FuelConverter, converter, price, &converter.ShopObject());
}

void Stock::OpenCashier(const OldShopElementMappingModel<CashierAnimationController>& cashier, int price) {
  OpenArea(Element::PackingTableCashier, cashier, price, nullptr);
}

void Stock::OpenArea(ShopElementType type, const OldBasePurchasableShopElementMappingModel& element, int price,
                     BaseConverterObject* converter) {
  OldPurchaseArea& area = element.PurchaseArea();
  if (area.Initialized()) return;
  area.Initialize(false, GetElementId(type, element.OrderId));
  area.SetInitialPrice(price);
  _lifeCycleDisposable += WhenTrue(area.IsPurchased(), [this, type, &element, converter] {
    OnStockObjectBought(type, element.OrderId, element.PurchaseArea(), converter);
  });
}

void Stock::OpenPackingTable(const PackingTableMappingModel& table, int price) {
  StockElementPurchaseArea& area = table.PurchaseArea();
  if (area.IsInitialized()) return;
  InitializeTableArea(table);
  area.SetInitialPrice(price);
  _lifeCycleDisposable += WhenTrue(area.RxIsPurchased(), [this, &table] {
    OnStockObjectBought(Element::PackingTable, table.OrderId, table.PurchaseArea(), &table.StockTable());
  });
}

void Stock::ShowHrRoom(const EnvironmentElementMappingModel& room, int /*price*/) {
  room.EnvironmentObject().SetActive(true);
  _stockProfile->BuiltHrRooms.Add(room.OrderId);
  TryActivateNonBlockedElements();
}

void Stock::OnStockObjectBought(ShopElementType type, const std::string& orderId, OldBasePurchaseArea& area,
                                BaseConverterObject* converter) {
  // The converter first: recording a table opens its gate, whose first order asks for the table's boxes.
  if (converter) StartConverter(*converter, type, orderId, false);
  area.Dispose();
  FindBuiltIds(type)->Add(orderId);
  _staffManager->RecalculateWorkersRote(_lifeCycleCts);
  _onObjectBought.Send({type, orderId});
  _analyticsService->LogEvent(ItemPurchasedEvent("Shop", "Stock", GetElementId(type, orderId), area.Owner().Position(),
                                                 _commonProfile->LevelNumber()));
  TryActivateNonBlockedElements();
}

// Compares ids, not counts, because the starting fuel converter is built but not configured.
void Stock::TryUpdateFullyUpgradedStateInProfile() {
  if (_progressProfile->FullyUpgradedShops.Contains(_type)) return;
  for (const Element type : StockConfig::ElementTypes) {
    for (const ShopElementConfigModel& element : _stockConfig->GetElementsConfigData(type)) {
      if (!IsBuilt(type, element.OrderId)) return;
    }
  }
  _progressProfile->FullyUpgradedShops.Add(_type);
}

// ---- income and upgrades

void Stock::UpdateStockIncomeBuff() {
  const Decimal modifier =
      _incomeModifier->Get(ConsumableCurrencyTypes::Meta, _stockLevelUpgrader->State().CurrentIncomeBuffPercent,
                           _stockManager->GetIncomeModificator());
  for (const auto& gate : _gateOrderControllers) gate->SetStockIncomeModificator(modifier);
}

void Stock::OnStockUpgraded(bool isNewRangeReached) {
  UpdateStockIncomeBuff();
  if (isNewRangeReached)
    _stockUpgradeVfxPlayer->PlayKeyLevelVfx(_upgradeVfxRoot->Position(), _upgradeVfxRoot->Rotation());
  else
    _stockUpgradeVfxPlayer->PlayDefaultVfx(_upgradeVfxRoot->Position(), _upgradeVfxRoot->Rotation());
}

void Stock::OnStockUpgradeZoneConditionCompleted() {
  _stockLevelUpgradeZone->Initialize();
  _stockLevelUpgradeZone->Owner().SetActive(true);
  _lifeCycleDisposable +=
      _stockLevelUpgradeZone->RxOpenPopup().Subscribe([this] { StartTask(ShowShopLevelUpgradePopup()); });
}

Task<> Stock::ShowShopLevelUpgradePopup() {
  const Ref<StockLevelUpgradePopup> popup = co_await _stockLevelUpgradePopupLoader->LoadPanel();
  popup->SetData(_stockConfig->BuyPreviewModel, *_stockLevelUpgrader);
  popup->SetStockData(_gateOrderControllers);
  popup->Show();
  CameraRigController& camera = _camerasSpecification->CameraController();
  camera.FocusToStockPreview(Owner().Position());
  co_await HideMarkersWhileShown(popup, Ref(&camera), Ref(&*_upgradeIndicatorView),
                                 Ref(&*_stockStaffUpgradeIndicatorView), _lifeCycleCts);
}

Task<> Stock::ShowStaffPopup() {
  const Ref<StockStaffPopup> popup = co_await _stockStaffPopupLoader->LoadPanel();
  popup->Initialize(*_staffManagementUpgrader, *_stockManager, _type);
  popup->Show();
}

}  // namespace Tidewell
