/*
 * Shows one part of a price as an icon and an amount, which is formatted as cash text before it
 * reaches the label. Both links are required fields.
 */
#include "game/farm/purchase/PurchaseAreaCostCell.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/util/CashStringExtension.h"

namespace Tidewell {

void PurchaseAreaCostCell::DescribeFields(FieldList<PurchaseAreaCostCell>& f) {
  FIELD(_view).Required();
  FIELD(_text).Required();
}

void PurchaseAreaCostCell::SetView(const std::string& icon) { _view->SetIcon(icon); }

void PurchaseAreaCostCell::SetCost(int amount) { _text->SetText(CashStringExtension::ToStringAsFormattedView(amount)); }

}  // namespace Tidewell
