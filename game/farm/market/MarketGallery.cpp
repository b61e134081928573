#include "game/farm/market/MarketGallery.h"

#include "engine/core/Random.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/market/MarketWorkerAiManager.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/farm/staff/StaffUpgradeZone.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/visitors/SpawnVisitorsForManipulateStrategy.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

void MarketGallery::DescribeFields(FieldList<MarketGallery>& f) {
  FIELD(_marketCashBoxes).Required();
  FIELD(_staffManager).Required();
  FIELD(_staffUpgradeZone).Required();
  FIELD(_visitorsSpawner).Required();
  FIELD(_upgradesParticlesViews);
}

void MarketGallery::Construct(StorageProviderHelper& storageProvider, PlayerProgressProfile& playerProgressProfile,
                              PurchaseAreaServicesLocator& servicesLocator,
                              FarmLevelsConfigProviderService& configProviderService, CurrencyStorage& currencyStorage,
                              GameConditionsController& conditionsController,
                              PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader,
                              DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider) {
  _storageProvider = &storageProvider;
  _playerProgressProfile = &playerProgressProfile;
  _servicesLocator = &servicesLocator;
  _config = &configProviderService.MarketGalleryConfig();
  _currencyStorage = &currencyStorage;
  _conditionsController = &conditionsController;
  _upgradesPopupLoader = &upgradesPopupLoader;
  _upgradeElementViewProvider = &upgradeElementViewProvider;
  _visitorsStrategy = New<SpawnVisitorsForManipulateStrategy>(_visitors, *_visitorsSpawner, *this);
}

void MarketGallery::Initialize() {
  for (auto& area : _marketCashBoxes) {
    area->Initialize(*_servicesLocator, 1, GalleryType::Market);
    _purchaseAreaDisposables += WhenTrue(area->IsPurchased(), [this, area = area.Get()] { OnCashBoxPurchased(*area); });
  }
  _galleryUpgradesManager = New<GalleryUpgradesManager>(PROGRESS_ID, _config->UpgradesConfig, *_currencyStorage,
                                                        *_conditionsController, *_playerProgressProfile);
  _staffUpgradeZone->Initialize(*_galleryUpgradesManager, _config->UpgradesConfig);
  _openPopupZoneDisposable =
      GalleryUpgradesPopup::ShowOn(_staffUpgradeZone->RxOpenPopup(), *this, *_galleryUpgradesManager,
                                   *_upgradesPopupLoader, *_upgradeElementViewProvider);
  for (auto& view : _upgradesParticlesViews) view->Initialize(*_galleryUpgradesManager);
  _aiManager = New<MarketWorkerAiManager>(*this);
  _staffManager->Initialize(*_galleryUpgradesManager, *_aiManager);
  _visitorsStrategy->InfinitySpawnVisitors([this] { return CanSpawnVisitor(); });
}

void MarketGallery::OnCashBoxPurchased(MarketCashboxPurchaseArea& area) {
  MarketCashBox& cashBox = area.CashBox();
  cashBox.InitializeAfterPurchased(area.PurchasableObjectId());
  if (!cashBox.Initialized()) return;  // already logged; the other cash boxes still start
  for (MarketStorage* storage : cashBox.Storages()) _storages.push_back(storage);
  _buffsManager->RegisterPoints(cashBox.BuffSpawnPoints());
}

void MarketGallery::Dispose() {
  _visitorsStrategy->Dispose();
  _lifecycleToken.Cancel();
  _purchaseAreaDisposables.Clear();
  for (auto& area : _marketCashBoxes) area->Dispose();
  _storages.clear();
  _staffUpgradeZone->Dispose();
  _openPopupZoneDisposable.Dispose();
  if (!_galleryUpgradesManager) return;  // never initialized
  _galleryUpgradesManager->Dispose();
  _aiManager->Dispose();
  _staffManager->Dispose();
  for (auto& view : _upgradesParticlesViews) view->Dispose();
}

// ---- visitors

