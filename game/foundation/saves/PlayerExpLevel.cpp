#include "game/foundation/saves/PlayerExpLevel.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void PlayerExpLevel::DescribeFields(FieldList<PlayerExpLevel>& f) {
  FIELD(CurrentExpLevelIndex);
  FIELD(ExpCollectedAtCurrentLevel);
  FIELD(ClaimedRewardsCount);
  FIELD(PlayerMoveSpeedAdd);
  FIELD(PlayerProductsCapacityAdd);
  FIELD(PlayerIncomeModifierAdd);
  FIELD(PlayerMetaIncomeModifierAdd);
  FIELD(PlayerCoinsIncomeModifierAdd);
}

Decimal PlayerExpLevel::GetPlayerCurrenciesIncomeModifier(ConsumableCurrencyTypes currencyType) const {
  switch (currencyType) {
    case ConsumableCurrencyTypes::Money: return PlayerIncomeModifierAdd;
    case ConsumableCurrencyTypes::Meta: return PlayerMetaIncomeModifierAdd;
    case ConsumableCurrencyTypes::Coins: return PlayerCoinsIncomeModifierAdd;
    default:
      CoreLogger::LogError("PlayerExpLevel",
                           Format("Cannot get income modifier value for {0} currency type.", currencyType));
      return 0;
  }
}

}  // namespace Tidewell
