/*
 * Finds the hint for a condition by searching composites recursively, wording the earned-currency
 * condition itself and leaving the rest to GetModeHint.
 */
#include "game/ui/hud/BaseLockHints.h"

#include "game/conditions/GameConditionsController.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/foundation/util/CashStringExtension.h"

namespace Tidewell {

std::string BaseLockHints::GetHint(const BaseStaticConditionData& condition) const {
  if (const auto* composite = dynamic_cast<const CompositeConditionData*>(&condition)) {
    for (const auto& part : composite->ConditionsData()) {
      if (!part || _conditionsController->ObserveCondition(*part)) continue;
      // An unmet part without words does not end the search; the next unmet part gets its turn.
      if (std::string hint = GetHint(*part); !hint.empty()) return hint;
    }
  }
  if (const auto* earned = dynamic_cast<const CurrencyAccumulatedConditionData*>(&condition))
    return Format("Opens when you have earned {0}",
                  CashStringExtension::ToStringAsFormattedView(earned->TargetAccumulatedCurrency()));
  // A composite whose parts gave no hint also arrives here, so the mode can word it as a whole.
  return GetModeHint(condition);
}

}  // namespace Tidewell
