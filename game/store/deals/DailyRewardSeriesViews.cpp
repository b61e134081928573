/*
 * Shows the daily series and passes presses on to its controller without changing any reward state
 * itself. A press calls the controller, the step's state changes, and the subscriptions redraw
 * what depends on it. A tile redraws its own step, while the series view handles what the steps
 * share: the wait, the skip buttons and the countdown to the next day. The controller must be
 * constructed before Initialize, which indexes its steps, and must outlive the subscriptions made
 * there.
 */
#include "game/store/deals/DailyRewardSeriesViews.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/Layout.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/store/deals/DailyRewardModels.h"
#include "game/store/deals/DailyRewardSeries.h"

namespace Tidewell {

using State = DailyRewardSeriesElement::State;

void DailyRewardSeriesItemView::DescribeFields(FieldList<DailyRewardSeriesItemView>& f) {
  FIELD(_gotRewardRoot).Required();
  FIELD(_lockedRoot).Required().Tip("shown until the step is free");
  FIELD(_rewardIcon).Required();
  FIELD(_rewardValueLabel).Required();
  FIELD(_rewardValueColorNotReadyToCollect);
  FIELD(_collectingButton).Required();
  FIELD(_collectingButtonRoot).Required().Tip("shown while the step is free; holds the highlight too");
  FIELD(_rewardValueColorReadyToCollect);
}

// The step is stored before subscribing, because UpdateView reads it. Nothing here drops older
// subscriptions, so call Dispose before a second Setup.
void DailyRewardSeriesItemView::Setup(const DailyRewardSeriesElement& rewardSeriesElement,
                                      std::function<void()> callbackOnCollectReward) {
  _rewardSeriesElement = &rewardSeriesElement;
  _lifeCycleDisposable += rewardSeriesElement.RxState().Subscribe([this](State) { UpdateView(); });
  _lifeCycleDisposable += _collectingButton->Clicked().Subscribe(std::move(callbackOnCollectReward));
}

// Exactly one of the three roots is active: the button for a free step, the mark for a collected
// one, and the lock for both NotActive and WaitTime. A new area price does not redraw the amount;
// the next state change does.
void DailyRewardSeriesItemView::UpdateView() {
  const State state = _rewardSeriesElement->RxState();
  const bool isFree = state == State::Free, isCollected = state == State::CollectedReward;
  _rewardIcon->SetIcon(_rewardSeriesElement->ConfigElement().RewardIcon);
  _rewardIcon->SetAlpha(isCollected ? 0.4f : 1);
  _rewardValueLabel->SetText(
      CashStringExtension::ToStringAsFormattedView(_rewardSeriesElement->GetCurrencyReward().Amount));
  _rewardValueLabel->SetColor(isFree ? _rewardValueColorReadyToCollect : _rewardValueColorNotReadyToCollect);
  _collectingButtonRoot->SetActive(isFree);
  _gotRewardRoot->SetActive(isCollected);
  _lockedRoot->SetActive(!isFree && !isCollected);
}

void DailyRewardSeriesView::DescribeFields(FieldList<DailyRewardSeriesView>& f) {
  FIELD(_rootForForceRefresh).Required();
  FIELD(_firstItem).Required();
  FIELD(_secondItem).Required();
  FIELD(_thirdItem).Required();
  FIELD(_fourthItem).Required();
  FIELD(_timeLeftLabel).Required();
  FIELD(_adsSkipTimeButton).Required();
  FIELD(_hardCurrencySkipTimeButton).Required();
  FIELD(_hardCurrencySkipTimeLabel).Required();
  FIELD(_skipTimeRoot).Required();
  FIELD(_timerToOpenFreeRoot).Required();
  FIELD(_timerToNextDayLabel).Required();
  FIELD(_timerToNextDayRoot).Required();
  FIELD(_enoughCrystalsColor);
  FIELD(_notEnoughCrystalsColor);
}

// The order must match the controller's list, since Initialize pairs tile i with step i. The size
// of 4 has to agree with ElementCount, which bounds that loop.
std::array<DailyRewardSeriesItemView*, 4> DailyRewardSeriesView::Items() const {
  return {&*_firstItem, &*_secondItem, &*_thirdItem, &*_fourthItem};
}

void DailyRewardSeriesView::Initialize(DailyRewardSeriesInAppController& controller, CurrencyStorage& currencyStorage) {
  _dailyRewardSeriesInAppController = &controller;
  _currencyStorage = &currencyStorage;
  // Comes before the tiles are set up: a Money step drawn earlier would show an amount based on a
  // price of 0, and setting the price later would not redraw it.
  controller.UpdateRewardValue();
  for (int i = 0; i < DailyRewardSeriesInAppController::ElementCount; ++i) {
    const DailyRewardSeriesElement& element = *controller.AllElements()[i];
    // All tiles share this call, which collects the active step and not a step chosen by the tile.
    // The two agree because a step is activated only when its turn comes, and its button shows
    // only while it is free.
    Items()[i]->Setup(element, [&controller] { controller.CollectReward(); });
    _lifeCycleDisposable += element.RxState().SubscribeToChanges([this](State) { ElementOnStateChanged(); });
    _lifeCycleDisposable += element.RxTimerUpdate().Subscribe([this, &element](const std::string& text) {
      // The four steps write to one label, so text from a step that is not waiting is dropped. A
      // step enters WaitTime before its timer starts, so the first text of a wait passes this
      // check.
      if (element.RxState().Get() == State::WaitTime) _timeLeftLabel->SetText(text);
    });
  }
  _lifeCycleDisposable += controller.RxTimerToStartNextDayUpdate().Subscribe(
      [this](const std::string& text) { _timerToNextDayLabel->SetText(text); });
  _lifeCycleDisposable +=
      _hardCurrencySkipTimeButton->Clicked().Subscribe([&controller] { controller.TrySkipTimeByHardCurrency(); });
  _lifeCycleDisposable += _adsSkipTimeButton->Clicked().Subscribe([this] { StartTask(ClickedOnSkipTimeByAds()); });
  _lifeCycleDisposable +=
      currencyStorage.RxCurrencyValueChanged().Subscribe([this] { UpdateHardCurrencySkipButtonView(); });
  // Sets the shared parts for the present state, which may have been reached before this view
  // subscribed.
  ElementOnStateChanged();
}

// The tiles hold their own subscriptions, so clearing this view's list alone would leave them
// following their steps.
void DailyRewardSeriesView::Dispose() {
  for (DailyRewardSeriesItemView* item : Items()) item->Dispose();
  _lifeCycleDisposable.Clear();
}

// Runs for a change in any step, so one collection can trigger it twice: for the collected step
// and for the next one. While a step is free, neither the wait nor the day countdown shows; after
// the fourth is collected, only the day countdown does. The layout is rebuilt last, when the
// active parts and the price text are settled.
void DailyRewardSeriesView::ElementOnStateChanged() {
  const bool isWaiting = _dailyRewardSeriesInAppController->GetWaitingElement() != nullptr;
  _skipTimeRoot->SetActive(isWaiting);
  _timerToOpenFreeRoot->SetActive(isWaiting);
  _timerToNextDayRoot->SetActive(_dailyRewardSeriesInAppController->IsAllElementsCollected());
  UpdateHardCurrencySkipButtonView();
  Layout::RebuildNow(*_rootForForceRefresh);
}

// Also runs on currency changes when no step is waiting; the old text can then stay, as its root
// is hidden. The colour is just a hint, and the button can still be pressed when crystals are
// short.
void DailyRewardSeriesView::UpdateHardCurrencySkipButtonView() {
  const DailyRewardSeriesElement* element = _dailyRewardSeriesInAppController->GetWaitingElement();
  if (!element) return;
  const int price = element->ConfigElement().PriceHardCurrencyToSkipTime;
  const bool isAffordable = _currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Crystals, price);
  _hardCurrencySkipTimeLabel->SetText(std::to_string(price));
  _hardCurrencySkipTimeLabel->SetColor(isAffordable ? _enoughCrystalsColor : _notEnoughCrystalsColor);
}

// The button is off while the advertisement runs, so a second press cannot request another. The
// guard turns it on again however the task ends, and checks the link because the button may be
// gone by then. The result is not needed, since a skipped wait redraws the view through the state
// change.
Task<> DailyRewardSeriesView::ClickedOnSkipTimeByAds() {
  _adsSkipTimeButton->SetInteractable(false);
  const ScopeExit enable([this] {
    if (_adsSkipTimeButton) _adsSkipTimeButton->SetInteractable(true);
  });
  co_await _dailyRewardSeriesInAppController->SkipTimeByAdsAsync();
}

}  // namespace Tidewell
