#include "game/farm/tutorial/GuideToSaleTutorialStep.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenStates.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/states/StateMachine.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/tutorial/GardenSteps.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/tutorials/steps/PlayerSteps.h"

namespace Tidewell {
namespace {

// A product in flight is nowhere, so a hint is shown only after it has been the right one for this long.
constexpr double SettlingSeconds = 0.6;

}  // namespace

void GuideToSaleTutorialStep::DescribeFields(FieldList<GuideToSaleTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_field).Required();
  FIELD(_pile).Required().Tip("where the field's harvest goes");
  FIELD(_waterPile).Required();
  FIELD(_cashBox).Required();
  FIELD(_shelf).Required();
  FIELD(_moneyStack).Tip("if set, the step waits for money here");
  FIELD(_skipIfPurchased).Required();
  FIELD(_isWaitForPurchase);
  FIELD(_sowHint);
  FIELD(_pumpHint);
  FIELD(_fetchHint).Tip("shown while water lies ready");
  FIELD(_waterHint);
  FIELD(_harvestHint);
  FIELD(_putBackHint);
  FIELD(_takeHint);
  FIELD(_stockHint);
  FIELD(_waitHint).Tip("shown while a customer comes or pays");
  FIELD(_collectHint);
  FIELD(_payHint);
}

void GuideToSaleTutorialStep::Construct(ILazyPlayerInstanceProvider& playerProvider,
                                        TutorialUIObjectsRegister& objectsRegister,
                                        TutorialTargetShower& targetShower) {
  _playerProvider = &playerProvider;
  _objectsRegister = &objectsRegister;
  _targetShower = &targetShower;
}

Task<> GuideToSaleTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  const auto player = co_await WaitForPlayer(_playerProvider, token);
  // A garden zone or a cash box whose configuration is missing never starts.
  co_await WaitUntil(
      [this] {
        return _skipIfPurchased->IsPurchased() ||
               (_pile->IsInitialized() && _waterPile->IsInitialized() && _shelf->IsInitialized());
      },
      token);
  // The step can begin between the emptying of the money stack and the booking of its money, when the balance is 0.
  Hint shown{_isWaitForPurchase ? _payHint.Get() : nullptr}, candidate;
  double candidateSince = 0;
  Subscription pointer;
  for (; !IsDone(); co_await NextFrame(token)) {
    const Hint hint = ChooseHint(player->ProductsHolder());
    if (hint != std::exchange(candidate, hint)) candidateSince = Time::Now();
    if (hint == shown || (shown.Steps && Time::Now() < candidateSince + SettlingSeconds)) continue;
    shown = hint;
    co_await PlayAside(*hint.Steps, token);
    if (hint.Plot) PointAtPlace(hint.Plot->Owner(), *_targetShower);
    pointer = hint.Steps == _putBackHint.Get() ? PointAtPutBack(*_objectsRegister) : Subscription();
  }
}

bool GuideToSaleTutorialStep::IsDone() const {
  if (_skipIfPurchased->IsPurchased()) return true;
  if (_isWaitForPurchase) return false;
  return _moneyStack ? _moneyStack->RxCurrentFinalIncome() > 0 : IsSaleUnderWay();
}

bool GuideToSaleTutorialStep::IsSaleUnderWay() const {
  const auto hasGoods = [](VisitorCharacter* customer) { return customer->ProductsHolder().ProductsCount() > 0; };
  const auto& queue = _cashBox->RxVisitorsQueue();
  return _shelf->FillState() > 0 || std::any_of(queue.begin(), queue.end(), hasGoods);
}

GuideToSaleTutorialStep::Hint GuideToSaleTutorialStep::ChooseHint(const BaseProductsHolder& hands) const {
  if (_isWaitForPurchase) {
    if (_skipIfPurchased->CanBePaid()) return {_payHint.Get()};
    if (_moneyStack && _moneyStack->RxCurrentFinalIncome() > 0) return {_collectHint.Get()};
  }
  if (IsSaleUnderWay()) return {_waitHint.Get()};
  if (hands.GetCountProducts(_shelf->ProductId()) > 0) return {_stockHint.Get()};
  const FarmGarden* dry = FindPlot<FarmGardenWaterState>();
  if (dry && hands.HasProduct(_waterPile->ProductId())) return {_waterHint.Get(), dry};
  if (hands.ProductsCount() > 0) return {_putBackHint.Get()};
  if (const FarmGarden* ripe = FindPlot<FarmGardenHarvestState>()) return {_harvestHint.Get(), ripe};
  if (_pile->FillState() > 0) return {_takeHint.Get()};
  if (const FarmGarden* empty = FindPlot<FarmGardenSeedState>()) return {_sowHint.Get(), empty};
  if (dry) return {_waterPile->FillState() > 0 ? _fetchHint.Get() : _pumpHint.Get()};
  return {_harvestHint.Get(), FindPlot<FarmGardenGrowthState>()};
}

template <class TState>
const FarmGarden* GuideToSaleTutorialStep::FindPlot() const {
  for (const FarmGarden* plot : _field->ActiveGardens())
    if (dynamic_cast<const TState*>(plot->StateMachine().RxCurrentState().Get())) return plot;
  return nullptr;
}

}  // namespace Tidewell
