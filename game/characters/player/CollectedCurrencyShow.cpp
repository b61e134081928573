#include "game/characters/player/CollectedCurrencyShow.h"

#include "engine/core/Rounding.h"
#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void CollectedCurrencyShow::DescribeFields(FieldList<CollectedCurrencyShow>& f) {
  FIELD(_moneyTextColor);
  FIELD(_metaTextColor);
  FIELD(_noticeTextColor);
  FIELD(_showTimeAfterMoneyCounted).Range(0, 60).Tip("seconds");
  FIELD(_noticeTime).Range(0, 60).Tip("seconds, long enough to be read by somebody who looks elsewhere first");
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
  _isNotice = false;
  ShowAmount(0);
  _text->Owner().SetActive(true);
  co_await Tween::Value(*this, 0.0f, 1.0f, _countMoneyTime,
                        [this, count](float share) { ShowAmount(Round::Truncate(double(share) * count)); })
      .SetEase(Ease::Linear)
      .KillOn(token);
}

void CollectedCurrencyShow::ShowFinalAmountCurrency(int amount) {
  _isNotice = false;
  ShowAmount(amount);
  EndShow(_showTimeAfterMoneyCounted);
}

void CollectedCurrencyShow::ShowNotice(const std::string& text) {
  _isNotice = true;
  _text->SetColor(_noticeTextColor);
  _text->SetText(text);
  _text->Owner().SetActive(true);
  EndShow(_noticeTime);
}

void CollectedCurrencyShow::HideNotice() {
  if (_isNotice) _text->Owner().SetActive(false);
}

void CollectedCurrencyShow::EndShow(float seconds) {
  const CancellationToken token = _cancellation.Renew();
  SceneObject& label = _text->Owner();
  Tween::PunchScale(label, label.LocalScale() * 0.3f, 0.3f, 2);
  StartTask(HideLater(seconds, token));
}

Task<> CollectedCurrencyShow::HideLater(float seconds, CancellationToken token) {
  co_await Seconds(seconds, token);
  if (IsAlive()) _text->Owner().SetActive(false);
}

void CollectedCurrencyShow::ShowAmount(int amount) { _text->SetText(_textFormat, amount); }

void CollectedCurrencyShow::Dispose() { _cancellation.Cancel(); }

}  // namespace Tidewell
