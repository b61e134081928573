#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"
#include "game/foundation/session/INonBlockingPanel.h"

namespace Tidewell {

// The bases by which other features recognise the tutorial's panels. Neither counts as a screen that covers the game.
class TutorialScreenProxy : public Panel, public INonBlockingPanel {};
class TutorialArrowScreenProxy : public Panel, public INonBlockingPanel {};

}  // namespace Tidewell
