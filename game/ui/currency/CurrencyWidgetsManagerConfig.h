#pragma once
#include "game/Game.h"

namespace Tidewell {

// Layout of simultaneous gains, which pause side by side at the screen centre.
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
