#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Engine {
class Label;
}

namespace Tidewell {

// The label above the player's head. It counts up collected currency, and says why a stop has no effect.
class CollectedCurrencyShow : public Component {
 public:
  DECLARE_FIELDS(CollectedCurrencyShow);

  void Initialize();
  // Counts from 0 to `count`; completes when the count ends.
  Task<> StartWithdrawCurrencyTask(ConsumableCurrencyTypes currencyType, int count);
  // Shows `amount` and hides the label after `_showTimeAfterMoneyCounted`.
  void ShowFinalAmountCurrency(int amount);
  void ShowNotice(const std::string& text);
  void HideNotice();
  void Dispose();

 private:
  // Ends a running count, and hides the label later.
  void EndShow(float seconds);
  Task<> HideLater(float seconds, CancellationToken token);
  void ShowAmount(int amount);

  Color _moneyTextColor{0x2FA84F};
  Color _metaTextColor{0xE08A1E};
  Color _noticeTextColor{0xC8402E};
  float _showTimeAfterMoneyCounted = 1;
  float _noticeTime = 2.5f;
  float _countMoneyTime = 0.5f;
  std::string _textFormat = "+{0}";
  bool _isNotice = false;  // what was shown last
  Link<Label> _text;
  CancellationSource _cancellation;
};

}  // namespace Tidewell
