#pragma once
#include "game/characters/triggers/BasePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {

// Zone indicator for a CancellablePlayerTrigger.
class CancellablePlayerTriggerZoneIndicator : public BasePlayerTriggerZoneIndicator {
 public:
  FIELDS(CancellablePlayerTriggerZoneIndicator);

 protected:
  void SubscribeToTrigger() override;

 private:
  Link<CancellablePlayerTrigger> _playerTrigger;
};

}  // namespace Tidewell
