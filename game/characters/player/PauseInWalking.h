#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class PanelHelper;
}

namespace Tidewell {

class PlayerCharacter;

// Wait for this before a camera flight that the player hasn't asked for, or it cuts off his walk. Completes at once if
// he stands and no popup is shown. Otherwise he must stand for two seconds, so that the window that he has walked to
// comes first. A player who never does is waited for only ten seconds. Cancellation throws Cancelled.
Task<> WaitForPauseInWalking(Ref<PlayerCharacter> player, Ref<const PanelHelper> panels, CancellationToken token);

}  // namespace Tidewell
