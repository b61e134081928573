/*
 * Picks the hint for a player's first sale from the present state of the shelf, the hands, the
 * visitors and the cash box. Nothing is remembered between calls, so the hint can go back a stage
 * when the shelf runs empty.
 */
#include "game/mall/tutorial/GuideToShopSaleTutorialStep.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {

void GuideToShopSaleTutorialStep::DescribeFields(FieldList<GuideToShopSaleTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_shop).Required();
  FIELD(_shelf).Required();
  FIELD(_cashBox).Required();
  FIELD(_takeHint).Required();
  FIELD(_stockHint).Required();
  FIELD(_serveHint).Required();
  FIELD(_putBackHint).Required();
}

GuideTutorialStep::Hint GuideToShopSaleTutorialStep::FindHint(const PlayerCharacter& player) const {
  // The only empty hint, and so the end of the step.
  if (_cashBox->IsAutomated() || _cashBox->CurrencyStack().RxCurrentFinalIncome() > 0) return {};
  if (_shelf->CanInteractWithWorker(player)) return *_stockHint;
  // Tested after the shelf, so these are products that it does not take from the player now.
  if (player.ProductsHolder().ProductsCount() > 0) return *_putBackHint;
  const auto isBuying = [](const Ref<ShopVisitorModel>& visitor) {
    return visitor->Character().ProductsHolder().ProductsCount() > 0;
  };
  const ShopVisitors& visitors = _shop->Visitors();
  // A visitor who carries goods still has to pay. With an empty shelf and one such visitor, the
  // player is sent to serve, not to fetch more.
  const bool isSaleUnderWay = _shelf->CurrentFill() > 0 || std::any_of(visitors.begin(), visitors.end(), isBuying);
  return isSaleUnderWay ? *_serveHint : *_takeHint;
}

}  // namespace Tidewell
