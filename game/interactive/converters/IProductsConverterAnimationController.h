#pragma once
#include "game/Game.h"

namespace Tidewell {

// Shows the work of a converter.
struct IProductsConverterAnimationController {
  virtual ~IProductsConverterAnimationController() = default;
  // Called when a conversion starts. The token is cancelled when the strategy is disposed.
  virtual void PlayProductionAnimation(TimeSpan targetTime, CancellationToken token) = 0;
  // Called when a conversion has finished; the next one may start in the same frame.
  virtual void PlayCooldownEffect() = 0;
};

}  // namespace Tidewell
