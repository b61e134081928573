/*
 * Lets debug code change the income bonuses at run time by acting as one more stats source. A
 * setter stores the bonus and signals the change, and a listener then reads the new value through
 * the getters. It adds nothing to speed or capacity.
 */
#pragma once
#include "game/Game.h"
#include "game/economy/stats/IPlayerStatsSource.h"

namespace Tidewell {

// Stats source for debug income multipliers. A multiplier of 1.5 is a bonus of 0.5.
class PlayerStatsDebugSource : public Object, public IPlayerStatsSource {
 public:
  void SetIncomeMultiplier(Decimal multiplier) { Set(_incomeBonus, multiplier); }
  void SetMetaIncomeMultiplier(Decimal multiplier) { Set(_metaIncomeBonus, multiplier); }
  void SetCoinsIncomeMultiplier(Decimal multiplier) { Set(_coinsIncomeBonus, multiplier); }

  void Initialize() override {}
  void Dispose() override { _statsChanged.Dispose(); }
  float CurrentMoveSpeedBonus() const override { return 0; }
  int CurrentProductsCapacityBonus() const override { return 0; }
  Decimal CurrentIncomeBonusPercent() const override { return _incomeBonus; }
  Decimal CurrentMetaIncomeBonusPercent() const override { return _metaIncomeBonus; }
  Decimal CurrentCoinsIncomeBonusPercent() const override { return _coinsIncomeBonus; }
  const Signal& StatsChanged() const override { return _statsChanged; }

 private:
  // A multiplier of 1 gives a bonus of 0, which takes this source out of the sum again. The bonus
  // is stored before the signal, because listeners read it while they handle the signal.
  void Set(Decimal& bonus, Decimal multiplier) {
    bonus = multiplier - 1;
    _statsChanged.Send();
  }
  Decimal _incomeBonus, _metaIncomeBonus, _coinsIncomeBonus;
  Signal _statsChanged;
};

}  // namespace Tidewell
