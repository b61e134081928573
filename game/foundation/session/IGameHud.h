#pragma once
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

// The heads-up screen of the current level, as shared features see it. Each mode binds one GameHud<> for its screen.
struct IGameHud {
  virtual ~IGameHud() = default;
  // Loads the screen and starts to show it.
  virtual Task<> LoadAndShow() = 0;
  virtual bool IsShowing() const = 0;
  // Does nothing while the screen isn't loaded.
  virtual void SetCurrenciesVisible(bool isVisible) = 0;
  // Shows the texts of `timeLeft` in the first free countdown slot; does nothing without one or without the screen.
  virtual void StartBuffTimer(BuffType type, const Subject<std::string>& timeLeft) = 0;
  // Frees the slot that shows the type, if any.
  virtual void EndBuffTimer(BuffType type) = 0;
};

}  // namespace Tidewell
