#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/galleries/BaseGallery.h"
#include "game/farm/galleries/GalleryElementMapping.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"
#include "game/farm/visitors/IFarmTouristsManipulator.h"
#include "game/farm/visitors/IVisitorManipulator.h"

namespace Tidewell {

class FarmTouristsManipulatorProvider;
class GalleryStaffManager;
class GalleryUpgradesParticlesView;
class HotelCashBoxInteractObject;
class HotelStaffAiManager;
class PurchaseAreaServicesLocator;
class SpawnVisitorsForManipulateStrategy;
class StaffUpgradeZone;
class VisitorsSpawner;

// Gallery of the reception, the purchasable homes and the cleaning staff. Runs each visitor's stay: queue, book, pay,
// rest, work on the farm, rest, leave. Dispose cancels all stays and leaves the visitors where they stand.
class HotelGallery : public BaseGallery, public IVisitorManipulator, public IHotelTouristsManipulator {
 public:
  using Super = BaseGallery;
  using HomeMapping = GalleryInteractElementMappingModel<HotelHomeInteractObject>;
  // Key of the hotel's saved upgrades, of the reception's money and of the count of served visitors.
  static constexpr const char* PROGRESS_ID = "HotelGallery";

  DECLARE_FIELDS(HotelGallery);
  HotelGallery();
  ~HotelGallery() override;
  void Construct(CurrencyStorage& currencyStorage, PlayerProgressProfile& progressProfile,
                 GameConditionsController& conditionsController, PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader,
                 PurchaseAreaServicesLocator& purchaseAreaServicesLocator,
                 FarmLevelsConfigProviderService& levelConfigs,
                 DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider,
                 FarmTouristsManipulatorProvider& farmTouristsManipulatorProvider);

  void Initialize() override;
  void Dispose() override;

  void ManipulateVisitor(VisitorCharacter& visitor) override;
  Task<> TryReturnToHome(Ref<VisitorHomeModel> model, CancellationToken token) override;
  Task<> TryGoToWork(Ref<VisitorHomeModel> model, CancellationToken token) override;

  const std::vector<HomeMapping>& Homes() const { return _homes; }
  // In the order of Homes().
  std::vector<HotelHomeInteractObject*> GetPurchasedHomes() const;
  std::vector<HotelHomeInteractObject*> GetOpenAndHomesWithFreeSpace() const;
  // Every visitor between its spawn and its arrival at the exit.
  const ReactiveList<VisitorCharacter*>& Visitors() const { return _visitors; }

 private:
  void InitializeHomes();
  void InitializeStaff();
  void OnHomePurchased(const HotelHomeInteractObject& home);
  void OnIncrementalMaxVisitorCount(int increment);
  bool CanSpawnVisitor() const;

  // The steps of a stay. All throw Cancelled once the gallery is disposed.
  Task<> ManipulateVisitorAsync(Ref<VisitorCharacter> visitor);
  // Queues, books a room and pays. Returns the booked home.
  Task<Ref<HotelHomeInteractObject>> CheckIn(Ref<VisitorCharacter> visitor);
  Task<std::vector<HotelHomeInteractObject*>> GetAndWaitForFreeHomesAsync();
  Task<> ManipulateVisitorByFarmAsync(Ref<VisitorCharacter> visitor, Ref<HotelHomeInteractObject> home,
                                      CancellationToken token);
  Task<> CheckOut(Ref<VisitorCharacter> visitor, Ref<HotelHomeInteractObject> home);
  Task<> WaitBetweenCheckOrLifecycleExpiredAsync();

  static constexpr int DELAY_BETWEEN_STATUS_CHECK = 500;  // milliseconds

  Link<HotelCashBoxInteractObject> _cashBox;
  std::vector<HomeMapping> _homes;
  Link<VisitorsSpawner> _visitorsSpawner;
  Link<GalleryStaffManager> _staffManager;
  Link<StaffUpgradeZone> _staffUpgradeZone;
  std::vector<Link<GalleryUpgradesParticlesView>> _upgradesParticlesViews;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;

  ReactiveList<VisitorCharacter*> _visitors;
  Subscriptions _lifeCycleDisposable;
  Subscriptions _homePurchasesDisposable;
  Subscription _openPopupZoneDisposable;
  CancellationSource _lifecycleCts;
  Ref<SpawnVisitorsForManipulateStrategy> _visitorsStrategy;
  Ref<GalleryUpgradesManager> _galleryUpgradesManager;
  Ref<HotelStaffAiManager> _aiWorkerManager;
  int _currentVisitorsMaxCount = 0;

  const HotelGalleryConfig* _config = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  PanelLoader<GalleryUpgradesPopup>* _upgradesPopupLoader = nullptr;
  PurchaseAreaServicesLocator* _purchaseAreaServicesLocator = nullptr;
  const DefaultGalleryUpgradeElementViewProvider* _upgradeElementViewProvider = nullptr;
  FarmTouristsManipulatorProvider* _farmTouristsManipulatorProvider = nullptr;
};

}  // namespace Tidewell
