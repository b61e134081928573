#pragma once
#include "game/Game.h"

namespace Tidewell {

// One contribution to the player's stats. PlayerStatsController sums all bound sources.
struct IPlayerStatsSource {
  virtual ~IPlayerStatsSource() = default;
  virtual float CurrentMoveSpeedBonus() const = 0;
  virtual int CurrentProductsCapacityBonus() const = 0;
  // Fractions: 0.25 means +25%.
  virtual Decimal CurrentIncomeBonusPercent() const = 0;
  virtual Decimal CurrentMetaIncomeBonusPercent() const = 0;
  virtual Decimal CurrentCoinsIncomeBonusPercent() const = 0;
  virtual const Signal& StatsChanged() const = 0;
  // Both are called by PlayerStatsController.
  virtual void Initialize() = 0;
  virtual void Dispose() = 0;
};

}  // namespace Tidewell
