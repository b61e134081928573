/*
 * Adds a click subscription to two currency widgets and leaves the rest to their base classes.
 * Initialize subscribes before it calls the base, and Dispose ends the subscription before the
 * base is disposed, so no click arrives at a widget that is already taken down.
 */
#include "game/ui/currency/ClickableCurrencyWidgets.h"

#include "engine/ui/widgets/Button.h"

namespace Tidewell {

void ClickableDefaultCurrencyWidget::DescribeFields(FieldList<ClickableDefaultCurrencyWidget>& f) {
  f.Base<DefaultCurrencyWidget>();
  FIELD(_button).Required();
}

void ClickableDefaultCurrencyWidget::Initialize(std::function<void()> buttonClicked) {
  // Without a callback the button stays unsubscribed, and the widget works as its base does.
  if (buttonClicked) _clicks = _button->Clicked().Subscribe(std::move(buttonClicked));
  DefaultCurrencyWidget::Initialize();
}

void ClickableDefaultCurrencyWidget::Dispose() {
  _clicks.Dispose();
  DefaultCurrencyWidget::Dispose();
}

void ClickableFlyCurrencyWidget::DescribeFields(FieldList<ClickableFlyCurrencyWidget>& f) {
  f.Base<FlyCurrencyWidget>();
  FIELD(_plusButton).Required();
}

void ClickableFlyCurrencyWidget::Initialize(std::function<glm::vec3()> getAnimationStartPosition,
                                            std::function<bool()> animationWaitCondition,
                                            std::function<void()> plusButtonClicked) {
  if (plusButtonClicked) _clicks = _plusButton->Clicked().Subscribe(std::move(plusButtonClicked));
  // The two functions for the flight are passed through unchanged; the button's callback stays
  // here.
  FlyCurrencyWidget::Initialize(std::move(getAnimationStartPosition), std::move(animationWaitCondition));
}

void ClickableFlyCurrencyWidget::Dispose() {
  _clicks.Dispose();
  FlyCurrencyWidget::Dispose();
}

}  // namespace Tidewell
