#pragma once
#include "game/Game.h"

namespace Tidewell {

class TriggerTransmitter;

// Discards the products that the player carries through a shop's exit.
class ShopExitTrigger : public Component {
 public:
  DECLARE_FIELDS(ShopExitTrigger);
  void Enabled() override;
  void Disabled() override { _entered.Dispose(); }

 private:
  Link<TriggerTransmitter> _playerTrigger;
  Subscription _entered;
};

}  // namespace Tidewell
