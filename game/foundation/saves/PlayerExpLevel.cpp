/*
 * Registers the saved experience record and looks up its income bonus by currency. No field may be
 * negative, so a loaded bonus can't turn into a penalty.
 */
#include "game/foundation/saves/PlayerExpLevel.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void PlayerExpLevel::DescribeFields(FieldList<PlayerExpLevel>& f) {
  FIELD(CurrentExpLevelIndex).NonNegative();
  FIELD(ExpCollectedAtCurrentLevel).NonNegative();
  FIELD(ClaimedRewardsCount).NonNegative();
  FIELD(PlayerMoveSpeedAdd).NonNegative();
  FIELD(PlayerProductsCapacityAdd).NonNegative();
  FIELD(PlayerIncomeModifierAdd).NonNegative();
  FIELD(PlayerMetaIncomeModifierAdd).NonNegative();
  FIELD(PlayerCoinsIncomeModifierAdd).NonNegative();
}

// Each supported currency has its own bonus: a PlayerIncomeModifierAdd of 0.1 yields 0.1 for Money
// and leaves Meta and Coins alone.
Decimal PlayerExpLevel::GetPlayerCurrenciesIncomeModifier(ConsumableCurrencyTypes currencyType) const {
  switch (currencyType) {
    case ConsumableCurrencyTypes::Money: return PlayerIncomeModifierAdd;
    case ConsumableCurrencyTypes::Meta: return PlayerMetaIncomeModifierAdd;
    case ConsumableCurrencyTypes::Coins: return PlayerCoinsIncomeModifierAdd;
    // Crystals and None end here; as the result is an added fraction, 0 means no bonus.
    default:
      CoreLogger::LogError("PlayerExpLevel",
                           Format("Cannot get income modifier value for {0} currency type.", currencyType));
      return 0;
  }
}

}  // namespace Tidewell
