#include "game/ui/GameUiComponents.h"

#include "game/foundation/GameModules.h"
#include "game/foundation/InGameTimer.h"
#include "game/ui/BaseBubbleView.h"
#include "game/ui/BottomBarButtonView.h"
#include "game/ui/BottomBarPanel.h"
#include "game/ui/BubbleProgressBars.h"
#include "game/ui/CurrencyWidgetsManager.h"
#include "game/ui/DefaultCurrencyWidget.h"
#include "game/ui/InterstitialTimerPopup.h"
#include "game/ui/MapScreen.h"
#include "game/ui/TweenAnimationMonos.h"
#include "game/ui/VisitorNeedsIndicatorController.h"

namespace Tidewell {

void AddGameUiComponents() {
  // ---- movements
  ComponentRegister::Add<FloatingAnimationMono, PunchScaleAnimationMono, ScaleAnimationMono>();
  // ---- heads-up screens
  ComponentRegister::Add<BottomBarPanel, BottomBarButtonView, DefaultCurrencyWidget>();
  ComponentRegister::Add<InterstitialTimerPopup, MapScreen>();
  // ---- in the world
  ComponentRegister::Add<BaseBubbleView, BubbleFillImageProgressBar, BubbleSliderProgressBar>();
  ComponentRegister::Add<VisitorNeedsIndicatorController>();
}

}  // namespace Tidewell
