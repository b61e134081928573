#pragma once
#include <string>
#include <vector>
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/foundation/util/ReusableCompletionSourceFacade.h"
#include "game/mall/objects/IShopObjectParent.h"
#include "game/mall/shops/ShopBuilding.h"
#include "game/mall/shops/ShopElementMappingModels.h"
#include "game/mall/shops/ShopVisitorModel.h"
#include "game/mall/staff/IShopObjectsProvider.h"
#include "game/mall/upgrades/ShopLevelViews.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class BuffsManager;
class BuffSpawnPoint;
class CurrentShopProgressProfile;
struct ICamerasSpecification;
class InfiniteProductSource;
struct MallShopsConfig;
class OldCashBox;
class OldMallConfigsProviderService;
class OldSpawnVisitorsStrategy;
class OpenPopupZone;
class PlayerSpawner;
struct ShopBuyPreviewModel;
struct ShopConfigModel;
class ShopLevelUpgradePopup;
class ShopLevelUpgrader;
class ShopManager;
class ShopStaffManager;
class ShopVfxPlayer;
class ShopWorkersAiManager;
struct SpawnerModel;
class StaffManagementUpgrader;
class StaffPopup;
class StaffUpgradesConfig;
class TrashCan;

class VipCharacter;

// A shop that can host a VIP client.
struct IVipClientProvider {
  virtual ~IVipClientProvider() = default;
  virtual ShopTypes Type() const = 0;
  virtual BuyShopZoneId ShopZoneId() const = 0;
  // The products that the shop can serve now, in configured order.
  virtual std::vector<std::string> GetActiveProductsId() const = 0;
  virtual VipCharacter& GetVipClient() const = 0;
};

