#include "game/mall/hud/MallBarButtons.h"

#include "engine/ui/widgets/Image.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/economy/currency/IInappShop.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/managers/ManagersListeners.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/popups/ManagerCardsStoragePopup.h"
#include "game/mall/progression/PlayerSkins.h"
#include "game/ui/popups/PlayerCharacterPopup.h"

namespace Tidewell {

void BaseMallBarButtonController::InitializeInternal() {
  UpdateUnlockedState(false);
  _lifeCycleDisposable += WhenTrue(UnlockSource(), [this] {
    UpdateUnlockedState(true);
    _lifeCycleDisposable += TrackNotification();
  });
}

// ---- store

const Property<bool>& InappShopButtonController::UnlockSource() const { return _inappShop->RxCanShowShopButton(); }

const BaseStaticConditionData* InappShopButtonController::UnlockCondition() const {
  return &_inappShop->ActivationCondition();
}

Subscription InappShopButtonController::TrackNotification() {
  return _inappShop->RxActiveNotificationsCount().Subscribe([this](int count) { ShowNotification(count > 0); });
}

void InappShopButtonController::OnButtonClickedInternal() { _inappShop->OpenShop(InappShopCategory::None); }

// ---- manager cards

void ManagerCardsStorageButtonController::Construct(
    IShopManagersStateListener& shopManagersStateListener, PackingTableManagersListener& packingTableManagersListener,
    PanelLoader<ManagerCardsStoragePopup>& managerCardsStoragePopupLoader, AudioService& audioService) {
  _shopManagersStateListener = &shopManagersStateListener;
  _packingTableManagersListener = &packingTableManagersListener;
  _managerCardsStoragePopupLoader = &managerCardsStoragePopupLoader;
  _audioService = &audioService;
}

const Property<bool>& ManagerCardsStorageButtonController::UnlockSource() const {
  return _shopManagersStateListener->RxCanShowShopManagerStorageButton();
}

Subscription ManagerCardsStorageButtonController::TrackNotification() {
  // Both streams cover only the managers known at subscription, and a new mall has none yet.
  const auto watchKnown = [this, changes = std::make_shared<Subscription>()](std::size_t) {
    *changes = _shopManagersStateListener->RxAnyShopManagerChangedParametersAffectedOnUpgrade()
                   .Merge(_packingTableManagersListener->RxAnyShopManagerChangedParametersAffectedOnUpgrade())
                   .SampleFrame()
                   .Subscribe([this](const auto&) { ShowNotification(CanAnyManagerLevelUp()); });
  };
  return _shopManagersStateListener->RxShopManagersFromOpenShops()
      .CountProperty()
      .AsStream()
      .Merge(_packingTableManagersListener->RxAvailablePackingTableManagers().CountProperty().Changes())
      .Subscribe(watchKnown);
}

bool ManagerCardsStorageButtonController::CanAnyManagerLevelUp() const {
  const auto canLevelUp = [](const ICardManager* manager) { return manager->IsCanLevelUp(); };
  return std::ranges::any_of(_shopManagersStateListener->RxShopManagersFromOpenShops(), canLevelUp) ||
         std::ranges::any_of(_packingTableManagersListener->RxAvailablePackingTableManagers(), canLevelUp);
}

Task<> ManagerCardsStorageButtonController::OpenPopup() {
  _audioService->PlaySound(UiSounds::WindowOpen);
  if (const auto popup = co_await _managerCardsStoragePopupLoader->LoadPanel()) popup->Show();
}

// ---- player

void OldPlayerCharacterButtonController::Construct(IPlayerUpgradesInfoProvider& playerStatsController,
                                                   IPlayerSkinsStateListener& skinsStateListener,
                                                   PanelLoader<PlayerCharacterPopup>& playerUpgradesScreenLoader,
                                                   AudioService& audioService, ILevelConfigs& levelConfigs) {
  _playerStatsController = &playerStatsController;
  _skinsStateListener = &skinsStateListener;
  _playerUpgradesScreenLoader = &playerUpgradesScreenLoader;
  _audioService = &audioService;
  _levelConfigs = &levelConfigs;
}

const Property<bool>& OldPlayerCharacterButtonController::UnlockSource() const {
  return _playerStatsController->RxCanShowUpgrades();
}

const BaseStaticConditionData* OldPlayerCharacterButtonController::UnlockCondition() const {
  return _levelConfigs->PlayerUpgradesConfig().ShowUpgradesButtonCondition.get();
}

Subscription OldPlayerCharacterButtonController::TrackNotification() {
  const Property<bool>& canBuy = _playerStatsController->RxCanBuyAnyUpgrade();
  const Property<bool>& hasNewSkin = _skinsStateListener->RxCanShowNotificationBubble();
  // The default skins count as new from the first start, and only the open list of skins can clear that.
  const Property<bool>& areSkinsOpen = _skinsStateListener->RxCanShowSkinsButton();
  return canBuy.AsStream().Merge(hasNewSkin.AsStream()).Merge(areSkinsOpen.AsStream()).Subscribe([&, this](bool) {
    ShowNotification(canBuy || (hasNewSkin && areSkinsOpen));
  });
}

Task<> OldPlayerCharacterButtonController::OpenPopup() {
  _audioService->PlaySound(UiSounds::WindowOpen);
  if (const auto popup = co_await _playerUpgradesScreenLoader->LoadPanel()) popup->Show();
}

void EquippedSkinIcon::Construct(IPlayerSkinsStateListener& skinsStateListener, PlayerSkinsConfig& skinsConfig) {
  _skinsStateListener = &skinsStateListener;
  _skinsConfig = &skinsConfig;
}

void EquippedSkinIcon::Started() {
  _activeSkinChanged = _skinsStateListener->RxActiveSkinId().Subscribe([this](const std::string& id) {
    if (const PlayerSkinInfo* skin = _skinsConfig->TryGetSkinInfo(id)) Owner().Get<Image>()->SetIcon(skin->Icon);
  });
}

}  // namespace Tidewell
