#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Engine {
class Label;
}

namespace Tidewell {

// The label above the player's head that counts up collected currency.
class CollectedCurrencyShow : public Component {
 public:
  DECLARE_FIELDS(CollectedCurrencyShow);

  void Initialize();
  // Counts from 0 to `count`; completes when the count ends.
  Task<> StartWithdrawCurrencyTask(ConsumableCurrencyTypes currencyType, int count);
  // Shows `amount` and hides the label after `_showTimeAfterMoneyCounted`.
  void ShowFinalAmountCurrency(int amount);
  void Dispose();

 private:
  Task<> HideLater(CancellationToken token);
  void ShowAmount(int amount);

  Color _moneyTextColor{0x289A20};
  Color _metaTextColor{0xE08A1E};
  float _showTimeAfterMoneyCounted = 1;
  float _countMoneyTime = 0.5f;
  std::string _textFormat = "+{0}";
  Link<Label> _text;
  CancellationSource _cancellation;
};

}  // namespace Tidewell
