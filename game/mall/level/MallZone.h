#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class BuffSpawnPoint;
class BuffsManager;
class BuyShopPopup;
class BuyShopZonesStateController;
class CameraRigController;
class CurrentShopProgressProfile;
struct ICamerasSpecification;
struct MallShopsConfig;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
class OldShopPurchaseZone;
class PlayerSpawner;
class ProfilesMediator;
class PurchaseAreasVfxController;
class Shop;
class ShopVfxPlayer;
class StandPurchaseArea;
class StockPurchaseArea;

// A part of a mall: plots for shops and, optionally, stands and the warehouse's purchase area. It restores the saved
// shops, and builds the shop that the player chooses for a paid plot. It owns and disposes all of them.
class MallZone : public Component, public IDisposable {
 public:
  // One plot.
  struct ShopZoneModel {
    DECLARE_FIELDS(ShopZoneModel);
    Link<OldShopPurchaseZone> Zone;
    Link<SceneObject> StoreView;  // shown until the plot is paid
    Link<SceneObject> PaidView;   // optional; shown while a paid plot waits for the choice of its shop
    std::vector<Link<SceneObject>> OpenMallSpawnPoints;
    Link<SceneObject> CustomShopEnter;
  };

  class Factory : public Object {
   public:
    void Construct(Container& container, BuffsManager& buffsManager, PlayerSpawner& playerSpawner);
    // Returns the zone before its Initialize. Throws std::runtime_error if the template has no MallZone.
    MallZone& Create(const TemplateRef<MallZone>& prefab, SceneObject& parent, glm::vec3 position);

   private:
    Container* _container = nullptr;
    BuffsManager* _buffsManager = nullptr;
    PlayerSpawner* _playerSpawner = nullptr;
  };

  DECLARE_FIELDS(MallZone);
  void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider, CommonProfile& commonProfile,
                 BuyShopZonesStateController& zonesStateController, CurrentShopProgressProfile& currentShopProfile,
                 OldPlayerProgressProfile& progressProfile, PanelLoader<BuyShopPopup>& buyShopPopupLoader,
                 ICamerasSpecification& camerasSpecification, AudioService& audioService, ShopVfxPlayer& vfxPlayer,
                 PurchaseAreasVfxController& purchaseVfxController, ProfilesMediator& profilesMediator,
                 AnalyticsService& analyticsService, NoIntersectingScreensTracker* screens);
  void Initialize();
  void InitializeStands();
  void InitializeStocks();
  void Dispose() override;

  // A shop is added after its Initialize.
  const ReactiveMap<BuyShopZoneId, Weak<Shop>>& ActiveShops() const { return _createdShops; }
  const std::vector<ShopZoneModel>& PurchaseZones() const { return _purchaseZones; }
  const std::vector<Link<StandPurchaseArea>>& Stands() const { return _stands; }
  // Null if the warehouse is not in this zone.
  Tidewell::StockPurchaseArea* StockPurchaseArea() const { return _stockPurchaseArea.Get(); }

  // The highest full price that is open in the unfinished shop, or else among the empty plots; -1 if every plot holds a
  // completed shop.
  int GetActiveZoneMaxPrice() const;
  // Empty if that plot is not in this zone.
  std::optional<glm::vec3> TryGetShopPositionByZoneId(BuyShopZoneId buyShopZoneId) const;
  // Does nothing if that plot is not in this zone.
  void PlayShowMeVfx(BuyShopZoneId buyShopZoneId);

 private:
  const ShopZoneModel* FindZoneModel(BuyShopZoneId id) const;
  glm::quat GetShopRotation(const ShopZoneModel& zoneModel) const;
  void WaitForPurchase(const ShopZoneModel& zoneModel);
  void RestoreShop(const ShopZoneModel& zoneModel, ShopTypes type);
  Task<> TryBuyAndPlaceShop(BuyShopZoneId id);
  void PlaceBoughtShop(const ShopZoneModel& zoneModel, ShopTypes type);
  Shop* CreateShop(const ShopZoneModel& zoneModel, ShopTypes type, bool isBought);
  void WatchCompletion(Shop& shop);
  void ShopCompleted(Shop& shop);
  void DisposeBuyZone(const ShopZoneModel& zoneModel);

  Link<SceneObject> _shopsParent;
  std::vector<ShopZoneModel> _purchaseZones;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;
  std::vector<Link<SceneObject>> _playerSpawnPoints;
  std::vector<Link<StandPurchaseArea>> _stands;
  Link<Tidewell::StockPurchaseArea> _stockPurchaseArea;
  Link<SceneObject> _closedStockViewRoot;

  Container* _container = nullptr;
  const MallShopsConfig* _shopsConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  BuyShopZonesStateController* _zonesStateController = nullptr;
  CurrentShopProgressProfile* _currentShopProfile = nullptr;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  PanelLoader<BuyShopPopup>* _buyShopPopupLoader = nullptr;
  CameraRigController* _cameraController = nullptr;
  AudioService* _audioService = nullptr;
  ShopVfxPlayer* _vfxPlayer = nullptr;
  PurchaseAreasVfxController* _purchaseVfxController = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  NoIntersectingScreensTracker* _screens = nullptr;
  ReactiveMap<BuyShopZoneId, Weak<Shop>> _createdShops;
  std::map<BuyShopZoneId, Subscription> _buyZonesDisposables;
  Subscriptions _lifecycleCompositeDisposable;
  bool _isChoosingShop = false;
};

}  // namespace Tidewell
