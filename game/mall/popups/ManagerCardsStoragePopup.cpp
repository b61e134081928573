#include "game/mall/popups/ManagerCardsStoragePopup.h"

#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "game/economy/currency/IInappShop.h"
#include "game/foundation/util/SceneObjectExtensions.h"
#include "game/goals/showme/GoalsShowMeConfig.h"
#include "game/goals/showme/HighlightObjectShowMeFacade.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/managers/CardManagersDistributor.h"
#include "game/mall/managers/ManagersListeners.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/popups/ShopManagerCardView.h"
#include "game/mall/shops/Shop.h"
#include "game/ui/currency/ClickableCurrencyWidgets.h"
#include "game/ui/popups/TabsSwitcher.h"

namespace Tidewell {

void ManagerCardsStoragePopup::DescribeFields(FieldList<ManagerCardsStoragePopup>& f) {
  f.Base<Panel>();
  FIELD(_shopCardsRoot).Required();
  FIELD(_stockCardsRoot).Required();
  FIELD(_note).Required().Tip("says where managers are hired");
  FIELD(_staffDoorNote).Required().Tip("the note when a manager is ready; {0}: the shop, {1}: _hire or _levelUp");
  FIELD(_packingTableNote).Required().Tip("the same for a packing table");
  FIELD(_hire).Required();
  FIELD(_levelUp).Required();
  FIELD(_cardTemplate).Required();
  FIELD(_gemsAmountDisplay).Required();
  FIELD(_goldAmountDisplay).Required();
  FIELD(_metaCurrencyAmount).Required();
  FIELD(_managerCardsTabs).Required().Tip("left: shops, right: warehouse");
  FIELD(_shopTabNotification).Required();
  FIELD(_stockTabNotification).Required();
}

void ManagerCardsStoragePopup::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                                         CurrencyStorage& currencyStorage, ManagerCardsStorage& managerCardsStorage,
                                         IShopManagersStateListener& shopManagersStateListener,
                                         PackingTableManagersListener& packingTableManagersListener,
                                         CardManagersDistributor& cardManagersDistributor, IInappShop& inappShop,
                                         Mall::LevelDecorator& levelDecorator,
                                         HighlightObjectShowMeFacade& showMeFacade, GoalsShowMeConfig& showMeConfig) {
  _container = &container;
  _managerCardsConfig = &mallConfigsProvider.ManagerCardsConfig();
  _currencyStorage = &currencyStorage;
  _managerCardsStorage = &managerCardsStorage;
  _shopManagersStateListener = &shopManagersStateListener;
  _packingTableManagersListener = &packingTableManagersListener;
  _cardManagersDistributor = &cardManagersDistributor;
  _inappShop = &inappShop;
  _levelDecorator = &levelDecorator;
  _showMeFacade = &showMeFacade;
  _showMeConfig = &showMeConfig;
}

void ManagerCardsStoragePopup::Initialize() {
  Popup::Initialize();
  _goldAmountDisplay->Initialize();
  _metaCurrencyAmount->Initialize();
  _gemsAmountDisplay->Initialize([] { return glm::vec3(0); }, nullptr,
                                 [this] { _inappShop->OpenShop(InappShopCategory::None); });
  _generalNote = _note->Text();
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
    spawnTile()->InitializeAvailable(
        *manager, *_managerCardsStorage, *_currencyStorage,
        [this, manager](InappShopCategory category) { OnCardClicked(*manager, category); });
    // The store, which opens over this popup, sells cards.
    Disposers() +=
        manager->RxChangedParametersAffectedOnUpgrade().Subscribe([this](ICardManager*) { UpdateNotifications(); });
  }
  for (const ManagerCardData* card : unavailable) spawnTile()->InitializeNotAvailable(*card);
}

void ManagerCardsStoragePopup::OnCardClicked(const ICardManager& manager, InappShopCategory category) {
  if (_inappShop->RxCanShowShopButton()) return _inappShop->OpenShop(category);
  if (SceneObject* door = FindStaffDoor(manager)) {
    Hide();
    const StaffShowMeConfig& view = _showMeConfig->AnyManagersLevelStaffShowMeConfig;
    _showMeFacade
        ->ShowCameraWithVfx(door, view.StaffAreaHighlightVfxTemplate, view.CameraDistance,
                            _showMeConfig->DurationHoldFollowCameras(), {})
        .Forget();
    return;
  }
  Tween::KillAll(_note->Owner());
  Tween::Scale(_note->Owner(), 1.0f, 0.35f).From(glm::vec3(1.15f)).SetEase(Ease::OutBack);
}

SceneObject* ManagerCardsStoragePopup::FindStaffDoor(const ICardManager& manager) const {
  for (const Shop* shop : _levelDecorator->Shops())
    if (shop->Type() == manager.ManagerCardData().MatchingShopType && shop->OpenStaffArea().IsActiveAndEnabled())
      return &shop->OpenStaffArea().Owner();
  return nullptr;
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
  const ICardManager* ofShop = FindReadyManager(_managerCardsConfig->ShopsManagerCardsData);
  const ICardManager* ofStock = FindReadyManager(_managerCardsConfig->StockManagerCardsData);
  _shopTabNotification->SetActive(_currentOpenTab != Tab::Shop && ofShop);
  _stockTabNotification->SetActive(_currentOpenTab != Tab::Stock && ofStock);
  ShowWhereToHire(_currentOpenTab == Tab::Stock ? ofStock : ofShop);
}

const ICardManager* ManagerCardsStoragePopup::FindReadyManager(const std::vector<ManagerCardData>& cards) const {
  std::vector<const ICardManager*> managers;
  std::ranges::copy(_shopManagersStateListener->RxShopManagersFromOpenShops(), std::back_inserter(managers));
  std::ranges::copy(_packingTableManagersListener->RxAvailablePackingTableManagers(), std::back_inserter(managers));
  for (const ManagerCardData& card : cards)
    for (const ICardManager* manager : managers)
      if (manager->CardType() == card.BaseCardType && manager->IsCanLevelUp()) return manager;
  return nullptr;
}

void ManagerCardsStoragePopup::ShowWhereToHire(const ICardManager* readyManager) {
  if (!readyManager) return _note->SetText(_generalNote);
  const ManagerCardData& card = readyManager->ManagerCardData();
  _note->SetText(card.CardOwnerType == CardOwnerType::Table ? _packingTableNote : _staffDoorNote, card.ShopDisplayName,
                 readyManager->RxCurrentLevel() > 0 ? _levelUp : _hire);
}

}  // namespace Tidewell
