/*
 * Lets a marker follow a trigger's visits and not mere contact, so a player who is still walking
 * may stand in the zone before it grows.
 */
#pragma once
#include "game/characters/triggers/BasePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {

// Zone indicator for a CancellablePlayerTrigger.
class CancellablePlayerTriggerZoneIndicator : public BasePlayerTriggerZoneIndicator {
 public:
  FIELDS(CancellablePlayerTriggerZoneIndicator) {
    // Keeps the base's root and animation settings among the fields.
    f.Base<BasePlayerTriggerZoneIndicator>();
    FIELD(_playerTrigger).Tip("default: the nearest one on this object or its parents");
  }

 protected:
  void SubscribeToTrigger() override;

 private:
  Link<CancellablePlayerTrigger> _playerTrigger;
};

}  // namespace Tidewell
