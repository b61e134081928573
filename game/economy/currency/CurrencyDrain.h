#pragma once
#include "engine/core/Failure.h"
#include "game/Game.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class CurrencyStorage;

// RAII helper for paying a price gradually, while the player stands in a zone:
//
//   CurrencyDrain drain(currencies, currency, remainingPrice, config.PaymentTime, operation);
//   while (!drain.IsOver() && !token.IsCancelled()) {
//     if (drain.Flow(Time::Delta()) > 0) ShowPrice();
//     co_await NextFrame();
//   }
//
// Each Flow() lowers the price and makes that amount unspendable. The total is removed from the balance as one
// transaction by Finish() or the destructor.
class CurrencyDrain {
 public:
  // `price` is the remaining price; it is modified and must outlive the drain. Paying all of it takes `paymentTime`
  // seconds.
  CurrencyDrain(CurrencyStorage& currencies, ConsumableCurrencyTypes currency, int& price, float paymentTime,
                MoneyOperationMetaInfoModel operation);
  ~CurrencyDrain() {
    Attempt("the end of a payment", [this] { Finish(); });
  }
  CurrencyDrain(const CurrencyDrain&) = delete;
  CurrencyDrain& operator=(const CurrencyDrain&) = delete;

  // True when the price is paid, the funds available at construction are used up, or Finish() was called.
  bool IsOver() const;
  // Pays one frame's share and returns the amount.
  int Flow(float deltaTime);
  // Commits the drained total. Any part that the balance no longer covers is added back to the price.
  void Finish();

 private:
  static constexpr float ShortestPayment = 0.01f;  // seconds
  int Affordable() const;

  CurrencyStorage& _currencies;
  const ConsumableCurrencyTypes _currency;
  int& _price;
  const MoneyOperationMetaInfoModel _operation;
  const float _speed;
  float _accrued = 0;
  int _drained = 0;
  int _held;
  bool _isFinished = false;
};

}  // namespace Tidewell
