#include "game/ui/GameUiComponents.h"

#include "framework/services/AdsService.h"
#include "framework/services/AnalyticsService.h"
#include "framework/services/AudioService.h"
#include "framework/services/IContactUs.h"
#include "framework/services/OutsideSections.h"
#include "framework/services/OutsideServices.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/foundation/ActivitiesProfile.h"
#include "game/foundation/AppCommonConfig.h"
#include "game/foundation/GameModules.h"
#include "game/foundation/ICameraStateProvider.h"
#include "game/foundation/InGameTimer.h"
#include "game/foundation/ProfilesMediator.h"
#include "game/foundation/VibrationBridge.h"
#include "game/ui/BaseBubbleView.h"
#include "game/ui/BasePopup.h"
#include "game/ui/BottomBarButtonView.h"
#include "game/ui/BottomBarPanel.h"
#include "game/ui/BubbleProgressBars.h"
#include "game/ui/ClickableCurrencyWidgets.h"
#include "game/ui/CurrencyWidgetsManager.h"
#include "game/ui/FillableBubble.h"
#include "game/ui/InterstitialTimerPopup.h"
#include "game/ui/MapButtonController.h"
#include "game/ui/MapScreen.h"
#include "game/ui/MovementTooltip.h"
#include "game/ui/PlayerCharacterPopup.h"
#include "game/ui/PlayerUpgradesTab.h"
#include "game/ui/PopupCurrencyWidget.h"
#include "game/ui/SettingsPopup.h"
#include "game/ui/SettingsSwitch.h"
#include "game/ui/TabsSwitcher.h"
#include "game/ui/UiIndicator.h"
#include "game/ui/UiPointsFlyAnimation.h"
#include "game/ui/UiPopupText.h"
#include "game/ui/VisitorNeedsIndicatorController.h"

namespace Tidewell {

void AddGameUiComponents() {
  // ---- movements
  ComponentRegister::Add<FloatingAnimationMono, PunchScaleAnimationMono, ScaleAnimationMono, UiPointsFlyAnimation>();
  ComponentRegister::Add<UiPopupText, UiIndicator, TabsSwitcher>();
  // ---- counters
  ComponentRegister::Add<DefaultCurrencyWidget, FlyCurrencyWidget, PopupCurrencyWidget>();
  ComponentRegister::Add<ClickableDefaultCurrencyWidget, ClickableFlyCurrencyWidget>();
  // ---- heads-up screens
  ComponentRegister::Add<BottomBarPanel, BottomBarButtonView, MapButtonController, MapScreen>();
  // ---- popups
  ComponentRegister::Add<BasePopup, InterstitialTimerPopup, MovementTooltip>();
  ComponentRegister::Add<SettingsPopup, SettingsSwitch>();
  ComponentRegister::Add<PlayerCharacterPopup, PlayerUpgradesTab, PlayerStatView>();
  // ---- in the world
  ComponentRegister::Add<BaseBubbleView, BubbleFillImageProgressBar, BubbleSliderProgressBar, FillableBubble>();
  ComponentRegister::Add<VisitorNeedsIndicatorController>();
}

}  // namespace Tidewell
