/*
 * Runs a popup of two tabs and decides what each switch between them shows. Initialize brings up
 * the currency counters and the tab switcher, whose switches arrive in OnTabSwitched. That method
 * shows the upgrades, the skins or the lock message, then refreshes the notification marks. The
 * skins tab is set up by the first visit that finds the skins open.
 */
#include "game/mall/popups/OldPlayerCharacterPopup.h"

#include "engine/ui/widgets/Label.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/popups/PlayerSkinsTab.h"
#include "game/mall/progression/PlayerSkins.h"
#include "game/ui/currency/DefaultCurrencyWidget.h"
#include "game/ui/hud/ILockHints.h"
#include "game/ui/popups/PlayerUpgradesTab.h"

namespace Tidewell {

void OldPlayerCharacterPopup::DescribeFields(FieldList<OldPlayerCharacterPopup>& f) {
  f.Base<PlayerCharacterPopup>();
  FIELD(_tabsSwitcher).Required();
  FIELD(_skinsTab).Required();
  FIELD(_skinsLockedRoot).Required();
  FIELD(_skinsLockedLabel).Required().Tip("keeps its text if the condition has no hint");
  FIELD(_upgradesTabNotification).Required();
  FIELD(_skinsTabNotification).Required();
  FIELD(_goldAmountDisplay).Required();
  FIELD(_metaAmountDisplay).Required();
  FIELD(_gemsAmountDisplay).Required();
  FIELD(_targetTab).Tip("the tab that opens first");
}

void OldPlayerCharacterPopup::Construct(IPlayerUpgradesInfoProvider& playerStatsController,
                                        IPlayerSkinsStateListener& skinsStateListener, PlayerSkinsConfig& skinsConfig,
                                        ILockHints* lockHints) {
  _playerStatsController = &playerStatsController;
  _skinsStateListener = &skinsStateListener;
  _skinsConfig = &skinsConfig;
  _lockHints = lockHints;
}

void OldPlayerCharacterPopup::Initialize() {
  PlayerCharacterPopup::Initialize();
  for (auto* counter : {&_goldAmountDisplay, &_metaAmountDisplay, &_gemsAmountDisplay}) (*counter)->Initialize();
  // Subscribed before the switcher is initialized, so that a switch raised for the opening tab
  // reaches OnTabSwitched too.
  Disposers() += _tabsSwitcher->RxTabSwitched().Subscribe([this](TabType tab) { OnTabSwitched(tab); });
  _tabsSwitcher->Initialize(_targetTab);
}

void OldPlayerCharacterPopup::DeInitialize() {
  PlayerCharacterPopup::DeInitialize();
  for (auto* counter : {&_goldAmountDisplay, &_metaAmountDisplay, &_gemsAmountDisplay}) (*counter)->Dispose();
  // Reached even if the skins were never shown, so Dispose has to cope with a tab that was not
  // initialized.
  _skinsTab->Dispose();
}

void OldPlayerCharacterPopup::OnTabSwitched(TabType tab) {
  const bool isSkinsTab = tab == TabType::Right;
  // Read once per switch: skins that open while the lock message is up appear at the next switch.
  const bool areSkinsOpen = _skinsStateListener->RxCanShowSkinsButton();
  UpgradesTab().Owner().SetActive(!isSkinsTab);
  _skinsTab->Owner().SetActive(isSkinsTab && areSkinsOpen);
  _skinsLockedRoot->SetActive(isSkinsTab && !areSkinsOpen);
  if (isSkinsTab && areSkinsOpen) ShowSkins();
  if (isSkinsTab && !areSkinsOpen) ShowSkinsLockHint();

  _upgradesTabNotification->SetActive(isSkinsTab && _playerStatsController->RxCanBuyAnyUpgrade());
  // ShowSkins has already cleared the bubble by now, so visiting the skins hides their mark at
  // once. Reading the flag before that call would leave the mark up until the next switch.
  _skinsTabNotification->SetActive(areSkinsOpen && _skinsStateListener->RxCanShowNotificationBubble());
}

void OldPlayerCharacterPopup::ShowSkins() {
  // The exchange returns the old flag: false on the first call, which runs Initialize, and true
  // later. A second Initialize would add all the tiles again.
  if (!std::exchange(_isSkinsTabInitialized, true)) _skinsTab->Initialize();
  _skinsStateListener->RxCanShowNotificationBubble() = false;
}

void OldPlayerCharacterPopup::ShowSkinsLockHint() {
  const auto* condition = _skinsConfig->ShowSkinsCondition.get();
  const std::string hint = condition && _lockHints ? _lockHints->GetHint(*condition) : std::string();
  if (!hint.empty()) _skinsLockedLabel->SetText(hint);
}

}  // namespace Tidewell
