#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// The player's experience in the mall and the bonuses that its rewards have added. Bound by itself in the boot
// container, because producing hexes read it in every mode: the farm binds an empty record, the mall its saved one.
struct PlayerExpLevel {
  DECLARE_FIELDS(PlayerExpLevel);
  int CurrentExpLevelIndex = 0;
  int ExpCollectedAtCurrentLevel = 0;
  int ClaimedRewardsCount = 0;
  float PlayerMoveSpeedAdd = 0;
  int PlayerProductsCapacityAdd = 0;
  Decimal PlayerIncomeModifierAdd;
  Decimal PlayerMetaIncomeModifierAdd;
  Decimal PlayerCoinsIncomeModifierAdd;

  // A fraction: 0.1 adds 10 %. Logs an error and returns 0 for currencies other than Money, Meta and Coins.
  Decimal GetPlayerCurrenciesIncomeModifier(ConsumableCurrencyTypes currencyType) const;
};

}  // namespace Tidewell
