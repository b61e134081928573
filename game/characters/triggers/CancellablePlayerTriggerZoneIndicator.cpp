#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"

namespace Tidewell {

void CancellablePlayerTriggerZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _trigger += trigger->PlayerEnteredTrigger().Subscribe([this] { OnPlayerEnteredZone(); });
  _trigger += trigger->PlayerExitedTrigger().Subscribe([this] { OnPlayerExitedZone(); });
}

}  // namespace Tidewell
