#pragma once
#include "game/Game.h"

namespace Tidewell {

struct IProductsConverterStatsProvider {
  virtual ~IProductsConverterStatsProvider() = default;
  // Duration of one conversion. Read again for each, so a change applies from the next conversion.
  virtual TimeSpan ProductionTime() const = 0;
};

}  // namespace Tidewell
