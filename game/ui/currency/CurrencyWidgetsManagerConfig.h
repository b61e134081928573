#pragma once
#include "game/Game.h"

namespace Tidewell {

// Layout of simultaneous gains, which pause side by side at the screen centre.
struct CurrencyWidgetsManagerConfig {
  FIELDS(CurrencyWidgetsManagerConfig) {
    CONFIG_FIELD(FlyWidgetCellWidth).Range(0, 1080).Tip("canvas units");
    CONFIG_FIELD(FlyWidgetCellSpacing).Range(0, 1080).Tip("canvas units");
  }
  int FlyWidgetCellWidth = 240;
  int FlyWidgetCellSpacing = 20;
};

}  // namespace Tidewell
