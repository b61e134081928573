#pragma once
#include "framework/ui/PanelHelper.h"
#include "game/Game.h"

namespace Tidewell {

// Marks a panel that is no window: the permanent HUD screens, and overlays such as the tutorial's.
struct INonBlockingPanel {
  virtual ~INonBlockingPanel() = default;
};

// True if any panel is shown that is neither an INonBlockingPanel nor one of `Exceptions`.
template <class... Exceptions>
bool IsAnyWindowOpen(const PanelHelper& panelHelper) {
  return std::ranges::any_of(panelHelper.Panels(), [](const Panel* panel) {
    return !(dynamic_cast<const INonBlockingPanel*>(panel) || ... || dynamic_cast<const Exceptions*>(panel));
  });
}

}  // namespace Tidewell
