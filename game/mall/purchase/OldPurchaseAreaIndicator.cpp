#include "game/mall/purchase/OldPurchaseAreaIndicator.h"

#include "engine/ui/widgets/Label.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/interactive/objects/PlaceCaption.h"
#include "game/interactive/purchase/NodeGauge.h"

namespace Tidewell {

void OldPurchaseAreaIndicator::DescribeFields(FieldList<OldPurchaseAreaIndicator>& f) {
  FIELD(_price).Required().Tip("hidden when nothing is left to pay");
  FIELD(_priceText).Required();
  FIELD(_progressSlider).Required();
  FIELD(_preview).Tip("shows what the price buys");
  FIELD(_playerTrigger).Tip("the preview is hidden while the player stands in it");
}

void OldPurchaseAreaIndicator::Created() {
  if (!_preview || !_playerTrigger) return;
  // The price rises above the player's head, where the preview would cover it.
  _visits = _playerTrigger->RxIsPlayerInZone().SubscribeToChanges([this](bool isInside) {
    if (_preview) _preview->Owner().SetActive(!isInside);
  });
}

void OldPurchaseAreaIndicator::SetPriceText(int price) {
  _priceText->SetText(CashStringExtension::ToStringAsFormattedView(price));
  _price->SetActive(price > 0);
}

void OldPurchaseAreaIndicator::SetProgress(float value) { _progressSlider->SetShare(value); }

void OldPurchaseAreaIndicator::ShowPreview(const SceneObject& soldObject) {
  if (_preview) _preview->Show(soldObject);
}

}  // namespace Tidewell
