#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/galleries/BaseGallery.h"
#include "game/farm/visitors/IVisitorManipulator.h"

namespace Tidewell {

class CurrencyStorage;
class DefaultGalleryUpgradeElementViewProvider;
class FarmLevelsConfigProviderService;
class GalleryStaffManager;
class GalleryUpgradesManager;
class GalleryUpgradesParticlesView;
class GalleryUpgradesPopup;
class GameConditionsController;
class MarketCashBox;
class MarketCashboxPurchaseArea;
struct MarketGalleryConfig;
class MarketStorage;
class MarketWorkerAiManager;
class PlayerProgressProfile;
class PurchaseAreaServicesLocator;
class SpawnVisitorsForManipulateStrategy;
class StaffUpgradeZone;
class StorageProviderHelper;
class VisitorsSpawner;

// Gallery that sells the farm's products. Owns the purchasable cash boxes, runs each visitor's visit, and manages the
// workers who restock the MarketStorages.
class MarketGallery : public BaseGallery, public IVisitorManipulator {
 public:
  using Super = BaseGallery;
  // Key of the market's saved upgrades.
  static constexpr const char* PROGRESS_ID = "MarketGallery";

  DECLARE_FIELDS(MarketGallery);
  void Construct(StorageProviderHelper& storageProvider, PlayerProgressProfile& playerProgressProfile,
                 PurchaseAreaServicesLocator& servicesLocator, FarmLevelsConfigProviderService& configProviderService,
                 CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                 PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader,
                 DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider);
  void Initialize() override;
  void Dispose() override;

  // The storages of all bought cash boxes, in order of purchase.
  const std::vector<MarketStorage*>& Storages() const { return _storages; }
  const VisitorsSpawner& GetVisitorsSpawner() const { return *_visitorsSpawner; }
  const StorageProviderHelper& StorageProvider() const { return *_storageProvider; }
  const std::vector<Link<MarketCashboxPurchaseArea>>& MarketCashBoxes() const { return _marketCashBoxes; }

  void ManipulateVisitor(VisitorCharacter& visitorCharacter) override;
  bool CanSpawnVisitor() const;

 private:
  void OnCashBoxPurchased(MarketCashboxPurchaseArea& area);
  // Runs one visit: queue, take products, pay, leave.
  Task<> DoVisitorLogic(Ref<VisitorCharacter> visitor);
  // Picks a cash box and sets the visitor's needed products. Null if no cash box is open.
  MarketCashBox* ChooseCashBox(VisitorCharacter& visitor) const;
  // Cash boxes that accept another visitor. Appends the farm's products that they sell to `sellableProductIds`.
  std::vector<MarketCashBox*> FindOpenCashBoxes(std::vector<std::string>& sellableProductIds) const;
  std::vector<std::string> ChooseProducts(std::vector<std::string> assortment) const;
  // Takes each needed product, waiting until it is in stock. Returns false if the gallery is disposed meanwhile.
  Task<bool> TakeProducts(Ref<VisitorCharacter> visitor, Ref<MarketCashBox> cashBox);
  Task<bool> WaitBetweenCheckOrLifecycleExpiredAsync();

  static constexpr int DELAY_BETWEEN_STATUS_CHECK = 500;  // milliseconds
  std::vector<Link<MarketCashboxPurchaseArea>> _marketCashBoxes;
  Link<GalleryStaffManager> _staffManager;
  Link<StaffUpgradeZone> _staffUpgradeZone;
  Link<VisitorsSpawner> _visitorsSpawner;
  std::vector<Link<GalleryUpgradesParticlesView>> _upgradesParticlesViews;

  StorageProviderHelper* _storageProvider = nullptr;
  PlayerProgressProfile* _playerProgressProfile = nullptr;
  PurchaseAreaServicesLocator* _servicesLocator = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  PanelLoader<GalleryUpgradesPopup>* _upgradesPopupLoader = nullptr;
  DefaultGalleryUpgradeElementViewProvider* _upgradeElementViewProvider = nullptr;

  const MarketGalleryConfig* _config = nullptr;
  std::vector<MarketStorage*> _storages;
  ReactiveList<VisitorCharacter*> _visitors;
  Ref<SpawnVisitorsForManipulateStrategy> _visitorsStrategy;
  Ref<GalleryUpgradesManager> _galleryUpgradesManager;
  Ref<MarketWorkerAiManager> _aiManager;
  CancellationSource _lifecycleToken;
  Subscriptions _purchaseAreaDisposables;
  Subscription _openPopupZoneDisposable;
};

}  // namespace Tidewell
