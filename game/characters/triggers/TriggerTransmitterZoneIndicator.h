/*
 * Ties a zone indicator to the transmitter that reports the player, and leaves everything but the
 * choice of that source to the base class.
 */
#pragma once
#include "game/characters/triggers/BasePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/TriggerTransmitter.h"

namespace Tidewell {

// Zone indicator for a TriggerTransmitter.
class TriggerTransmitterZoneIndicator : public BasePlayerTriggerZoneIndicator {
 public:
  FIELDS(TriggerTransmitterZoneIndicator) {
    f.Base<BasePlayerTriggerZoneIndicator>();
    FIELD(_playerTrigger).Tip("default: the nearest one on this object or its parents");
  }

 protected:
  void SubscribeToTrigger() override;

 private:
  // Looked up through Find() when SubscribeToTrigger() runs, not when the fields are read.
  Link<TriggerTransmitter> _playerTrigger;
};

}  // namespace Tidewell
