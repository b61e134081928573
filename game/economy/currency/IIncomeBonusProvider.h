#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// A bonus on produced income, such as the monthly card's. A module may have no provider; then there is no bonus.
struct IIncomeBonusProvider {
  virtual ~IIncomeBonusProvider() = default;
  // A fraction: 0.2 means that income is multiplied by 1.2.
  virtual Decimal GetIncomeBonusPercent(ConsumableCurrencyTypes currencyType) const = 0;
  // Whether there is a bonus now. The fractions change only together with it.
  virtual const Property<bool>& RxHasIncomeBonus() const = 0;
};

}  // namespace Tidewell
