#pragma once
#include "game/tutorials/steps/GuideTutorialStep.h"

namespace Tidewell {

class BaseProductContainer;
class OldCashBox;
class Shop;

// Leads the player to stock a shelf and to serve at the cash box. Completes when money lies there, or a cashier serves.
class GuideToShopSaleTutorialStep : public GuideTutorialStep {
 public:
  DECLARE_FIELDS(GuideToShopSaleTutorialStep);

 protected:
  Hint FindHint(const PlayerCharacter& player) const override;

 private:
  Link<Shop> _shop;
  Link<BaseProductContainer> _shelf;
  Link<OldCashBox> _cashBox;
  Link<SceneObject> _takeHint;
  Link<SceneObject> _stockHint;
  Link<SceneObject> _serveHint;
  Link<SceneObject> _putBackHint;
};

}  // namespace Tidewell
