#pragma once
#include "game/Game.h"

namespace Tidewell {

class CancellablePlayerTrigger;

// A spot where the player stops because he wants to see something: upgrades, a room. Whoever owns it opens the popup.
class OpenPopupZone : public Component, public IDisposable {
 public:
  FIELDS(OpenPopupZone);
  void Initialize();
  void Dispose() override;

  // Once for each stop. Walking through asks for nothing.
  const Signal& RxOpenPopup() const { return _rxOpenPopup; }

 private:
  Link<CancellablePlayerTrigger> _trigger;
  Signal _rxOpenPopup;
  Subscription _playerEntered;
};

}  // namespace Tidewell
