#include "game/characters/triggers/TriggerTransmitterZoneIndicator.h"

namespace Tidewell {

void TriggerTransmitterZoneIndicator::DescribeFields(FieldList<TriggerTransmitterZoneIndicator>& f) {
  f.Base<BasePlayerTriggerZoneIndicator>();
  FIELD(_playerTrigger).Tip("default: the nearest one on this object or its parents");
}

void TriggerTransmitterZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _trigger += trigger->TriggerEntered().Subscribe([this] { OnPlayerEnteredZone(); });
  _trigger += trigger->TriggerExited().Subscribe([this] { OnPlayerExitedZone(); });
}

}  // namespace Tidewell
