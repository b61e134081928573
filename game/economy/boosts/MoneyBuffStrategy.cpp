/*
 * Pays out a boost in Money at once. LoadPopup fixes the prize and shows it, and OnBuffCollected
 * later pays that same amount, so LoadPopup must come first.
 */
#include "game/economy/boosts/MoneyBuffStrategy.h"

#include "engine/core/Rounding.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"

namespace Tidewell {

void MoneyBuffStrategy::Construct(PanelLoader<MoneyBuffPopup>& popupLoader,
                                  MaxPurchaseZonePriceService& maxPurchaseZonePriceService) {
  _popupLoader = &popupLoader;
  _maxPurchaseZonePriceService = &maxPurchaseZonePriceService;
}

int MoneyBuffStrategy::GetBuffMoneyCount() const {
  const int highestPrice = _maxPurchaseZonePriceService->GetMaxPurchaseZonePrice(ConsumableCurrencyTypes::Money);
  // A highest price of 333 and a power of 1.5 give 499.5, paid as 499; with no unlocked purchase
  // the prize is 0.
  return Round::Truncate(Decimal(highestPrice) * Decimal(_config.BuffPowerInPercents));
}

Task<Ref<BaseBuffPopup>> MoneyBuffStrategy::LoadPopup() {
  // Stored before the wait, so a price level that rises during loading cannot make the payment
  // differ from the popup.
  _offeredPrize = GetBuffMoneyCount();
  const Ref<MoneyBuffPopup> popup = co_await _popupLoader->LoadPanel();
  if (popup) popup->SetGoldCount(_offeredPrize);
  co_return popup;
}

void MoneyBuffStrategy::OnBuffCollected() {
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Money, _offeredPrize,
                                {"Money buff collected", EnumName(Type()), _view->Owner().Position()});
  _state = BuffLifecycleState::Collected;
  ReleaseSpawnPoint();
  // Nothing lasts on the player, so the cooldown follows directly, without ExpiredOnPlayer.
  StartCooldown();
}

}  // namespace Tidewell
