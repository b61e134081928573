/*
 * Runs the popup that sells one boost. Initialize fills in the texts and connects the buttons; a
 * press starts a coroutine that takes the guard from TryBeginPayment, waits for the payment and,
 * if it succeeds, ends in HideAsPaid. Both buttons share the guard, so an advertisement and a
 * currency payment cannot run side by side. The subscriptions made on the way are kept together
 * until DeInitialize drops them.
 */
#include "game/economy/boosts/BaseBuffPopup.h"

#include "engine/core/Rounding.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"

namespace Tidewell {

// These strings are the payment names in the event that BaseBuffStrategy logs, so changing one
// changes the reported data.
std::string BuffActivationPopupResultExtension::ToAnalyticsString(BuffActivationPopupResult result) {
  switch (result) {
    case BuffActivationPopupResult::ActivateWithAds: return "ad";
    case BuffActivationPopupResult::ActivateWithHardCurrency: return "buy_cash";
    default: throw std::out_of_range("result");
  }
}

void BaseBuffPopup::DescribeFields(FieldList<BaseBuffPopup>& f) {
  f.Base<Panel>();
  FIELD(_adsButton).Required();
  FIELD(_currencyButton).Required();
  FIELD(_buffPowerText).Required();
  FIELD(_buffPowerTextFormat);
  FIELD(_hasDuration);
  FIELD(_durationText).Required();
  FIELD(_durationTextFormat).Tip("{0}: whole minutes");
  FIELD(_durationRoot).Required().Tip("hidden without a duration");
  FIELD(_currencyCost).Required();
  FIELD(_currencyIcon).Required();
  FIELD(_currencyViewsConfig).Required();
  FIELD(_adsText).Required();
  FIELD(_singleAdText);
  FIELD(_multiplyAdText).Tip("{0}: watched, {1}: needed");
}

void BaseBuffPopup::Construct(AdsService& adsService, CurrencyStorage& currencyStorage, AudioService& audioService) {
  _adsService = &adsService;
  _currencyStorage = &currencyStorage;
  _audioService = &audioService;
}

void BaseBuffPopup::Initialize(const ConcreteBuffConfigModel& config) {
  // Stored first, because the two Configure methods and the default GetBuffPower read the config
  // through this pointer.
  _buffConfigModel = &config;
  _subscriptions += _adsButton->Clicked().Subscribe([this] { StartTask(OnAdsButtonClicked()); });
  ConfigureAdsText();
  // The button follows the service while the popup is in use, so an advertisement that becomes
  // ready later still enables it.
  _subscriptions +=
      _adsService->IsRewardReady().Subscribe([this](bool isReady) { _adsButton->SetInteractable(isReady); });
  ConfigureCurrencyCost();
  _buffPowerText->SetText(_buffPowerTextFormat, GetBuffPower());
  // Integer division drops the rest: 90 seconds are shown as 1, and anything below a minute as 0.
  if (_hasDuration)
    _durationText->SetText(_durationTextFormat, config.DurationSeconds / 60);
  else
    _durationRoot->SetActive(false);
}

void BaseBuffPopup::DeInitialize() {
  // The callbacks capture this popup, so they are disconnected before the base class takes it
  // down.
  _subscriptions.Clear();
  PopupOf::DeInitialize();
}

void BaseBuffPopup::HideByCloseButton() {
  _audioService->PlaySound(UiSounds::WindowClose);
  PopupOf::HideByCloseButton();
}

int BaseBuffPopup::GetBuffPower() const {
  // A factor of 1.5 gives 150. It becomes a Decimal before it is multiplied, since a float product
  // just below a whole number would be cut to one too few.
  return Round::Truncate(Decimal(_buffConfigModel->BuffPowerInPercents) * 100);
}

void BaseBuffPopup::ConfigureAdsText() {
  const int price = _buffConfigModel->AdsCountPrice;
  // A price of one advertisement needs no counter. With a price of 3 and one watched, the format
  // receives 1 and 3, which the default format shows as 1/3.
  if (price < 2)
    _adsText->SetText(_singleAdText);
  else
    _adsText->SetText(_multiplyAdText, _currencyStorage->GetRewardProgressValue(EnumName(BuffType())), price);
}

void BaseBuffPopup::ConfigureCurrencyCost() {
  const CurrencyCostConfigData& cost = _buffConfigModel->CurrencyCost;
  // Without a currency price the button's whole object is hidden, and the early return leaves it
  // without a click handler.
  _currencyButton->Owner().SetActive(cost.CurrencyType != ConsumableCurrencyTypes::None);
  if (cost.CurrencyType == ConsumableCurrencyTypes::None) return;

  // The captured cost refers to the config and not to a local object, so the lambda stays valid
  // after this method returns, for as long as the config lives.
  const auto updateButton = [this, &cost] {
    _currencyButton->SetInteractable(_currencyStorage->HasEnoughCurrency(cost.CurrencyType, cost.Amount));
  };
  // Sets the button for the present balance; the subscription below only reacts to later changes,
  // and only to those of this currency.
  updateButton();
  _subscriptions +=
      _currencyStorage->RxCurrencyValueChanged().Subscribe([updateButton, &cost](const ResourceChangeInfo& change) {
        if (change.Type() == cost.CurrencyType) updateButton();
      });
  _currencyCost->SetText(std::to_string(cost.Amount));
  // A currency without view data leaves the icon as it is.
  if (const auto* view = _currencyViewsConfig->GetCurrencyItemViewData(cost.CurrencyType))
    _currencyIcon->SetIcon(view->Icon);
  _subscriptions += _currencyButton->Clicked().Subscribe([this] { StartTask(OnCurrencyButtonClicked()); });
}

Subscription BaseBuffPopup::TryBeginPayment() {
  // Refuses in three cases: a payment is pending, a result is already set, or the popup is going
  // away. The empty Subscription tests as false in the callers.
  if (_isPaying || GetResult() != BuffActivationPopupResult::None || IsHiddenOrHiding(State())) return {};
  _isPaying = true;
  return Subscription([this] { _isPaying = false; });
}

void BaseBuffPopup::HideAsPaid(BuffActivationPopupResult payment) {
  _rxPaid.Send(payment);
  HideWithResult(payment);
}

Task<> BaseBuffPopup::OnAdsButtonClicked() {
  // Lives until the coroutine ends, so the buttons work again after each way out, including a
  // payment that did not succeed.
  const Subscription payment = TryBeginPayment();
  if (!payment) co_return;
  const std::string key = EnumName(BuffType());
  const auto result = co_await New<UpgradePayment>(*_currencyStorage, *_adsService)
                          ->PayWithAdvertisement(AdsOrigins::BUFFS, key, key, _buffConfigModel->AdsCountPrice);
  // Counted keeps the popup open and reads the progress again, so the text can go from 0/3 to 1/3.
  // A result other than Counted and Paid changes nothing.
  if (result == UpgradePayment::Result::Counted) ConfigureAdsText();
  if (result == UpgradePayment::Result::Paid) HideAsPaid(BuffActivationPopupResult::ActivateWithAds);
}

Task<> BaseBuffPopup::OnCurrencyButtonClicked() {
  const Subscription payment = TryBeginPayment();
  if (!payment) co_return;
  const CurrencyCostConfigData& cost = _buffConfigModel->CurrencyCost;
  const MoneyOperationMetaInfoModel operation("activate_buff", EnumName(BuffType()));
  // If the amount cannot be removed, nothing is sent and the popup stays open for another try.
  if (co_await _currencyStorage->RemoveCurrencyAsync(cost.CurrencyType, cost.Amount, operation))
    HideAsPaid(BuffActivationPopupResult::ActivateWithHardCurrency);
}

}  // namespace Tidewell
