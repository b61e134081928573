#include "game/mall/popups/ManagerCardsStoragePopup.h"

#include "engine/ui/RectTransform.h"
#include "framework/core/util/CoreLogger.h"
#include "game/economy/currency/IInappShop.h"
#include "game/foundation/util/SceneObjectExtensions.h"
#include "game/goals/showme/ShowMeMessageView.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/managers/CardManagersDistributor.h"
#include "game/mall/managers/ManagersListeners.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/popups/ShopManagerCardView.h"
#include "game/ui/currency/ClickableCurrencyWidgets.h"
#include "game/ui/hud/ILockHints.h"
#include "game/ui/popups/TabsSwitcher.h"

namespace Tidewell {

void ManagerCardsStoragePopup::DescribeFields(FieldList<ManagerCardsStoragePopup>& f) {
  f.Base<Panel>();
  FIELD(_shopCardsRoot).Required();
  FIELD(_stockCardsRoot).Required();
  FIELD(_cardTemplate).Required();
  FIELD(_gemsAmountDisplay).Required();
  FIELD(_goldAmountDisplay).Required();
  FIELD(_metaCurrencyAmount).Required();
  FIELD(_managerCardsTabs).Required().Tip("left: shops, right: warehouse");
  FIELD(_shopTabNotification).Required();
  FIELD(_stockTabNotification).Required();
  FIELD(_hint).Required();
}

void ManagerCardsStoragePopup::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                                         CurrencyStorage& currencyStorage, ManagerCardsStorage& managerCardsStorage,
                                         IShopManagersStateListener& shopManagersStateListener,
                                         PackingTableManagersListener& packingTableManagersListener,
                                         CardManagersDistributor& cardManagersDistributor, IInappShop& inappShop,
                                         ILockHints& lockHints) {
  _container = &container;
  _managerCardsConfig = &mallConfigsProvider.ManagerCardsConfig();
  _currencyStorage = &currencyStorage;
  _managerCardsStorage = &managerCardsStorage;
  _shopManagersStateListener = &shopManagersStateListener;
  _packingTableManagersListener = &packingTableManagersListener;
  _cardManagersDistributor = &cardManagersDistributor;
  _inAppShopManager = &inappShop;
  _lockHints = &lockHints;
}

void ManagerCardsStoragePopup::Initialize() {
  Popup::Initialize();
  _goldAmountDisplay->Initialize();
  _metaCurrencyAmount->Initialize();
  _gemsAmountDisplay->Initialize([] { return glm::vec3(0); }, nullptr, [this] { OpenStore(InappShopCategory::None); });
  Fill(*_shopCardsRoot, _managerCardsConfig->ShopsManagerCardsData);
  Fill(*_stockCardsRoot, _managerCardsConfig->StockManagerCardsData);
  Disposers() += _managerCardsTabs->RxTabSwitched().Subscribe([this](TabType tab) {
    OpenTab(tab == TabType::Left ? Tab::Shop : tab == TabType::Right ? Tab::Stock : Tab::None);
  });
  _managerCardsTabs->Initialize(TabType::Left);
}

void ManagerCardsStoragePopup::DeInitialize() {
  _goldAmountDisplay->Dispose();
  _metaCurrencyAmount->Dispose();
  _gemsAmountDisplay->Dispose();
  for (const auto& tile : std::exchange(_spawnedCards, {}))
    if (tile) tile->Dispose();
  Popup::DeInitialize();
}

void ManagerCardsStoragePopup::Fill(SceneObject& root, const std::vector<ManagerCardData>& cards) {
  SceneObjectExtensions::DestroyChildren(root);
  const auto spawnTile = [&] { return _spawnedCards.emplace_back(_cardTemplate.Instantiate(*_container, &root)); };
  std::vector<const ManagerCardData*> unavailable;
  for (const ManagerCardData& card : cards) {
    const bool isAvailable = _cardManagersDistributor->IsManagerCardAvailableInInventory(card);
    ICardManager* manager = isAvailable ? _cardManagersDistributor->GetCardManager(card) : nullptr;
    if (!manager) {
      unavailable.push_back(&card);
      continue;
    }
    spawnTile()->InitializeAvailable(*manager, *_managerCardsStorage, *_currencyStorage,
                                     [this](InappShopCategory category) { OpenStore(category); });
    // The store, which opens over this popup, sells cards.
    Disposers() +=
        manager->RxChangedParametersAffectedOnUpgrade().Subscribe([this](ICardManager*) { UpdateNotifications(); });
  }
  for (const ManagerCardData* card : unavailable) spawnTile()->InitializeNotAvailable(*card);
}

void ManagerCardsStoragePopup::OpenStore(InappShopCategory category) {
  _inAppShopManager->OpenShop(category);
  if (!_inAppShopManager->RxCanShowShopButton())
    _hint->ShowMessage(_lockHints->GetHint(_inAppShopManager->ActivationCondition()),
                       *_managerCardsTabs->Owner().Get<RectTransform>());
}

void ManagerCardsStoragePopup::OpenTab(Tab tab) {
  if (tab == Tab::None)
    return CoreLogger::LogError("ManagerCardsStoragePopup", Format("Not supporter tab type {0}", "None"));
  _shopCardsRoot->SetActive(tab == Tab::Shop);
  _stockCardsRoot->SetActive(tab == Tab::Stock);
  _currentOpenTab = tab;
  UpdateNotifications();
}

void ManagerCardsStoragePopup::UpdateNotifications() {
  _shopTabNotification->SetActive(_currentOpenTab != Tab::Shop &&
                                  CanAnyManagerLevelUp(_managerCardsConfig->ShopsManagerCardsData));
  _stockTabNotification->SetActive(_currentOpenTab != Tab::Stock &&
                                   CanAnyManagerLevelUp(_managerCardsConfig->StockManagerCardsData));
}

bool ManagerCardsStoragePopup::CanAnyManagerLevelUp(const std::vector<ManagerCardData>& cards) const {
  const auto canLevelUp = [&cards](const ICardManager* manager) {
    return manager->IsCanLevelUp() &&
           std::ranges::count(cards, manager->CardType(), &ManagerCardData::BaseCardType) > 0;
  };
  return std::ranges::any_of(_shopManagersStateListener->RxShopManagersFromOpenShops(), canLevelUp) ||
         std::ranges::any_of(_packingTableManagersListener->RxAvailablePackingTableManagers(), canLevelUp);
}

}  // namespace Tidewell
