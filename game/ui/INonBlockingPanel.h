#pragma once

namespace Tidewell {

// Marks a panel that NoIntersectingScreensTracker ignores: the permanent HUD screens, and overlays such as the
// tutorial's.
struct INonBlockingPanel {
  virtual ~INonBlockingPanel() = default;
};

}  // namespace Tidewell