// Base class of the mall's shops: the elements and their purchase, the visitors and the queue at the first cash box,
// the staff, the manager and the levels. A subclass decides which element types it has and where its visitors go.
// The mall zone creates a shop through Factory and disposes it. Dispose cancels all the shop's tasks, which then
// unwind with Cancelled, and destroys its scene object.
class Shop : public Component,
             public IDisposable,
             public IShopObjectsProvider,
             public IShopObjectParent,
             public IVipClientProvider {
 public:
  using Element = OldShopElementMappingModel<BaseShopObject>;
  using Elements = std::vector<Element>;

  // Milliseconds between two checks of a waiting visitor.
  static constexpr int DELAY_BETWEEN_STATUS_CHECK = 500;

  class Factory : public Object {
   public:
    void Construct(Container& container, BuffsManager& buffsManager, PlayerSpawner& playerSpawner,
                   OldMallConfigsProviderService& mallConfigsProvider);
    // `isBought`: just bought, as opposed to restored when the mall opens. The shop's StaffProgress entry should exist.
    // Throws std::runtime_error if the template or the shop's configuration is missing.
    Shop& Create(const TemplateRef<Shop>& prefab, glm::vec3 position, glm::vec3 enterPosition, glm::quat rotation,
                 SceneObject* parent, BuyShopZoneId buyShopZoneId, ShopTypes shopType,
                 std::vector<Link<SceneObject>> openMallSpawnPoints, bool isBought);

   private:
    Container* _container = nullptr;
    BuffsManager* _buffsManager = nullptr;
    PlayerSpawner* _playerSpawner = nullptr;
    const MallShopsConfig* _shopsConfig = nullptr;
  };

  Shop();
  ~Shop() override;
  DECLARE_FIELDS(Shop);
  void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                 OldPlayerProgressProfile& progressProfile, CurrentShopProgressProfile& currentShopProfile,
                 CommonProfile& commonProfile, CommonShopObjectsConfig& shopObjectsConfig,
                 MonoPoolsManager& poolsManager, All<SpawnerModel> spawnerModels,
                 PanelLoader<StaffPopup>& staffPopupLoader, PanelLoader<ShopLevelUpgradePopup>& levelUpgradePopupLoader,
                 AnalyticsService& analyticsService, ICamerasSpecification& cameras, ShopVfxPlayer& vfxPlayer,
                 IncomeModifier& incomeModifier);
  // Called once, by the factory. An override calls this first. `shopsConfig` must outlive the shop.
  virtual void Initialize(const MallShopsConfig& shopsConfig, glm::vec3 enterPosition, BuyShopZoneId shopZoneId,
                          ShopTypes shopType, bool isBought);
  void Dispose() override;

  // ---- IShopObjectParent
  const CommonShopObjectsConfig& ShopObjectsConfig() const override { return *_shopObjectsConfig; }
  MonoPoolsManager& PoolsManager() const override { return *_poolsManager; }
  ShopTypes Type() const override { return _type; }
  BuyShopZoneId ShopZoneId() const override { return _shopZoneId; }
  OldPlayerProgressProfile& ProgressProfile() const override { return *_progressProfile; }
  const Tidewell::ProductsConfig& ProductsConfig() const override { return *_productsConfig; }
  SceneObject& Transform() const override { return Owner(); }

  // ---- elements
  // For Trash: every trash can. Throws std::logic_error for StaffRoom; logs an error for a type that shops lack.
  std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const override;
  // Throws std::out_of_range unless `type` is Generator, Container, Cashbox or ObjectWithIntermediateState.
  int GetBuiltObjectsCountByType(ShopElementType type) const;
  // The highest full price among the areas that are open for payment; 0 if there is none.
  int GetCurrentMaxZonePrice() const;
  // The number of cash box, generator, container and intermediate elements.
  int Editor_ObjectsInShop() const;
  // True once every element is bought.
  const Property<bool>& IsCompleted() const { return _isCompleted; }
  const Subject<ShopObjectBoughtInfo>& ShopObjectBought() const { return _shopObjectBought; }

  const Elements& CashBoxShopElements() const { return _cashBox; }
  const Elements& GeneratorShopElements() const { return _generator; }
  const Elements& IntermediateShopElements() const { return _intermediate; }
  const Elements& ContainersShopElements() const { return _containers; }
  const std::vector<NonPurchaseShopElementMappingModel<TrashCan>>& TrashCans() const { return _trashCans; }
  const std::vector<NonPurchaseShopElementMappingModel<InfiniteProductSource>>& InfiniteProductsSources() const {
    return _infiniteProductsSources;
  }
  std::span<const EnvironmentElementMappingModel> StaffRooms() const { return {&_staffRoom, 1}; }
  // Bought or not. Throws std::out_of_range in a shop without a cash box.
  BaseShopObject& CashBoxFirstElement() const { return _cashBox.at(0).ShopObject(); }
  // One entry for each cash box element, bought or not. Two elements may share a cash box.
  std::vector<OldCashBox*> CashBoxes() const;

  // ---- visitors
  std::vector<std::string> GetActiveProductsId() const override { return GetPossibleProductsId(); }
  VipCharacter& GetVipClient() const override;
  // Without those that are walking out.
  const ShopVisitors& Visitors() const { return _visitors; }
  const ShopVisitors& VisitorsQueueReadOnly() const { return VisitorsQueue; }
  const std::vector<Link<SceneObject>>& QueuePositions() const { return _queuePositions; }
  glm::vec3 EnterPosition() const { return _enterPosition; }
  // While locked, a visitor that reaches the cash box waits there in the state InteractingWithCashbox.
  void LockInteractWithCashbox() { _blockerInteractWithCashbox.Reset(); }
  void UnlockInteractWithCashbox() { _blockerInteractWithCashbox.TrySetResult(); }
  const ReusableCompletionSourceFacade& BlockerInteractWithCashbox() const { return _blockerInteractWithCashbox; }

  // ---- staff and levels
  ShopStaffManager& StaffManager() const { return *_staffManager; }
  Tidewell::ShopManager& ShopManager() const { return *_shopManager; }
  OpenPopupZone& OpenStaffArea() const { return *_buyStaffArea; }
  OpenPopupZone& OpenShopLevelUpgradeArea() const { return *_shopLevelUpgradeZone; }
  // Logs an error and returns the staff marker's object if no point is authored.
  SceneObject& GetWorkersStrikeZonePoint() const;

  const ShopConfigModel& ShopConfig() const { return *_shopConfig; }
  // Cancelled by Dispose.
  const CancellationSource& LifecycleCts() const { return _lifecycleCts; }

  // A purchasable element, whatever its mapping model.
  struct PurchasableElement {
    std::string OrderId;
    OldPurchaseArea* PurchaseArea = nullptr;
    IShopObject* ShopObjectInterface = nullptr;
  };
  // Empty for a type that the shop has no list of.
  virtual std::vector<PurchasableElement> GetPurchasableElements(ShopElementType type) const;

 protected:
  template <IShopObjectElementMappingModel T>
  static std::vector<PurchasableElement> ToPurchasableElements(const std::vector<T>& elements) {
    std::vector<PurchasableElement> result;
    for (const T& element : elements)
      result.push_back({element.OrderId, &element.PurchaseArea(), &element.ShopObjectInterface()});
    return result;
  }

  // Skips objects that are missing or destroyed.
  template <class T>
  static void DisposeShopObjects(const std::vector<T>& elements) {
    for (const T& element : elements)
      if (auto* object = element.TryGetShopObject()) object->Dispose();
  }

  // ---- a subclass must override these; the base versions log an error
  // Restores the saved elements. Called by Initialize, before the staff, the manager and the levels exist.
  virtual void SetShopElementsProgress();
  virtual void SetFullyUpgradedState();
  // Opens what is no longer blocked and checks completion. Called after every purchase.
  virtual void TryActivateZones();
  // Starts the visitor's route, which ends with Exit.
  virtual void OnVisitorSpawned(const Ref<ShopVisitorModel>& visitor);
  virtual std::vector<std::string> GetPossibleProductsId() const;

  // ---- a subclass may override these
  // Opens each infinite source whose product an active container holds.
  virtual void TryActivateProductSources();
  // Waits until a visitor can be served, and returns the products that it will want.
  virtual Task<std::vector<std::string>> WaitConditionToSpawnVisitorByProducts();
  // Waits until the first cash box can serve the visitor, takes the payment and removes it from the queue.
  virtual Task<> InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor);
  virtual void OnShopIncomeBuffUpdated(Decimal /*totalIncomeModifier*/) {}

  // ---- elements
  // The saved order ids of the shop under construction; null for a type that is not saved.
  ReactiveList<std::string>* GetProgress(ShopElementType type) const;
  // Shows the elements whose order id is in `progress` as bought, without animation.
  void SetShopElementsProgress(ShopElementType type, const std::vector<std::string>& progress);
  void SetShopEnvironmentElementsProgress(const std::vector<std::string>& progress);
  // Opens the areas of the elements that are neither bought nor blocked.
  void TryActivateElementsPurchaseArea(ShopElementType type);
  // Shows and records the staff room if it is not blocked.
  void TryActivateElementsEnvironmentArea(ShopElementType type);
  // Opens the infinite sources of the product that `container` holds.
  void OpenSourcesOf(const BaseShopObject& container);
  void SetCompleted() { _isCompleted = true; }

  // ---- visitors
  // Runs a task of this shop in the background until Dispose.
  void StartShopTask(Task<> task) { std::move(task).CancelWith(_lifecycleCts).Forget(); }
  Task<> WaitBetweenCheckOrLifecycleExpiredAsync();
  // The result must be kept for as long as its token is in use.
  CancellationSource GetLinkedToken(const CancellationSource& moveToken) const { return {moveToken, _lifecycleCts}; }
  // Gives the visitor a new move token, and returns GetLinkedToken of it.
  CancellationSource StartNewMove(ShopVisitorModel& visitor) const;
  // Joins the queue at the first cash box. A visitor that arrives first in it pays within this task; for any other the
  // task ends, and the advancing queue starts its payment later.
  Task<> MoveToCashbox(Ref<ShopVisitorModel> visitor);
  Task<> InteractWithCashbox(Ref<ShopVisitorModel> visitor);
  // Sends the visitor out, which makes room for the next one.
  void Exit(const Ref<ShopVisitorModel>& visitor);
  std::vector<std::string> GetRandomProducts() const;

  ShopVisitors VisitorsQueue;

 private:
  // ---- Shop.cpp
  std::string CheckAssignedFields() const;
  void InitializeVisitorSpawning();
  void InitializeStaff();
  void InitializeUpgraders();
  void UpdateShopIncomeBuff();
  void UpdateRangeVisuals();
  void OnShopUpgraded(bool isNewRangeReached);
  Task<> ShowStaffPopup();
  Task<> ShowShopLevelUpgradePopup();

  // ---- ShopElements.cpp
  const Elements* FindElements(ShopElementType type) const;
  void DisableAllPurchaseZones();
  void DisableAllEnvironmentZones();
  void InitializeInfiniteSources();
  void InitializeTrashCans();
  void DisposeElements();
  bool IsBlockedByAnyOtherElement(ShopElementType type, const std::string& orderId) const;
  void TrySaveActivatedElementEnvironment(ShopElementType type, const std::string& orderId);
  void OpenPurchaseArea(ShopElementType type, const PurchasableElement& element, int configuredPrice);
  void OnElementPurchased(ShopElementType type, const PurchasableElement& element);
  void ShowShopObject(ShopElementType type, const PurchasableElement& element, bool isImmediately);
  void BuyShopObject(ShopElementType type, const std::string& orderId, glm::vec3 position);

  // ---- ShopVisitors.cpp
  Task<> InitializeVisitorsLogic(bool isBought);
  void UpdateMaxVisitorsCount();
  void SpawnVisitors();
  void SpawnVisitorsOnMallOpen();
  void AdvanceQueue();
  Task<> MoveToQueuePlace(Ref<ShopVisitorModel> visitor, int place);
  Task<> MoveToExit(Ref<ShopVisitorModel> visitor);
  Task<> RecalculateVisitorsRote();

  Elements _cashBox;
  Elements _generator;
  Elements _intermediate;
  Elements _containers;
  std::vector<NonPurchaseShopElementMappingModel<TrashCan>> _trashCans;
  std::vector<NonPurchaseShopElementMappingModel<InfiniteProductSource>> _infiniteProductsSources;
  EnvironmentElementMappingModel _staffRoom;
  Link<ShopStaffManager> _staffManager;
  Link<OpenPopupZone> _buyStaffArea;
  Link<StaffUpgradeIndicatorView> _staffUpgradeIndicatorView;
  Link<SceneObject> _workersStrikeZonePoint;
  Link<VipCharacter> _vipCharacter;
  std::vector<Link<SceneObject>> _queuePositions;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;
  std::vector<Link<SceneObject>> _playerSpawnPoints;
  Link<OpenPopupZone> _shopLevelUpgradeZone;
  Link<ShopLevelUpgradeIndicatorView> _upgradeIndicatorController;
  Link<SceneObject> _upgradeVfxRoot;
  std::vector<ShopLevelRangeVisualUpgrade> _visualUpgradesPerRange;

  Container* _container = nullptr;
  const StaffUpgradesConfig* _staffUpgradesConfig = nullptr;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  CurrentShopProgressProfile* _currentShopProfile = nullptr;
  CommonProfile* _commonProfile = nullptr;
  CommonShopObjectsConfig* _shopObjectsConfig = nullptr;
  MonoPoolsManager* _poolsManager = nullptr;
  std::vector<SpawnerModel*> _spawnerModels;
  PanelLoader<StaffPopup>* _staffPopupLoader = nullptr;
  PanelLoader<ShopLevelUpgradePopup>* _shopLevelUpgradePopupLoader = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CameraRigController* _cameraController = nullptr;
  ShopVfxPlayer* _vfxPlayer = nullptr;
  const IncomeModifier* _incomeModifier = nullptr;

  const MallShopsConfig* _commonShopsConfig = nullptr;
  const Tidewell::ProductsConfig* _productsConfig = nullptr;
  const ShopConfigModel* _shopConfig = nullptr;
  const ShopBuyPreviewModel* _shopBuyPreviewModel = nullptr;
  ShopTypes _type = ShopTypes::None;
  BuyShopZoneId _shopZoneId = BuyShopZoneId::None;
  glm::vec3 _enterPosition{0};
  std::vector<Link<SceneObject>> _openMallSpawnPoints;

  Ref<OldSpawnVisitorsStrategy> _spawnVisitorsStrategy;
  Ref<ShopWorkersAiManager> _workersAiManager;
  Ref<Tidewell::ShopManager> _shopManager;
  Ref<StaffManagementUpgrader> _staffManagementUpgrader;
  Ref<ShopLevelUpgrader> _upgradeController;

  Property<bool> _isCompleted;
  Subject<ShopObjectBoughtInfo> _shopObjectBought;
  int _currentMaxVisitorsCount = 0;
  ShopVisitors _visitors;
  ShopVisitors _visitorsMovingToExit;
  ReusableCompletionSourceFacade _blockerInteractWithCashbox{true};
  Subscriptions _purchaseAreasDisposable;
  Subscriptions _lifecycleDisposables;
  CancellationSource _lifecycleCts;
};

}  // namespace Tidewell
