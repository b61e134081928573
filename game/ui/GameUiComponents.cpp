#include "game/ui/GameUiComponents.h"

#include "game/foundation/GameModules.h"
#include "game/foundation/InGameTimer.h"
#include "game/ui/BaseBubbleView.h"
#include "game/ui/BubbleProgressBars.h"
#include "game/ui/InterstitialTimerPopup.h"
#include "game/ui/MapScreen.h"
#include "game/ui/VisitorNeedsIndicatorController.h"

namespace Tidewell {

void AddGameUiComponents() {
  ComponentRegister::Add<InterstitialTimerPopup, MapScreen, VisitorNeedsIndicatorController>();
  ComponentRegister::Add<BaseBubbleView, BubbleFillImageProgressBar, BubbleSliderProgressBar>();
}

}  // namespace Tidewell
