#pragma once
#include "engine/world/Template.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/objects/IShopObjectParent.h"
#include "game/mall/shops/ShopBuilding.h"
#include "game/mall/shops/ShopElementMappingModels.h"
#include "game/mall/stock/StockWorkersAiManager.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class BaseConverterObject;
class BuffSpawnPoint;
class BuffsManager;
class CashierAnimationController;
class ChangePlayerCameraDistanceTrigger;
class CurrencyStack;
class CurrencyStorage;
class FuelConverter;
class GameConditionsController;
struct ICamerasSpecification;
class OldBasePurchaseArea;
class OldMallConfigsProviderService;
class OpenPopupZone;
class PackingTableConverter;
class PlayerSpawner;
struct ShopElementConfigModel;
class ShopManager;
class ShopStaffManager;
class StaffManagementUpgrader;
struct StockConfig;
class StockElementPurchaseArea;
class StockLevelUpgradePopup;
class StockLevelUpgrader;
class StockProfile;
class StockStaffPopup;
class StockUpgradeVfxPlayer;
class TrashCan;

// Joins the order id of a configured packing table to its objects.
class PackingTableMappingModel : public OldBaseShopElementMappingModel {
 public:
  DECLARE_FIELDS(PackingTableMappingModel);
  // The shop that must be complete before the table can be bought.
  const FullyBuildingShopObjectsConditionData& ConditionData() const { return _conditionData; }
  PackingTableConverter& StockTable() const { return *_stockTable; }
  StockElementPurchaseArea& PurchaseArea() const { return *_stockShopTablePurchaseArea; }

 private:
  FullyBuildingShopObjectsConditionData _conditionData;
  Link<PackingTableConverter> _stockTable;
  Link<StockElementPurchaseArea> _stockShopTablePurchaseArea;
};

