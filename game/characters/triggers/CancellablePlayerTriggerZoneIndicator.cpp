#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"

namespace Tidewell {

void CancellablePlayerTriggerZoneIndicator::DescribeFields(FieldList<CancellablePlayerTriggerZoneIndicator>& f) {
  f.Base<BasePlayerTriggerZoneIndicator>();
  FIELD(_playerTrigger).Tip("default: the nearest one on this object or its parents");
}

void CancellablePlayerTriggerZoneIndicator::SubscribeToTrigger() {
  const auto* trigger = Find(_playerTrigger);
  if (!trigger) return;
  _trigger += trigger->PlayerEnteredTrigger().Subscribe([this] { OnPlayerEnteredZone(); });
  _trigger += trigger->PlayerExitedTrigger().Subscribe([this] { OnPlayerExitedZone(); });
}

}  // namespace Tidewell
