#pragma once
#include "game/tutorials/steps/ScreenSteps.h"

namespace Tidewell {

class BaseProductsHolder;
class BasePurchaseArea;
class CurrencyStack;
class FarmGarden;
class FarmGardenZone;
struct ILazyPlayerInstanceProvider;
class MarketCashBox;
class MarketStorage;
class ProductsStorage;
class TutorialTargetShower;

// Leads the player to stock a shelf with a field's product, from whatever state the farm is in: if the harvest is gone,
// it leads through growing another on all plots. Completes when the shelf is stocked or, if `_moneyStack` is set, when
// money lies there. It also completes once `_skipIfPurchased` is bought, which shows that the player has sold before.
// With `_isWaitForPurchase` only that purchase completes it, and it also leads the player to collect his money and pay;
// the steps before it must then show the same as `_payHint`.
//
// A hint is an inactive object with steps that complete at once, such as an arrow and a message. Those about a plot
// have no arrow: the step points at the plot.
class GuideToSaleTutorialStep : public BaseScreenTutorialStep {
 public:
  using Super = BaseScreenTutorialStep;
  DECLARE_FIELDS(GuideToSaleTutorialStep);
  void Construct(ILazyPlayerInstanceProvider& playerProvider, TutorialUIObjectsRegister& objectsRegister,
                 TutorialTargetShower& targetShower);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  struct Hint {
    const SceneObject* Steps = nullptr;
    const FarmGarden* Plot = nullptr;  // to point at
    bool operator==(const Hint&) const = default;
  };

  bool IsDone() const;
  bool IsSaleUnderWay() const;
  Hint ChooseHint(const BaseProductsHolder& hands) const;
  // The first plot in that state; null if there is none.
  template <class TState>
  const FarmGarden* FindPlot() const;

  Link<FarmGardenZone> _field;
  Link<ProductsStorage> _pile;
  Link<ProductsStorage> _waterPile;
  Link<MarketCashBox> _cashBox;
  Link<MarketStorage> _shelf;
  Link<CurrencyStack> _moneyStack;
  Link<BasePurchaseArea> _skipIfPurchased;
  bool _isWaitForPurchase = false;
  Link<SceneObject> _sowHint{"../Hints/Sow"};
  Link<SceneObject> _pumpHint{"../Hints/Pump"};
  Link<SceneObject> _fetchHint{"../Hints/Fetch"};
  Link<SceneObject> _waterHint{"../Hints/Water"};
  Link<SceneObject> _harvestHint{"../Hints/Harvest"};
  Link<SceneObject> _putBackHint{"../Hints/PutBack"};
  Link<SceneObject> _takeHint{"../Hints/Take"};
  Link<SceneObject> _stockHint{"../Hints/Stock"};
  Link<SceneObject> _waitHint{"../Hints/Wait"};
  Link<SceneObject> _collectHint{"../Hints/Collect"};
  Link<SceneObject> _payHint{"../Hints/Pay"};

  ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  const TutorialUIObjectsRegister* _objectsRegister = nullptr;
  TutorialTargetShower* _targetShower = nullptr;
};

}  // namespace Tidewell
