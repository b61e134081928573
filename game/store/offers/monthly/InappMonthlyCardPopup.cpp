/*
 * Draws the monthly card popup from a config and the current card state. Configure runs once: it
 * keeps the config, writes the bonus texts, draws the first state and connects the buttons.
 * UpdateState then redraws whatever depends on the purchase, the daily reward or the discount, and
 * may run as often as the state changes. Two things carry over between redraws, the cancellation
 * source for price requests and the subscription to the discount countdown, and each redraw
 * replaces both. The two other countdown texts are pushed in from outside.
 */
#include "game/store/offers/monthly/InappMonthlyCardPopup.h"

#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/common/Rewards.h"
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"
#include "game/store/offers/monthly/InappMonthlyCardState.h"
#include "game/ui/currency/FlyCurrencyWidget.h"

namespace Tidewell {

// The methods below use the Required links without a null check. The entries that are not Required
// either have a default text in the header or are object lists, which may stay empty.
void InappMonthlyCardPopup::DescribeFields(FieldList<InappMonthlyCardPopup>& f) {
  f.Base<Panel>();
  FIELD(_moneyProfitBonusText).Required();
  FIELD(_metaProfitBonusText).Required();
  FIELD(_coinsProfitBonusText).Required();
  FIELD(_profitBonusTextFormat).Tip("{0}: percent");
  FIELD(_purchaseRewardText).Required();
  FIELD(_purchaseRewardTextFormat).Tip("{0}: crystals");
  FIELD(_priceLabelText).Required();
  FIELD(_buyButton).Required();
  FIELD(_claimButton).Required();
  FIELD(_purchasePendingObject).Required().Tip("replaces the buy button between the payment and the grant");
  FIELD(_dailyRewardTimerRoot).Required();
  FIELD(_dailyRewardText).Required();
  FIELD(_dailyRewardTextFormat).Tip("{0}: crystals");
  FIELD(_dailyRewardNotClaimedObject).Required();
  FIELD(_dailyRewardClaimedObject).Required();
  FIELD(_cardPurchasedActiveObjects);
  FIELD(_cardNotPurchasedActiveObjects);
  FIELD(_cardLifeTimerText).Required();
  FIELD(_cardLifeTimerDefaultText);
  FIELD(_dailyRewardTimerText).Required();
  FIELD(_discountLabel).Required();
  FIELD(_discountedOldPriceLabel).Required();
  FIELD(_discountPercentText).Required();
  FIELD(_discountedOldPriceText).Required();
  FIELD(_discountTimerText).Required();
  FIELD(_gemsAmountDisplay).Required();
}

void InappMonthlyCardPopup::Construct(ProductBuyer& buyer, InAppConfig& inAppConfig) {
  _buyer = &buyer;
  _inAppConfig = &inAppConfig;
}

void InappMonthlyCardPopup::Initialize() {
  Panel::Initialize();
  _gemsAmountDisplay->Initialize([] { return glm::vec3(0); });
}

void InappMonthlyCardPopup::DeInitialize() {
  Panel::DeInitialize();
  // This subscription is not part of Disposers(), so it has to be ended here; its handler writes
  // to a label of this popup.
  _discountTimerDisposable.Dispose();
  _gemsAmountDisplay->Dispose();
}

void InappMonthlyCardPopup::Configure(const InappMonthlyCardConfig& config,
                                      const IReadOnlyInappMonthlyCardState& cardState, Action onBuyButtonClicked,
                                      Action onClaimButtonClicked) {
  // Must be set before UpdateState, which returns at once without it. Only the address is kept, so
  // the config has to outlive the popup.
  _config = &config;
  _moneyProfitBonusText->SetText(_profitBonusTextFormat, config.GetProfitBonusPercent(ConsumableCurrencyTypes::Money));
  _metaProfitBonusText->SetText(_profitBonusTextFormat, config.GetProfitBonusPercent(ConsumableCurrencyTypes::Meta));
  _coinsProfitBonusText->SetText(_profitBonusTextFormat, config.GetProfitBonusPercent(ConsumableCurrencyTypes::Coins));
  UpdateState(cardState);
  // An empty action leaves its button without a handler. Each call adds subscriptions, so
  // configuring twice would run two actions for one click.
  if (onBuyButtonClicked) Disposers() += _buyButton->Clicked().Subscribe(std::move(onBuyButtonClicked));
  if (onClaimButtonClicked) Disposers() += _claimButton->Clicked().Subscribe(std::move(onClaimButtonClicked));
}

void InappMonthlyCardPopup::UpdateCardLifeTimerText(const std::string& text) { _cardLifeTimerText->SetText(text); }
void InappMonthlyCardPopup::UpdateDailyRewardTimerText(const std::string& text) {
  _dailyRewardTimerText->SetText(text);
}

void InappMonthlyCardPopup::UpdateState(const IReadOnlyInappMonthlyCardState& cardState) {
  if (!_config) return;  // loaded, but not configured yet
  const bool isBought = cardState.RxIsPurchased();
  _priceRequests.Renew();  // a price that arrives late may be that of the other product
  // Has to follow the renewal above: this call and UpdateDiscount both start price requests on the
  // renewed source, and renewing after them would drop their results.
  UpdateMainProductData(cardState.RxIsDiscountActive());
  _dailyRewardText->SetText(_dailyRewardTextFormat, cardState.CurrentDailyReward());
  for (const auto& object : _cardPurchasedActiveObjects) object->SetActive(isBought);
  for (const auto& object : _cardNotPurchasedActiveObjects) object->SetActive(!isBought);
  _dailyRewardNotClaimedObject->SetActive(!cardState.IsDailyRewardClaimed());
  _dailyRewardClaimedObject->SetActive(cardState.IsDailyRewardClaimed());
  UpdateDiscount(cardState);
  UpdateButtons(cardState);
  // While the card is bought, the label shows the countdown from UpdateCardLifeTimerText, and a
  // redraw must not overwrite it. Once the card has expired, the default text replaces the last
  // countdown.
  if (!isBought) _cardLifeTimerText->SetText(_cardLifeTimerDefaultText);
}

// The discount is a separate product, so the flag decides both the crystals and the price shown.
// If the product is missing, the labels keep their previous text.
void InappMonthlyCardPopup::UpdateMainProductData(bool isDiscountActive) {
  const ProductConfigModel* product = TryGetProductData(_config->GetProductName(isDiscountActive));
  if (!product) return;
  const int crystals = Rewards::Of(*product).FirstAmountOf(ConsumableCurrencyTypes::Crystals);
  _purchaseRewardText->SetText(_purchaseRewardTextFormat, crystals);
  _buyer->SetPriceLabel(*_priceLabelText, *product, _priceRequests);
}

void InappMonthlyCardPopup::UpdateDiscount(const IReadOnlyInappMonthlyCardState& cardState) {
  const bool isActive = cardState.RxIsDiscountActive();
  _discountLabel->SetActive(isActive);
  _discountedOldPriceLabel->SetActive(isActive);
  _discountTimerText->Owner().SetActive(isActive);
  _discountPercentText->SetText(_config->DiscountPercentString());
  // Ends the previous subscription in either case, so redraws do not pile up handlers and an ended
  // discount no longer writes to the label.
  _discountTimerDisposable.Dispose();
  if (!isActive) return;
  _discountTimerDisposable = cardState.ObsDiscountTimerTextChanged().Subscribe(
      [this](const std::string& text) { _discountTimerText->SetText(text); });
  // The regular product's price appears as the old price beside the discounted one from
  // UpdateMainProductData. Both requests share one source, so the next redraw cancels them
  // together.
  if (const ProductConfigModel* regular = TryGetProductData(_config->GetProductName(false)))
    _buyer->SetPriceLabel(*_discountedOldPriceText, *regular, _priceRequests);
}

// At most one of the four objects is visible. Not bought shows the buy button, or the pending
// object if a payment awaits its grant. Bought shows the claim button until today's reward is
// claimed, then the timer to the next one. After the last reward is claimed, none of them is left.
void InappMonthlyCardPopup::UpdateButtons(const IReadOnlyInappMonthlyCardState& cardState) {
  const bool isBought = cardState.RxIsPurchased(), isClaimed = cardState.IsDailyRewardClaimed();
  _buyButton->Owner().SetActive(!isBought && !cardState.IsPurchasePending());
  _purchasePendingObject->SetActive(!isBought && cardState.IsPurchasePending());
  _claimButton->Owner().SetActive(isBought && !isClaimed);
  _dailyRewardTimerRoot->SetActive(isBought && isClaimed && !cardState.IsLastRewardClaimed());
}

const ProductConfigModel* InappMonthlyCardPopup::TryGetProductData(const std::string& productName) const {
  const ProductConfigModel* product = _inAppConfig->GetModelByProductName(productName);
  if (!product) CoreLogger::LogError("InappMonthlyCardPopup", "Cannot get product with name: " + productName);
  return product;
}

}  // namespace Tidewell
