#include "game/mall/purchase/OldPurchaseAreaIndicator.h"

#include "engine/ui/Label.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/interactive/objects/PlaceCaption.h"
#include "game/interactive/purchase/NodeGauge.h"

namespace Tidewell {

void OldPurchaseAreaIndicator::DescribeFields(FieldList<OldPurchaseAreaIndicator>& f) {
  FIELD(_priceText).Required();
  FIELD(_progressSlider).Required();
  FIELD(_preview).Tip("shows what the price buys");
}

void OldPurchaseAreaIndicator::SetPriceText(int price) {
  _priceText->SetText(CashStringExtension::ToStringAsFormattedView(price));
}

void OldPurchaseAreaIndicator::SetProgress(float value) { _progressSlider->SetShare(value); }

void OldPurchaseAreaIndicator::ShowPreview(const SceneObject& soldObject) {
  if (_preview) _preview->Show(soldObject);
}

}  // namespace Tidewell
