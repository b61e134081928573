/*
 * Ties the marker's growing and shrinking to the trigger's entry and exit events; if no trigger is
 * found, it subscribes to nothing.
 */
#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"

namespace Tidewell {

void CancellablePlayerTriggerZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _triggerSubscriptions += trigger->PlayerEnteredTrigger().Subscribe([this] { OnPlayerEnteredZone(); });
  _triggerSubscriptions += trigger->PlayerExitedTrigger().Subscribe([this] { OnPlayerExitedZone(); });
}

}  // namespace Tidewell
