/*
 * Binds the cell width and spacing used for flying gains, each limited to 0 through 1080.
 */
#include "game/ui/currency/CurrencyWidgetsManagerConfig.h"

namespace Tidewell {

void CurrencyWidgetsManagerConfig::DescribeFields(FieldList<CurrencyWidgetsManagerConfig>& f) {
  FIELD(_flyWidgetCellWidth).Range(0, 1080).Tip("canvas units");
  FIELD(_flyWidgetCellSpacing).Range(0, 1080).Tip("canvas units");
}

}  // namespace Tidewell
