#pragma once
#include "game/Game.h"

namespace Tidewell {

class TriggerTransmitter;

// Nothing is carried out of a shop: whoever goes through this door with full hands has empty ones behind it.
class ShopExitTrigger : public Component {
 public:
  FIELDS(ShopExitTrigger);
  void Enabled() override;
  void Disabled() override { _entered.Dispose(); }

 private:
  Link<TriggerTransmitter> _playerTrigger;
  Subscription _entered;
};

}  // namespace Tidewell
