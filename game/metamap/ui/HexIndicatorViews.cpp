/*
 * Shows the currencies waiting on a hex as an icon, a count and a fill bar, for one currency or
 * for several that share a bar. Initialize() ties a view to its currencies and its tap callback,
 * and must run before updates, which are matched by currency type. Each accepted update also
 * decides whether the view's object is active. Taps are handled once, in the base class.
 */
#include "game/metamap/ui/HexIndicatorViews.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/ui/bubbles/BaseProgressBar.h"

namespace Tidewell {

void BaseHexCurrenciesIndicatorView::DescribeFields(FieldList<BaseHexCurrenciesIndicatorView>& f) {
  FIELD(_currencyViewsConfig).Required();
  FIELD(_currencyFillSlider).Required();
}

void BaseHexCurrenciesIndicatorView::PointerClicked(const PointerEvent&) {
  if (_clickCallback) _clickCallback();
  // Sent even when no callback is set, so outside listeners hear of every tap.
  _clickedExternal.Send();
}

void SingleHexCurrencyIndicatorView::DescribeFields(FieldList<SingleHexCurrencyIndicatorView>& f) {
  f.Base<BaseHexCurrenciesIndicatorView>();
  FIELD(_currencyIcon).Required();
  FIELD(_currencyCountText).Required();
}

void SingleHexCurrencyIndicatorView::Initialize(ConsumableCurrencyTypes currencyType,
                                                std::function<void()> clickCallback) {
  _currencyType = currencyType;
  _clickCallback = std::move(clickCallback);
  _currencyIcon->SetIcon(_currencyViewsConfig->GetIcon(currencyType));
}

void SingleHexCurrencyIndicatorView::UpdateViewFor(ConsumableCurrencyTypes currencyType, float currencyFill,
                                                   int currencyCount, bool shouldBeVisible) {
  // A mismatch returns before anything is changed. Until Initialize() has run the expected type is
  // None, so an update for a real currency ends here too.
  if (currencyType != _currencyType) {
    return CoreLogger::LogError(
        "SingleHexCurrencyIndicatorView",
        Format("Failed updating view, currency types mismatch. Expected {0}, got {1}", _currencyType, currencyType));
  }
  _currencyFillSlider->Report(currencyFill);
  _currencyCountText->SetText(CashStringExtension::ToStringAsFormattedView(currencyCount));
  Owner().SetActive(shouldBeVisible);
}

void MultipleHexCurrenciesIndicatorView::PerCurrencyView::DescribeFields(FieldList<PerCurrencyView>& f) {
  FIELD(Root).Required();
  FIELD(CurrencyIcon).Required();
  FIELD(CurrencyCountText).Required();
}

void MultipleHexCurrenciesIndicatorView::Initialize(std::function<void()> onClickCallback,
                                                    const std::vector<ConsumableCurrencyTypes>& currencyTypes) {
  _clickCallback = std::move(onClickCallback);
  for (std::size_t i = 0; i < currencyTypes.size(); ++i) {
    // at() throws std::out_of_range when the entries run out. The callback and the entries before
    // that point have been set by then.
    PerCurrencyView& view = _perCurrencyViews.at(i);
    view.CurrencyType = currencyTypes[i];
    view.CurrencyIcon->SetIcon(_currencyViewsConfig->GetIcon(currencyTypes[i]));
  }
  // Hides the entries left over: with three entries and two currencies, the roots at 0 and 1 are
  // on and the one at 2 is off.
  for (std::size_t i = 0; i < _perCurrencyViews.size(); ++i)
    _perCurrencyViews[i].Root->SetActive(i < currencyTypes.size());
}

void MultipleHexCurrenciesIndicatorView::UpdateViewFor(ConsumableCurrencyTypes currencyType, float currencyFill,
                                                       int currencyCount, bool shouldBeVisible) {
  // Finds the first match only, so a currency listed twice would have just its first entry
  // updated.
  const auto view = std::ranges::find(_perCurrencyViews, currencyType, &PerCurrencyView::CurrencyType);
  if (view == _perCurrencyViews.end()) {
    return CoreLogger::LogError("MultipleHexCurrenciesIndicatorView",
                                Format("Cannot get view with {0} currency type to update.", currencyType));
  }
  view->CurrentFill = currencyFill;
  view->CurrencyCountText->SetText(CashStringExtension::ToStringAsFormattedView(currencyCount));
  view->ShouldBeVisible = shouldBeVisible;
  // Must follow the assignment above, since the entry just updated counts too. Hiding one of two
  // visible currencies keeps the object active; hiding the second one turns it off.
  Owner().SetActive(std::ranges::any_of(_perCurrencyViews, &PerCurrencyView::ShouldBeVisible));
  // The list can't be empty here, because the search above found an entry. With fills of 0.2 and
  // 0.7 the bar gets 0.7. An entry's fill counts even if its ShouldBeVisible is false.
  _currencyFillSlider->Report(
      std::ranges::max_element(_perCurrencyViews, {}, &PerCurrencyView::CurrentFill)->CurrentFill);
}

}  // namespace Tidewell
