#include "game/characters/triggers/TriggerTransmitterZoneIndicator.h"

namespace Tidewell {

void TriggerTransmitterZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _trigger += trigger->TriggerEntered().Subscribe([this] { OnPlayerEnteredZone(); });
  _trigger += trigger->TriggerExited().Subscribe([this] { OnPlayerExitedZone(); });
}

}  // namespace Tidewell
