/*
 * Picks the one hint that fits the present state of the farm, from sowing to payment. FindHint
 * holds no progress of its own: it derives the hint from the plots, the piles, the player's hands,
 * the shelf, the queue and the money, so the player may start anywhere or do things out of order.
 * Its tests run from the end of the chain back to its beginning, and the first that fits wins, so
 * their order matters.
 */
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
#include "game/interactive/objects/CurrencyStack.h"

namespace Tidewell {

void GuideToSaleTutorialStep::DescribeFields(FieldList<GuideToSaleTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_field).Required();
  FIELD(_pile).Required().Tip("where the field's harvest goes");
  FIELD(_waterPile).Required();
  FIELD(_cashBox).Required();
  FIELD(_shelf).Required();
  FIELD(_moneyStack).Required();
  FIELD(_purchaseArea).Required().Tip("once it is bought, nobody needs this step");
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

Task<> GuideToSaleTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // A garden zone or a cash box whose configuration is missing never starts.
  co_await WaitUntil(
      [this] {
        // A bought area ends this wait even if the storages never start. FindHint then returns at
        // its first decision, before it reads any of them.
        return _purchaseArea->IsPurchased() ||
               (_pile->IsInitialized() && _waterPile->IsInitialized() && _shelf->IsInitialized());
      },
      token);
  co_await GuideTutorialStep::DoAndWaitProtectedAsync(token);
}

GuideTutorialStep::Hint GuideToSaleTutorialStep::FindHint(const PlayerCharacter& player) const {
  const bool isMoneyReady = _moneyStack->RxCurrentFinalIncome() > 0;
  // The empty hint stands for the goal being reached. Ready money is enough unless the step must
  // wait for the purchase.
  if (_purchaseArea->IsPurchased() || (isMoneyReady && !_isWaitForPurchase)) return {};
  if (_purchaseArea->CanBePaid()) return *_payHint;
  if (isMoneyReady) return *_collectHint;
  if (IsSaleUnderWay()) return *_waitHint;

  const BaseProductsHolder& hands = player.ProductsHolder();
  // Goods for the shelf come before any work in the field, since they are the nearest to a sale.
  if (hands.HasProduct(_shelf->ProductId())) return *_stockHint;
  const SceneObject* dry = FindPlot<FarmGardenWaterState>();
  if (dry && hands.HasProduct(_waterPile->ProductId())) return {*_waterHint, dry};
  // Here the hands hold something of no use now, such as water when no plot is dry.
  if (hands.ProductsCount() > 0) return *_putBackHint;

  if (const SceneObject* ripe = FindPlot<FarmGardenHarvestState>()) return {*_harvestHint, ripe};
  // One harvest of all plots is one sale.
  if (_pile->FillState() == 0) {
    if (const SceneObject* empty = FindPlot<FarmGardenSeedState>()) return {*_sowHint, empty};
    // Carrying water is reached only with empty hands; water already in the pile saves the
    // pumping.
    if (dry) return _waterPile->FillState() > 0 ? *_fetchHint : *_pumpHint;
  }
  // Growing plots are awaited before the pile is emptied. With 3 products in the pile and one plot
  // still growing, the hint points at that plot; once nothing grows or is ripe, the take hint
  // follows.
  if (const SceneObject* growing = FindPlot<FarmGardenGrowthState>()) return {*_harvestHint, growing};
  return *_takeHint;
}

bool GuideToSaleTutorialStep::IsSaleUnderWay() const {
  const auto hasGoods = [](VisitorCharacter* customer) { return customer->ProductsHolder().ProductsCount() > 0; };
  const auto& queue = _cashBox->RxVisitorsQueue();
  // The queue counts too, because a customer may have taken the last product off the shelf and not
  // yet have paid.
  return _shelf->FillState() > 0 || std::any_of(queue.begin(), queue.end(), hasGoods);
}

template <class TState>
const SceneObject* GuideToSaleTutorialStep::FindPlot() const {
  // A plot without a current state is skipped, since dynamic_cast of a null pointer gives null.
  for (const FarmGarden* plot : _field->ActiveGardens())
    if (dynamic_cast<const TState*>(plot->StateMachine().RxCurrentState().Get())) return &plot->Owner();
  return nullptr;
}

}  // namespace Tidewell
