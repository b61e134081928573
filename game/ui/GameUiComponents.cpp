/*
 * Names the UI component types to ComponentRegister, grouped by where they are used: moving
 * elements, currency counters, HUD and map screens, popups, and things in the world. It is a
 * single run of registrations that creates no component and binds nothing into a container. Some
 * listed types have no include of their own above, so their declarations arrive through the
 * headers of related types.
 */
#include "game/ui/GameUiComponents.h"

#include "framework/services/OutsideSections.h"
#include "framework/services/OutsideServices.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/support/IContactUs.h"
#include "game/ads/InterstitialTimerPopup.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/mall/saves/ActivitiesProfile.h"
#include "game/metamap/ui/MapScreen.h"
#include "game/ui/animation/UiPopupText.h"
#include "game/ui/bubbles/BaseBubbleView.h"
#include "game/ui/bubbles/BubbleProgressBars.h"
#include "game/ui/bubbles/FillableBubble.h"
#include "game/ui/bubbles/UiIndicator.h"
#include "game/ui/bubbles/VisitorNeedsIndicatorController.h"
#include "game/ui/currency/ClickableCurrencyWidgets.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"
#include "game/ui/currency/PopupCurrencyWidget.h"
#include "game/ui/currency/UiPointsFlyAnimation.h"
#include "game/ui/hud/BottomBarButtonView.h"
#include "game/ui/hud/BottomBarPanel.h"
#include "game/ui/hud/MapButtonController.h"
#include "game/ui/hud/MovementTooltip.h"
#include "game/ui/popups/BasePopup.h"
#include "game/ui/popups/PlayerCharacterPopup.h"
#include "game/ui/popups/PlayerUpgradesTab.h"
#include "game/ui/popups/SettingsPopup.h"
#include "game/ui/popups/SettingsSwitch.h"
#include "game/ui/popups/TabsSwitcher.h"

namespace Tidewell {

void AddGameUiComponents() {
  // ---- movements
  ComponentRegister::Add<FloatingAnimationMono, PunchScaleAnimationMono, ScaleAnimationMono, UiPointsFlyAnimation>();
  ComponentRegister::Add<UiPopupText, UiIndicator, TabsSwitcher>();
  // ---- counters
  ComponentRegister::Add<DefaultCurrencyWidget, FlyCurrencyWidget, PopupCurrencyWidget>();
  // The plain DefaultCurrencyWidget and FlyCurrencyWidget have no direct include here, so take
  // care when removing the header of these clickable variants: it may be what brings them in.
  ComponentRegister::Add<ClickableDefaultCurrencyWidget, ClickableFlyCurrencyWidget>();
  // ---- heads-up screens
  ComponentRegister::Add<BottomBarPanel, BottomBarButtonView, MapButtonController, MapScreen>();
  // ---- popups
  ComponentRegister::Add<BasePopup, InterstitialTimerPopup, MovementTooltip>();
  ComponentRegister::Add<SettingsPopup, SettingsSwitch>();
  // The popup requires its upgrades tab and drives the tab's setup and disposal, so these entries
  // go together. PlayerStatView is another type that reaches this list through a related header.
  ComponentRegister::Add<PlayerCharacterPopup, PlayerUpgradesTab, PlayerStatView>();
  // ---- in the world
  ComponentRegister::Add<BaseBubbleView, BubbleFillImageProgressBar, BubbleSliderProgressBar, FillableBubble>();
  // Sits over a visitor's head, hence its place with the bubbles and not with the HUD.
  ComponentRegister::Add<VisitorNeedsIndicatorController>();
}

}  // namespace Tidewell
