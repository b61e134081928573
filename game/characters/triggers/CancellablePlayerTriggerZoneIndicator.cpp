#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"

namespace Tidewell {

void CancellablePlayerTriggerZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _triggerSubscriptions += trigger->RxIsChosen().SubscribeToChanges(
      [this](bool isChosen) { isChosen ? OnPlayerEnteredZone() : OnPlayerExitedZone(); });
}

}  // namespace Tidewell
