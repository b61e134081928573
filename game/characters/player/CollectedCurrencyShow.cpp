#include "game/characters/player/CollectedCurrencyShow.h"

#include "engine/core/Rounding.h"
#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void CollectedCurrencyShow::DescribeFields(FieldList<CollectedCurrencyShow>& f) {
  FIELD(_moneyTextColor);
  FIELD(_metaTextColor);
  FIELD(_showTimeAfterMoneyCounted).Range(0, 60).Tip("seconds");
  FIELD(_countMoneyTime).Range(0, 60).Tip("seconds");
  FIELD(_textFormat);
  FIELD(_text).Required();
}

void CollectedCurrencyShow::Initialize() { _text->Owner().SetActive(false); }

Task<> CollectedCurrencyShow::StartWithdrawCurrencyTask(ConsumableCurrencyTypes currencyType, int count) {
  switch (currencyType) {
    case ConsumableCurrencyTypes::Money: _text->SetColor(_moneyTextColor); break;
    case ConsumableCurrencyTypes::Meta: _text->SetColor(_metaTextColor); break;
    default:
      CoreLogger::Warning("CollectedCurrencyShow",
                          "Switch type not configured. There is no type " + EnumName(currencyType) + " in switch case");
  }
  const CancellationToken token = _cancellation.Renew();
  constexpr int Least = 1;  // "+0" would look like a payment of nothing
  ShowAmount(Least);
  _text->Owner().SetActive(true);
  co_await Tween::Value(*this, 0.0f, 1.0f, _countMoneyTime,
                        [=, this](float share) { ShowAmount(std::max(Round::Truncate(double(share) * count), Least)); })
      .SetEase(Ease::Linear)
      .KillOn(token);
}

void CollectedCurrencyShow::ShowFinalAmountCurrency(int amount) {
  ShowAmount(amount);
  StartTask(HideLater(_cancellation.Renew()));
}

Task<> CollectedCurrencyShow::HideLater(CancellationToken token) {
  co_await Seconds(_showTimeAfterMoneyCounted, token);
  _text->Owner().SetActive(false);
}

void CollectedCurrencyShow::ShowAmount(int amount) { _text->SetText(_textFormat, amount); }

void CollectedCurrencyShow::Dispose() { _cancellation.Cancel(); }

}  // namespace Tidewell
