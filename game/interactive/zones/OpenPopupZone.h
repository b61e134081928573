#pragma once
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {

class CancellablePlayerTrigger;

// A zone that requests a popup when the player stops in it. Its owner subscribes and opens the popup.
class OpenPopupZone : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(OpenPopupZone);
  void Construct(NoIntersectingScreensTracker* screens) { _screens = screens; }
  void Initialize();
  void Dispose() override;

  // Sent once per visit; not sent when the player walks through. If he has just opened a panel, waits until it is closed.
  const Signal& RxOpenPopup() const { return _rxOpenPopup; }

 private:
  Task<> RequestPopup(CancellationToken visit);

  Link<CancellablePlayerTrigger> _trigger;
  NoIntersectingScreensTracker* _screens = nullptr;
  Signal _rxOpenPopup;
  Subscription _playerEntered;
};

}  // namespace Tidewell
