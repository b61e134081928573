/*
 * Fills a payment button from a price option and keeps its look in step with whether the option
 * can be used. SetData does the whole job and ends by calling the two narrower updates, which also
 * work alone when just the availability or the progress has changed. The option's type picks the
 * background, the icon and the wording.
 */
#include "game/mall/popups/PriceOptionButton.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/util/CashStringExtension.h"

namespace Tidewell {

void PriceOptionButton::DescribeFields(FieldList<PriceOptionButton>& f) {
  FIELD(_viewConfig).Required();
  FIELD(_background).Required();
  FIELD(_icon).Required();
  FIELD(_text).Required();
  FIELD(_button).Required();
  FIELD(_unavailableTextColor);
}

void PriceOptionButton::SetData(const PriceOption& priceOption, int rewardProgress, bool isPriceOptionAvailable) {
  // A disabled Button shows its disabled style and restores the previous one when enabled, so set the style while
  // enabled.
  _button->SetInteractable(true);
  _background->SetStyle(_viewConfig->GetPriceOptionBackground(priceOption.Type));
  _icon->SetIcon(_viewConfig->GetPriceOptionIcon(priceOption.Type));
  UpdatePriceOptionAvailability(isPriceOptionAvailable);
  UpdatePriceOptionValueText(priceOption, rewardProgress);
}

void PriceOptionButton::UpdatePriceOptionAvailability(bool isAvailable) {
  _button->SetInteractable(isAvailable);
  // Wrapping the colour in std::optional gives both branches a common type; the available state
  // passes no colour at all.
  _text->SetColor(isAvailable ? std::nullopt : std::optional(_unavailableTextColor));
}

// An advertisement option with price 3 and progress 1 passes 1 and 3 to the format for several
// rewards. With price 1 or less it shows the single-reward text, without numbers.
void PriceOptionButton::UpdatePriceOptionValueText(const PriceOption& priceOption, int rewardProgress) {
  const int price = priceOption.PriceValue;
  if (priceOption.Type != PriceOptionType::RewardAd)
    _text->SetText(CashStringExtension::ToStringAsFormattedView(price));
  else if (price < 2)
    _text->SetText(_viewConfig->SingleRewardTextFormat);
  else
    _text->SetText(_viewConfig->SeveralRewardTextFormat, rewardProgress, price);
}

const Signal& PriceOptionButton::ObserveButtonClick() const { return _button->Clicked(); }

}  // namespace Tidewell