bool MarketGallery::CanSpawnVisitor() const {
  std::vector<std::string> sellableProductIds;
  return !FindOpenCashBoxes(sellableProductIds).empty();
}

std::vector<MarketCashBox*> MarketGallery::FindOpenCashBoxes(std::vector<std::string>& sellableProductIds) const {
  const std::vector<std::string> offeredProductIds = _storageProvider->GetPossibleProductsIds();
  std::vector<MarketCashBox*> cashBoxes;
  for (auto& area : _marketCashBoxes) {
    MarketCashBox& cashBox = area->CashBox();
    if (cashBox.Initialized() && cashBox.HasFreeQueuePosition() &&
        cashBox.FilterPossibleProductIds(offeredProductIds, sellableProductIds) && cashBox.CanSpawnVisitor())
      cashBoxes.push_back(&cashBox);
  }
  return cashBoxes;
}

void MarketGallery::ManipulateVisitor(VisitorCharacter& visitorCharacter) {
  StartTask(DoVisitorLogic(&visitorCharacter));
}

// Nothing suspends before the visitor joins the queue, so the next CanSpawnVisitor call already counts this one.
Task<> MarketGallery::DoVisitorLogic(Ref<VisitorCharacter> visitor) {
  if (const Ref<MarketCashBox> cashBox = ChooseCashBox(*visitor)) {
    // Visitors arrive along the z of their spawn point.
    co_await visitor->MoveToQueueAsync(cashBox, _lifecycleToken, visitor->CurrentPosition().z);
    const bool isServed = co_await TakeProducts(visitor, cashBox);
    if (isServed) co_await cashBox->InteractWithVisitor(visitor, _lifecycleToken);
    cashBox->RxVisitorsQueue().Remove(visitor.Get());
    if (!isServed) co_return;
    co_await visitor->MoveToExitLane(_lifecycleToken);
  }
  co_await visitor->MoveToExitAsync(_lifecycleToken);
  _visitors.Remove(visitor.Get());
}

MarketCashBox* MarketGallery::ChooseCashBox(VisitorCharacter& visitor) const {
  std::vector<std::string> sellableProductIds;
  const std::vector<MarketCashBox*> cashBoxes = FindOpenCashBoxes(sellableProductIds);
  if (cashBoxes.empty()) return nullptr;
  MarketCashBox* cashBox = Random::Pick(cashBoxes);
  std::vector<std::string> assortment;
  cashBox->FilterPossibleProductIds(sellableProductIds, assortment);
  visitor.SetNeededProducts(ChooseProducts(std::move(assortment)));
  return cashBox;
}

std::vector<std::string> MarketGallery::ChooseProducts(std::vector<std::string> assortment) const {
  const auto count = static_cast<std::size_t>(_config->GetProductsCount(static_cast<int>(assortment.size())));
  if (count == assortment.size()) return assortment;
  std::vector<std::string> wanted;
  while (wanted.size() < count) {
    wanted.push_back(Random::Pick(assortment));
    std::erase(assortment, std::string(wanted.back()));
  }
  return wanted;
}

Task<bool> MarketGallery::TakeProducts(Ref<VisitorCharacter> visitor, Ref<MarketCashBox> cashBox) {
  const std::vector<std::string> wanted = visitor->NeededProducts();
  for (auto& productId : wanted) {
    visitor->ShowSingleNeed(productId);
    const Ref<MarketStorage> shelf = cashBox->FindStorage(productId);
    while (shelf->FillState() <= 0)
      if (!co_await WaitBetweenCheckOrLifecycleExpiredAsync()) co_return false;
    co_await shelf->InteractWithVisitor(visitor, _lifecycleToken);
  }
  co_return true;
}

Task<bool> MarketGallery::WaitBetweenCheckOrLifecycleExpiredAsync() {
  try {
    co_await Seconds(DELAY_BETWEEN_STATUS_CHECK / 1000.0, _lifecycleToken);
  } catch (const Cancelled&) {
    if (!_lifecycleToken.IsCancelled()) throw;
  }
  co_return !_lifecycleToken.IsCancelled();
}

}  // namespace Tidewell
