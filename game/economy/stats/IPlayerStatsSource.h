#pragma once
#include "game/Game.h"

namespace Tidewell {

// Something that adds to what the player is able to do. All of them together make the player's stats.
struct IPlayerStatsSource {
  virtual ~IPlayerStatsSource() = default;
  virtual float CurrentMoveSpeedBonus() const = 0;
  virtual int CurrentProductsCapacityBonus() const = 0;
  // Fractions: 0.25 is a quarter more.
  virtual Decimal CurrentIncomeBonusPercent() const = 0;
  virtual Decimal CurrentMetaIncomeBonusPercent() const = 0;
  virtual Decimal CurrentCoinsIncomeBonusPercent() const = 0;
  virtual const Signal& StatsChanged() const = 0;
  // The PlayerStatsController calls both.
  virtual void Initialize() = 0;
  virtual void Dispose() = 0;
};

}  // namespace Tidewell
