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
class MarketGalleryConfig;
class MarketStorage;
class MarketWorkerAiManager;
class PlayerProgressProfile;
class PurchaseAreaServicesLocator;
class SpawnVisitorsForManipulateStrategy;
class StaffUpgradeZone;
class StorageProviderHelper;
class VisitorsSpawner;

// Where the farm's goods are sold: stalls, each behind its price, and the hands who fill their shelves.
class MarketGallery : public BaseGallery, public IVisitorManipulator {
 public:
  using Super = BaseGallery;
  // Under it the market's upgrades are saved.
  static constexpr const char* PROGRESS_ID = "MarketGallery";

  FIELDS(MarketGallery);
  void Construct(StorageProviderHelper& storageProvider, PlayerProgressProfile& playerProgressProfile,
                 PurchaseAreaServicesLocator& servicesLocator, FarmLevelsConfigProviderService& configProviderService,
                 CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                 PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader,
                 DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider);
  void Initialize() override;
  void Dispose() override;

  // The shelves of all stalls that have been bought, in that order.
  const std::vector<MarketStorage*>& Storages() const { return _storages; }
  const StorageProviderHelper& StorageProvider() const { return *_storageProvider; }
  const std::vector<Link<MarketCashboxPurchaseArea>>& MarketCashBoxes() const { return _marketCashBoxes; }

  void ManipulateVisitor(VisitorCharacter& visitorCharacter) override;
  bool CanSpawnVisitor() const;

 private:
  void OnCashBoxPurchased(MarketCashboxPurchaseArea& area);
  Task<> ShowUpgradesPopup();
  // A customer's whole visit.
  Task<> DoVisitorLogic(Ref<VisitorCharacter> visitor);
  // Decides where he buys, and what. Null if there is nothing for him.
  MarketCashBox* ChooseCashBox(VisitorCharacter& visitor) const;
  // Stalls that take one more customer, and what can be sold there of all that the farm makes.
  std::vector<MarketCashBox*> FindOpenCashBoxes(std::vector<std::string>& sellableProductIds) const;
  std::vector<std::string> ChooseProducts(std::vector<std::string> assortment) const;
  // Waits for each until there is one. False if the market has ended meanwhile.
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
