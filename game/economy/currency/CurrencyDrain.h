#pragma once
#include "game/Game.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class CurrencyStorage;

// Pays while the player stands still, wherever that is a way to pay:
//
//   CurrencyDrain drain(currencies, currency, remainingPrice, config.PaymentTime(), operation);
//   while (!drain.IsOver() && !token.IsCancelled()) {
//     if (drain.Flow(Time::Delta()) > 0) ShowPrice();
//     co_await NextFrame();
//   }
//
// The price falls bit by bit, and what has flowed can't be spent elsewhere from that moment on. It leaves the balance
// in one sum when the drain ends, however that comes about.
class CurrencyDrain {
 public:
  // The price is what remains to be paid, and has to outlive the drain. All of it would take the payment time.
  CurrencyDrain(CurrencyStorage& currencies, ConsumableCurrencyTypes currency, int& price, float paymentTime,
                MoneyOperationMetaInfoModel operation);
  ~CurrencyDrain() { Finish(); }
  CurrencyDrain(const CurrencyDrain&) = delete;
  CurrencyDrain& operator=(const CurrencyDrain&) = delete;

  // Everything is paid, or the money that the player came with is gone.
  bool IsOver() const;
  // What a frame brings; returns how much that was.
  int Flow(float deltaTime);
  // Takes the sum out of the balance. A price that turns out not to be covered goes up again.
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
