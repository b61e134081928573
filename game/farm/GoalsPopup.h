#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Tidewell {

// The goals of the farm. What it shows is still missing.
class GoalsPopup : public Panel {
 public:
  FIELDS(GoalsPopup) { f.Base<Panel>(); }
};

}  // namespace Tidewell
