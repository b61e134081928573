#pragma once
#include "game/Game.h"

namespace Tidewell {

// The level of an upgradable hex, as shown by HexLevelIndicatorView.
struct IHexLevelStateProvider {
  virtual ~IHexLevelStateProvider() = default;
  virtual const Property<bool>& RxCanUpgrade() const = 0;
  // Emits after each upgrade: true if it completed a range.
  virtual const Subject<bool>& ObsUpgraded() const = 0;
  // The number of completed ranges.
  virtual int CurrentRangeIndex() const = 0;
};

}  // namespace Tidewell
