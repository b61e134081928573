#pragma once
#include "game/Game.h"

namespace Tidewell {

// The heads-up screen of the current level, as shared features see it. Each mode binds one GameHud<> for its screen.
struct IGameHud {
  virtual ~IGameHud() = default;
  // Loads the screen and starts to show it.
  virtual Task<> LoadAndShow() = 0;
  virtual bool IsShowing() const = 0;
  // Does nothing while the screen isn't loaded.
  virtual void SetCurrenciesVisible(bool isVisible) = 0;
};

}  // namespace Tidewell
