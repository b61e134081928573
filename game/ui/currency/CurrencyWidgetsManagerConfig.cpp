#include "game/ui/currency/CurrencyWidgetsManagerConfig.h"

namespace Tidewell {

void CurrencyWidgetsManagerConfig::DescribeFields(FieldList<CurrencyWidgetsManagerConfig>& f) {
  FIELD(_flyWidgetCellWidth).Range(0, 1080).Tip("units of the canvas for each");
  FIELD(_flyWidgetCellSpacing).Range(0, 1080).Tip("and between them");
}

}  // namespace Tidewell
