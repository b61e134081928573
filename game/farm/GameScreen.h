#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Tidewell {

// What lies over the farm while it is played. Its counters and buttons are still missing.
class GameScreen : public Panel {
 public:
  FIELDS(GameScreen) { f.Base<Panel>(); }
};

}  // namespace Tidewell
