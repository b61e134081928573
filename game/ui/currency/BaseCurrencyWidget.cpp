/*
 * Keeps the balance apart from the text that shows it, so that an animated change can update the
 * label partway through a punch.
 */
#include "game/ui/currency/BaseCurrencyWidget.h"

#include "engine/ui/widgets/Label.h"
#include "game/foundation/util/CashStringExtension.h"

namespace Tidewell {

void BaseCurrencyWidget::DescribeFields(FieldList<BaseCurrencyWidget>& f) {
  FIELD(_valueText).Required();
  FIELD(_animationRoot).Required();
  FIELD(_textUpdateAnimationPosition).Range(0, 1).Tip("fraction of the punch after which the text is updated");
  FIELD(_addAnimation);
  FIELD(_removeAnimation);
}

void BaseCurrencyWidget::UpdateValueImmediate(int newValue) {
  SetValue(newValue);
  ShowValue();
}

void BaseCurrencyWidget::ShowValue() { _valueText->SetText(CashStringExtension::ToStringAsFormattedView(_value)); }

void BaseCurrencyWidget::Animate(PunchScaleAnimation& animation, PunchScaleAnimation& opposite) {
  // Both punches scale the same object, so the other one is brought to its end before this one
  // starts.
  opposite.ForceComplete(false);
  // With the defaults of 0.5 and 1 second, the text changes half a second into the punch.
  animation.Play(*_animationRoot, nullptr, nullptr, [this] { ShowValue(); }, _textUpdateAnimationPosition);
}

}  // namespace Tidewell
