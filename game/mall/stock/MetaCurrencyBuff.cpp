/*
 * Offers a bonus of Meta currency that equals the best order reward among the warehouse's open
 * gates. LoadPopup fixes the amount in _offeredPrize and shows it, and OnBuffCollected pays out
 * that stored amount, so loading has to come first.
 */
#include "game/mall/stock/MetaCurrencyBuff.h"

#include "framework/core/util/CoreLogger.h"
#include "game/economy/boosts/BuffView.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/StockPurchaseAreas.h"

namespace Tidewell {

void MetaCurrencyBuffStrategy::Construct(PanelLoader<MetaCurrencyBuffPopup>& popupLoader,
                                         Mall::LevelDecorator& levelDecorator) {
  _popupLoader = &popupLoader;
  _levelDecorator = &levelDecorator;
}

int MetaCurrencyBuffStrategy::GetPrize() const {
  if (const Stock* stock = _levelDecorator->FindStock()) {
    int prize = 0;
    // Takes the largest reward, not the sum: open gates with 40 and 60 and a closed one with 90
    // give 60. Without an open gate it is 0.
    for (const GateOrderController* gate : stock->GateOrderControllers()) {
      if (gate->IsOpenGate()) prize = std::max(prize, gate->GetMetaCurrencyReward());
    }
    return prize;
  }
  CoreLogger::LogError("MetaCurrencyBuffStrategy", "Stock is not built yet, cannot calculate meta currency buff value");
  return 0;
}

Task<Ref<BaseBuffPopup>> MetaCurrencyBuffStrategy::LoadPopup() {
  // Stored before the wait, so a gate that opens meanwhile cannot make the payout differ from the
  // number shown.
  _offeredPrize = GetPrize();
  const Ref<MetaCurrencyBuffPopup> popup = co_await _popupLoader->LoadPanel();
  if (popup) popup->SetMetaCount(_offeredPrize);
  co_return popup;
}

void MetaCurrencyBuffStrategy::OnBuffCollected() {
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Meta, _offeredPrize,
                                {"Meta currency buff collected", EnumName(Type()), _view->Owner().Position()});
  _state = BuffLifecycleState::Collected;
  ReleaseSpawnPoint();
  StartCooldown();
}

}  // namespace Tidewell
