/*
 * Makes the game's UI classes known in two separate steps. AddGameUiComponents names component
 * types to ComponentRegister and needs no container, while InstallGameUi binds a service into the
 * container it is given. Neither calls the other, so a caller that wants both has to make both
 * calls.
 */
#include "game/ui/GameUiBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/consent/SocialConfig.h"
#include "framework/services/sdk/UserInfo.h"
#include "framework/services/support/IContactUs.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/ui/LayoutGroupChildrenListener.h"
#include "game/ui/LoadingScreen.h"
#include "game/ui/animation/ConfettiBurst.h"
#include "game/ui/animation/GraphicBlinker.h"
#include "game/ui/animation/LevelUpEffect.h"
#include "game/ui/animation/PopInAnimation.h"
#include "game/ui/animation/TweenAnimationMonos.h"
#include "game/ui/bubbles/BaseBubbleView.h"
#include "game/ui/bubbles/BubbleProgressBars.h"
#include "game/ui/bubbles/FillableBubble.h"
#include "game/ui/bubbles/UiIndicator.h"
#include "game/ui/buttons/ButtonClickAnimator.h"
#include "game/ui/buttons/HyperLinkButton.h"
#include "game/ui/currency/ClickableCurrencyWidgets.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"
#include "game/ui/currency/DefaultCurrencyWidget.h"
#include "game/ui/currency/FlyCurrencyWidget.h"
#include "game/ui/currency/PopupCurrencyWidget.h"
#include "game/ui/currency/UiPointsFlyAnimation.h"
#include "game/ui/hud/BottomBarButtonView.h"
#include "game/ui/hud/BottomBarPanel.h"
#include "game/ui/hud/ILockHints.h"
#include "game/ui/hud/MapButtonController.h"
#include "game/ui/popups/BasePopup.h"
#include "game/ui/popups/LevelLadderView.h"
#include "game/ui/popups/PlayerCharacterPopup.h"
#include "game/ui/popups/PlayerStatView.h"
#include "game/ui/popups/PlayerUpgradesTab.h"
#include "game/ui/popups/SettingsPopup.h"
#include "game/ui/popups/SettingsSwitch.h"
#include "game/ui/popups/TabsSwitcher.h"

namespace Tidewell {

void AddGameUiComponents() {
  ComponentRegister::Add<ConfettiBurst, LevelUpEffect, GraphicBlinker, LayoutGroupChildrenListener>();
  ComponentRegister::Add<FloatingAnimationMono, PunchScaleAnimationMono, ScaleAnimationMono>();
  // LoadingScreen is listed under its own type. Its base, LoadingPanel, is not part of this list.
  ComponentRegister::Add<PopInAnimation, LevelLadderView, LoadingScreen>();
  ComponentRegister::Add<UiIndicator, BaseBubbleView, BubbleFillImageProgressBar, BubbleSliderProgressBar,
                         FillableBubble>();
  // The clickable widgets are entries of their own beside the plain ones. Add is told just the
  // types named here, so a new variant needs its own entry even when a related widget is already
  // listed.
  ComponentRegister::Add<UiPointsFlyAnimation, DefaultCurrencyWidget, FlyCurrencyWidget, PopupCurrencyWidget,
                         ClickableDefaultCurrencyWidget, ClickableFlyCurrencyWidget>();
  ComponentRegister::Add<ButtonClickAnimator, HyperLinkButton>();
  ComponentRegister::Add<BottomBarPanel, BottomBarButtonView, MapButtonController>();
  // PlayerCharacterPopup has a required field for its upgrades tab, and initializes and disposes
  // that tab itself, so the popup and PlayerUpgradesTab belong in the list together.
  ComponentRegister::Add<TabsSwitcher, BasePopup, SettingsPopup, SettingsSwitch, PlayerCharacterPopup,
                         PlayerUpgradesTab, PlayerStatView>();
}

// Binds the manager under its own class, with no interface and no ready instance, so users ask for
// CurrencyWidgetsManager itself. The binding goes into the container passed in and no other.
void InstallGameUi(Container& container) { container.Bind<CurrencyWidgetsManager>(); }

}  // namespace Tidewell
