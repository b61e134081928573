#pragma once
#include "game/tutorials/steps/GuideTutorialStep.h"

namespace Tidewell {

class BasePurchaseArea;
class CurrencyStack;
class FarmGardenZone;
class MarketCashBox;
class MarketStorage;
class ProductsStorage;

// Leads the player from an empty field to money, from whatever state the farm is in. Completes when money lies at the
// stall. With `_isWaitForPurchase` it also leads him to collect the money and pay, and only the purchase completes it.
class GuideToSaleTutorialStep : public GuideTutorialStep {
 public:
  DECLARE_FIELDS(GuideToSaleTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;
  Hint FindHint(const PlayerCharacter& player) const override;

 private:
  bool IsSaleUnderWay() const;
  // The first plot in that state; null if there is none.
  template <class TState>
  const SceneObject* FindPlot() const;

  Link<FarmGardenZone> _field;
  Link<ProductsStorage> _pile;
  Link<ProductsStorage> _waterPile;
  Link<MarketCashBox> _cashBox;
  Link<MarketStorage> _shelf;
  Link<CurrencyStack> _moneyStack;
  Link<BasePurchaseArea> _purchaseArea;
  bool _isWaitForPurchase = false;
  Link<SceneObject> _sowHint{"../../Hints/Sow"};
  Link<SceneObject> _pumpHint{"../../Hints/Pump"};
  Link<SceneObject> _fetchHint{"../../Hints/Fetch"};
  Link<SceneObject> _waterHint{"../../Hints/Water"};
  Link<SceneObject> _harvestHint{"../../Hints/Harvest"};
  Link<SceneObject> _putBackHint{"../../Hints/PutBack"};
  Link<SceneObject> _takeHint{"../../Hints/Take"};
  Link<SceneObject> _stockHint{"../../Hints/Stock"};
  Link<SceneObject> _waitHint{"../../Hints/Wait"};
  Link<SceneObject> _collectHint{"../../Hints/Collect"};
  Link<SceneObject> _payHint{"../../Hints/Pay"};
};

}  // namespace Tidewell
