#include "game/characters/triggers/TriggerTransmitterZoneIndicator.h"

namespace Tidewell {

void TriggerTransmitterZoneIndicator::DescribeFields(FieldList<TriggerTransmitterZoneIndicator>& f) {
  f.Base<BasePlayerTriggerZoneIndicator>();
  FIELD(_playerTrigger).Tip("the closest one, from this object upwards, if none is given");
}

void TriggerTransmitterZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _trigger += trigger->TriggerEntered().Subscribe([this] { OnPlayerEnteredZone(); });
  _trigger += trigger->TriggerExited().Subscribe([this] { OnPlayerExitedZone(); });
}

}  // namespace Tidewell
