#pragma once
#include "game/characters/triggers/BasePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/TriggerTransmitter.h"

namespace Tidewell {

// Zone indicator for a TriggerTransmitter.
class TriggerTransmitterZoneIndicator : public BasePlayerTriggerZoneIndicator {
 public:
  FIELDS(TriggerTransmitterZoneIndicator);

 protected:
  void SubscribeToTrigger() override;

 private:
  Link<TriggerTransmitter> _playerTrigger;
};

}  // namespace Tidewell
