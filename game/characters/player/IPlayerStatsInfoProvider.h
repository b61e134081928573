#pragma once
#include "game/Game.h"

namespace Tidewell {

// The player's current stats as observables, including boosts.
struct IPlayerStatsInfoProvider {
  virtual ~IPlayerStatsInfoProvider() = default;
  virtual const Property<float>& RxCurrentMoveSpeed() const = 0;  // units a second
  virtual const Property<int>& RxCurrentProductsCapacity() const = 0;
  // Fractions: 0.25 means +25%.
  virtual const Property<Decimal>& RxCurrentIncomeBonusPercent() const = 0;
  virtual const Property<Decimal>& RxCurrentMetaIncomeBonusPercent() const = 0;
  virtual const Property<Decimal>& RxCurrentCoinsIncomeBonusPercent() const = 0;
};

}  // namespace Tidewell
