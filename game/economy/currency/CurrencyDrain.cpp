/*
 * Pays a price in whole units spread over time. Flow moves each frame's share out of the spendable
 * balance, and Finish gives the sum back and removes it again as one recorded transaction.
 */
#include "game/economy/currency/CurrencyDrain.h"

#include "engine/core/Rounding.h"
#include "game/economy/currency/CurrencyStorage.h"

namespace Tidewell {

CurrencyDrain::CurrencyDrain(CurrencyStorage& currencies, ConsumableCurrencyTypes currency, int& price,
                             float paymentTime, MoneyOperationMetaInfoModel operation)
    : _currencies(currencies),
      _currency(currency),
      _price(price),
      _operation(std::move(operation)),
      _speed(static_cast<float>(price) / std::max(paymentTime, ShortestPayment)),
      _held(currencies.GetSpendableValue(currency)) {}

int CurrencyDrain::Affordable() const {
  // Other payments may have lowered the balance since construction.
  return std::min({_held, _currencies.GetSpendableValue(_currency), _price});
}

bool CurrencyDrain::IsOver() const { return _isFinished || Affordable() < 1; }

int CurrencyDrain::Flow(float deltaTime) {
  if (IsOver()) return 0;
  _accrued += _speed * deltaTime;
  // A price of 100 over 2 seconds flows at 50 per second. A frame of 0.016 seconds accrues 0.8 and
  // pays nothing; the next reaches 1.6, pays 1 and carries 0.6 over.
  const int step = std::min(Round::Truncate(_accrued), Affordable());
  if (step < 1) return 0;
  _accrued -= static_cast<float>(step);
  _held -= step;
  _price -= step;
  _drained += step;
  _currencies.Drain(_currency, step);
  return step;
}

void CurrencyDrain::Finish() {
  // Makes the destructor's call harmless after an explicit Finish.
  if (std::exchange(_isFinished, true)) return;
  _currencies.Drain(_currency, -_drained);
  // The balance falls short only if an unchecked removal, such as a server command, happened meanwhile.
  const int covered = std::clamp(_currencies.GetSpendableValue(_currency), 0, _drained);
  // If 30 were drained but only 20 are covered, the price rises again by 10.
  _price += _drained - covered;
  _currencies.RemoveCurrency(_currency, covered, _operation);
}

}  // namespace Tidewell
