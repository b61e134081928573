#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/mall/hud/OldGameScreen.h"

namespace Tidewell {

// Calls `action` once, when the screen is first shown: inside this call if it is shown already.
[[nodiscard]] inline Subscription WaitForGameScreenToBeShown(const PanelLoader<OldGameScreen>& loader,
                                                             std::function<void()> action) {
  return loader.State()
      .AsStream()
      .Where([](PanelLoaderState state) { return state == PanelLoaderState::Showing; })
      .First()
      .Subscribe([action = std::move(action)](PanelLoaderState) { action(); });
}

// True from the start of the load until the panel has hidden.
inline bool IsInUse(const IPanelLoader& loader) { return loader.State().Get() != PanelLoaderState::Unloaded; }

inline void HideIfLoaded(const IPanelLoader& loader) {
  if (Panel* panel = loader.GetPanel()) panel->Hide();
}

}  // namespace Tidewell
