#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Tidewell {

// Tells a player who doesn't move how to.
class MovementTooltip : public Panel {
 public:
  FIELDS(MovementTooltip) { f.Base<Panel>(); }
};

}  // namespace Tidewell
