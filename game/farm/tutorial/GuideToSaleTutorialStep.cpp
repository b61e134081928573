#include "game/farm/tutorial/GuideToSaleTutorialStep.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenStates.h"
#include "game/farm/market/MarketCashBox.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/states/StateMachine.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/tutorials/steps/PlayerSteps.h"

namespace Tidewell {
namespace {

// A product in flight is nowhere, so a hint is shown only after it has been the right one for this long.
constexpr double SettlingSeconds = 0.6;

}  // namespace

void GuideToSaleTutorialStep::DescribeFields(FieldList<GuideToSaleTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_garden).Required();
  FIELD(_pile).Required().Tip("where the garden's harvest goes");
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
                                        TutorialUIObjectsRegister& objectsRegister) {
  _playerProvider = &playerProvider;
  _objectsRegister = &objectsRegister;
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
  const SceneObject *shown = _isWaitForPurchase ? _payHint.Get() : nullptr, *candidate = nullptr;
  double candidateSince = 0;
  Subscription pointer;
  for (; !IsDone(); co_await NextFrame(token)) {
    const SceneObject* hint = &ChooseHint(player->ProductsHolder());
    if (hint != std::exchange(candidate, hint)) candidateSince = Time::Now();
    if (hint == shown || (shown && Time::Now() < candidateSince + SettlingSeconds)) continue;
    shown = hint;
    co_await PlayAside(*hint, token);
    pointer = hint == &*_putBackHint ? PointAtPutBack(*_objectsRegister) : Subscription();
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

SceneObject& GuideToSaleTutorialStep::ChooseHint(const BaseProductsHolder& hands) const {
  if (_isWaitForPurchase) {
    if (_skipIfPurchased->CanBePaid()) return *_payHint;
    if (_moneyStack && _moneyStack->RxCurrentFinalIncome() > 0) return *_collectHint;
  }
  if (IsSaleUnderWay()) return *_waitHint;
  if (hands.GetCountProducts(_shelf->ProductId()) > 0) return *_stockHint;
  const IReadOnlyState* state = _garden->StateMachine().RxCurrentState().Get();
  const bool isPileEmpty = _pile->FillState() == 0;
  if (isPileEmpty && dynamic_cast<const FarmGardenWaterState*>(state)) {
    if (hands.HasProduct(_waterPile->ProductId())) return *_waterHint;
    if (hands.ProductsCount() == 0) return _waterPile->FillState() > 0 ? *_fetchHint : *_pumpHint;
  }
  if (hands.ProductsCount() > 0) return *_putBackHint;
  if (!isPileEmpty) return *_takeHint;
  return dynamic_cast<const FarmGardenSeedState*>(state) ? *_sowHint : *_harvestHint;
}

}  // namespace Tidewell
