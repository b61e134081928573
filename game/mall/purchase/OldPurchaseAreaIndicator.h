#pragma once
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class CancellablePlayerTrigger;
class NodeGauge;
class PlaceCaptionView;

// Shows the remaining price of a mall's purchase area, the share already paid, and what the price buys.
class OldPurchaseAreaIndicator : public Component {
 public:
  DECLARE_FIELDS(OldPurchaseAreaIndicator);
  void Created() override;

  // Hides the price if it is 0: a paid area may stay open.
  void SetPriceText(int price);
  // From 0 to 1.
  void SetProgress(float value);
  // Shows the PlaceCaption that applies to `soldObject`, if there is one.
  void ShowPreview(const SceneObject& soldObject);

 private:
  Link<SceneObject> _price;
  Link<Label> _priceText;
  Link<NodeGauge> _progressSlider;
  Link<PlaceCaptionView> _preview;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Subscription _visits;
};

}  // namespace Tidewell
