/*
 * Registers the mall's HUD and popup component types with ComponentRegister and, separately, fills
 * a Container with the bindings that create them. The two halves don't call each other. A panel
 * that opens on its own needs an entry in both, while a component that lives inside another panel,
 * such as ShopPreview or SkinItemView, is only registered. The template paths are built from plain
 * strings here, so the link between a class and its asset exists nowhere else in this code.
 */
#include "game/mall/hud/MallScreensBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelBindings.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/IInappShop.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/goals/showme/GoalsShowMeConfig.h"
#include "game/goals/showme/HighlightObjectShowMeFacade.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/hud/MallBarButtons.h"
#include "game/mall/hud/OfferHudButtons.h"
#include "game/mall/hud/OldGameScreen.h"
#include "game/mall/hud/PlayerExpProgressBar.h"
#include "game/mall/hud/UiPopupText.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/managers/CardManagersDistributor.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/managers/ManagersListeners.h"
#include "game/mall/popups/BuyShopPopup.h"
#include "game/mall/popups/LevelUpgradePopups.h"
#include "game/mall/popups/ManagerCardsStoragePopup.h"
#include "game/mall/popups/ManagerViews.h"
#include "game/mall/popups/OldPlayerCharacterPopup.h"
#include "game/mall/popups/PlayerExpLevelsScreen.h"
#include "game/mall/popups/PlayerSkinsTab.h"
#include "game/mall/popups/PriceOptionButton.h"
#include "game/mall/popups/ShopManagerCardView.h"
#include "game/mall/popups/StaffPopups.h"
#include "game/mall/popups/StaffUpgradeElement.h"
#include "game/mall/progression/PlayerExpRewards.h"
#include "game/mall/progression/PlayerSkins.h"
#include "game/mall/progression/PriceOptionsHelper.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/stock/CurrencyShowMeManager.h"
#include "game/ui/hud/GameHud.h"
#include "game/ui/hud/ILockHints.h"
#include "game/ui/popups/SettingsPopup.h"

namespace Tidewell {

namespace {

// Joins the folder and the name, so "BuyShop" becomes "templates/mall/ui/BuyShop". The name must
// match an asset in that folder, and the compiler can't check it.
template <class TPanel>
void BindTemplate(Container& container, const std::string& name) {
  BindPanel(container, TemplateRef<TPanel>("templates/mall/ui/" + name));
}

}  // namespace

void AddMallScreensComponents() {
  // These are the screen itself and small parts that sit on it or are shared by popups. Apart from
  // OldGameScreen, none of them gets a template below.
  ComponentRegister::Add<OldGameScreen, PlayerExpProgressBar, InappShopButtonController,
                         ManagerCardsStorageButtonController, OldPlayerCharacterButtonController, EquippedSkinIcon,
                         UiPopupText, PriceOptionButton>();
  // Only the three concrete offer buttons are listed. Their base, OfferHudButton, adds its fields
  // through f.Base in each one's DescribeFields.
  ComponentRegister::Add<InappEndlessOffersHudButton, InappSpecialOfferHudButton, InappPiggyBankHudButton>();
  ComponentRegister::Add<BuyShopPopup, ShopPreview>();
  ComponentRegister::Add<StaffPopup, StockStaffPopup, StaffUpgradeElement, ShopManagerView, TableManagerView>();
  ComponentRegister::Add<ManagerCardsStoragePopup, ShopManagerCardView>();
  ComponentRegister::Add<ShopLevelUpgradePopup, StockLevelUpgradePopup, ConverterUpgradePopup,
                         PackingTableConverterUpgradePopup>();
  ComponentRegister::Add<OldPlayerCharacterPopup, PlayerSkinsTab, SkinItemView>();
  ComponentRegister::Add<PlayerExpLevelsScreen, PlayerExpLevelRewardItemView>();
}

// Binds the HUD wrapper and the level screen's factory as plain types, then each panel to its
// template.
void InstallMallScreens(Container& container) {
  container.Bind<GameHud<OldGameScreen>>();
  container.Bind<PlayerExpLevelsScreen::Factory>();
  BindTemplate<OldGameScreen>(container, "Screen");
  BindTemplate<BuyShopPopup>(container, "BuyShop");
  BindTemplate<StaffPopup>(container, "Staff");
  // Template names don't always follow class names: StockStaffPopup loads "WarehouseStaff" and
  // StockLevelUpgradePopup loads "WarehouseLevel". Renaming a class therefore leaves its path
  // alone, but renaming an asset means editing the string.
  BindTemplate<StockStaffPopup>(container, "WarehouseStaff");
  BindTemplate<ShopLevelUpgradePopup>(container, "ShopLevel");
  BindTemplate<StockLevelUpgradePopup>(container, "WarehouseLevel");
  BindTemplate<ConverterUpgradePopup>(container, "ConverterLevel");
  // The packing table's popup has a template of its own and doesn't share "ConverterLevel", so a
  // layout change meant for both has to be made in both.
  BindTemplate<PackingTableConverterUpgradePopup>(container, "PackingTableLevel");
  BindTemplate<PlayerCharacterPopup>(container, "PlayerCharacter");
  BindTemplate<PlayerExpLevelsScreen>(container, "LevelRewards");
  BindTemplate<ManagerCardsStoragePopup>(container, "ManagersPopup");
}

}  // namespace Tidewell
