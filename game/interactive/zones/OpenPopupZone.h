#pragma once
#include "game/Game.h"

namespace Tidewell {

class CancellablePlayerTrigger;
struct PlayerVisit;

// A zone that requests a popup when the player stops in it. Its owner subscribes and opens the popup.
class OpenPopupZone : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(OpenPopupZone);
  void Initialize();
  void Dispose() override;

  // Sent once per visit; not sent when the player walks through.
  const Signal& RxOpenPopup() const { return _rxOpenPopup; }

 private:
  Task<> RequestOnceHeStands(PlayerVisit visit);

  Link<CancellablePlayerTrigger> _trigger;
  Signal _rxOpenPopup;
  Subscription _playerEntered;
};

}  // namespace Tidewell
