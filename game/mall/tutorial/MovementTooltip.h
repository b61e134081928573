#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Tidewell {

// Panel that shows an idle player how to move.
class MovementTooltip : public Panel {
 public:
  FIELDS(MovementTooltip) { f.Base<Panel>(); }
};

}  // namespace Tidewell
