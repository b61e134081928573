/*
 * Connects the enter and exit events of a transmitter to the indicator's own handlers; if none is
 * found, it subscribes to nothing.
 */
#include "game/characters/triggers/TriggerTransmitterZoneIndicator.h"

namespace Tidewell {

void TriggerTransmitterZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _triggerSubscriptions += trigger->TriggerEntered().Subscribe([this] { OnPlayerEnteredZone(); });
  _triggerSubscriptions += trigger->TriggerExited().Subscribe([this] { OnPlayerExitedZone(); });
}

}  // namespace Tidewell
