#pragma once
#include "game/foundation/BasePlayerTriggerZoneIndicator.h"
#include "game/foundation/CancellablePlayerTrigger.h"

namespace Tidewell {

// Follows a zone in which the player has to stop.
class CancellablePlayerTriggerZoneIndicator : public BasePlayerTriggerZoneIndicator {
 public:
  FIELDS(CancellablePlayerTriggerZoneIndicator) {
    f.Base<BasePlayerTriggerZoneIndicator>();
    FIELD(_playerTrigger).Tip("the closest one, from this object upwards, if none is given");
  }

 protected:
  void SubscribeToTrigger() override;

 private:
  Link<CancellablePlayerTrigger> _playerTrigger;
};

}  // namespace Tidewell
