#pragma once
#include "game/Game.h"

namespace Tidewell {

// Several gains at once rest side by side in the middle of the screen.
class CurrencyWidgetsManagerConfig {
 public:
  FIELDS(CurrencyWidgetsManagerConfig);
  int FlyWidgetCellWidth() const { return _flyWidgetCellWidth; }
  int FlyWidgetCellSpacing() const { return _flyWidgetCellSpacing; }

 private:
  int _flyWidgetCellWidth = 240;
  int _flyWidgetCellSpacing = 20;
};

}  // namespace Tidewell