// The mall's warehouse: fuel converters, packing tables, gates with their trucks, staff, a manager and a level. It
// restores the saved elements, opens the purchase of each element once its blockers are built, records the purchases
// and keeps the gates' income modifier up to date. The mall zone disposes it.
class Stock : public Component, public IDisposable, public IShopObjectParent, public IStockObjectProvider {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container, BuffsManager& buffsManager, PlayerSpawner& playerSpawner);
    // Returns the initialized warehouse. Throws std::runtime_error if the template has no Stock.
    Stock& Create(const TemplateRef<Stock>& prefab, glm::vec3 position, glm::quat rotation, SceneObject& spawnRoot);

   private:
    Container* _container = nullptr;
    BuffsManager* _buffsManager = nullptr;
    PlayerSpawner* _playerSpawner = nullptr;
  };

  DECLARE_FIELDS(Stock);
  Stock();
  ~Stock() override;
  void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider, StockProfile& stockProfile,
                 CommonProfile& commonProfile, PanelLoader<StockLevelUpgradePopup>& stockLevelUpgradePopupLoader,
                 StockUpgradeVfxPlayer& stockUpgradeVfxPlayer, ICamerasSpecification& camerasSpecification,
                 PanelLoader<StockStaffPopup>& stockStaffPopupLoader, AnalyticsService& analyticsService,
                 CommonShopObjectsConfig& shopObjectsConfig, GameConditionsController& conditionsController,
                 CurrencyStorage& currencyStorage, MonoPoolsManager& poolsManager,
                 OldPlayerProgressProfile& progressProfile, IncomeModifier& incomeModifier);
  void Dispose() override;

  // Sent for a purchase, not for a restored element or an HR room.
  const Subject<ShopObjectBoughtInfo>& OnObjectBought() const { return _onObjectBought; }
  const std::vector<PackingTableMappingModel>& PackingTables() const { return _packingTables; }
  ShopManager& StockManager() const { return *_stockManager; }
  std::vector<GateOrderController*> GateOrderControllers() const override;
  // Supports Container and Generator; logs an error for other types.
  std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const override;

  const CommonShopObjectsConfig& ShopObjectsConfig() const override { return *_shopObjectsConfig; }
  MonoPoolsManager& PoolsManager() const override { return *_poolsManager; }
  ShopTypes Type() const override { return _type; }
  BuyShopZoneId ShopZoneId() const override { return BuyShopZoneId::Storage; }
  OldPlayerProgressProfile& ProgressProfile() const override { return *_progressProfile; }
  const Tidewell::ProductsConfig& ProductsConfig() const override { return *_productsConfig; }
  SceneObject& Transform() const override { return Owner(); }

  // For the data check: the order ids of the template's elements of that type.
  std::vector<std::string> GetOrderIds(ShopElementType type) const;

 private:
  void Initialize();
  void InitializeStartingStockObjects();
  void DisableAllBlockableStockObjects();
  void LoadStockProgress();
  void LoadFuelConvertersProgress();
  void LoadPackingTablesProgress();
  void LoadPackingTableCashiersProgress();
  void LoadHrRoomsProgress();
  void InitializeStaff();
  void InitializeUpgrades();
  void DisposeAllStockObjects();

  std::string GetElementId(ShopElementType type, const std::string& orderId) const;
  // Null for a type that the warehouse has no list of.
  ReactiveList<std::string>* FindBuiltIds(ShopElementType type) const;
  bool IsBuilt(ShopElementType type, const std::string& orderId) const;
  bool IsBlockedByOtherObject(const ShopElementConfigModel& element) const;
  void StartConverter(BaseConverterObject& converter, ShopElementType type, const std::string& orderId,
                      bool isRestored);
  void InitializeTableArea(const PackingTableMappingModel& table);

  void TryActivateNonBlockedElements();
  template <class TMapping>
  void ForEachUnblocked(ShopElementType type, const std::vector<TMapping>& mappings,
                        void (Stock::*activate)(const TMapping&, int price));
  void OpenFuelConverter(const OldShopElementMappingModel<FuelConverter>& converter, int price);
  void OpenPackingTable(const PackingTableMappingModel& table, int price);
  void OpenCashier(const OldShopElementMappingModel<CashierAnimationController>& cashier, int price);
  void ShowHrRoom(const EnvironmentElementMappingModel& room, int price);
  void OpenArea(ShopElementType type, const OldBasePurchasableShopElementMappingModel& element, int price,
                BaseConverterObject* converter);
  // `converter` is null for a cashier.
  void OnStockObjectBought(ShopElementType type, const std::string& orderId, OldBasePurchaseArea& area,
                           BaseConverterObject* converter);
  void TryUpdateFullyUpgradedStateInProfile();

  void UpdateStockIncomeBuff();
  void OnStockUpgraded(bool isNewRangeReached);
  void OnStockUpgradeZoneConditionCompleted();
  Task<> ShowShopLevelUpgradePopup();
  Task<> ShowStaffPopup();

  NonPurchaseShopElementMappingModel<FuelConverter> _startingFuelConverter;
  std::vector<OldShopElementMappingModel<FuelConverter>> _fuelConverters;
  std::vector<PackingTableMappingModel> _packingTables;
  std::vector<OldShopElementMappingModel<CashierAnimationController>> _packingTableCashiers;
  std::vector<Link<GateOrderController>> _gateOrderControllers;
  std::vector<NonPurchaseShopElementMappingModel<TrashCan>> _trashCans;
  std::vector<EnvironmentElementMappingModel> _hrRooms;
  Link<ChangePlayerCameraDistanceTrigger> _cameraDistanceTrigger;
  Link<OpenPopupZone> _stockLevelUpgradeZone;
  Link<ShopLevelUpgradeIndicatorView> _upgradeIndicatorView;
  Link<SceneObject> _upgradeVfxRoot;
  Link<ShopStaffManager> _staffManager;
  Link<OpenPopupZone> _buyStaffZone;
  Link<StaffUpgradeIndicatorView> _stockStaffUpgradeIndicatorView;
  Link<CurrencyStack> _tutorialCurrencyStack;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;
  std::vector<Link<SceneObject>> _playerSpawnPoints;

  Container* _container = nullptr;
  const StockConfig* _stockConfig = nullptr;
  const Tidewell::ProductsConfig* _productsConfig = nullptr;
  const CommonShopObjectsConfig* _shopObjectsConfig = nullptr;
  StockProfile* _stockProfile = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  PanelLoader<StockLevelUpgradePopup>* _stockLevelUpgradePopupLoader = nullptr;
  PanelLoader<StockStaffPopup>* _stockStaffPopupLoader = nullptr;
  StockUpgradeVfxPlayer* _stockUpgradeVfxPlayer = nullptr;
  const ICamerasSpecification* _camerasSpecification = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  MonoPoolsManager* _poolsManager = nullptr;
  const IncomeModifier* _incomeModifier = nullptr;

  ShopTypes _type = ShopTypes::None;
  Ref<ShopManager> _stockManager;
  Ref<StockLevelUpgrader> _stockLevelUpgrader;
  Ref<StockWorkersAiManager> _stockWorkersAiManager;
  Ref<StaffManagementUpgrader> _staffManagementUpgrader;
  Subject<ShopObjectBoughtInfo> _onObjectBought;
  Subscriptions _lifeCycleDisposable;
  CancellationSource _lifeCycleCts;
};

}  // namespace Tidewell
