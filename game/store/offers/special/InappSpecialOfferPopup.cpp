/*
 * Fills the special offer popup from an offer's config and its product, and runs the purchase.
 * Configure looks the product up first, then sets the look, the rewards, the buy button and the
 * price. Crystals get a badge of their own, placed by the offer's layout id, and the remaining
 * rewards go to a list. A tap starts a purchase that closes the popup only when it succeeds.
 */
#include "game/store/offers/special/InappSpecialOfferPopup.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/Ring.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/store/cards/RewardViews.h"
#include "game/store/common/ProductBuyer.h"

namespace Tidewell {

void InappSpecialOfferPopup::DescribeFields(FieldList<InappSpecialOfferPopup>& f) {
  f.Base<Panel>();
  FIELD(_offerTitle).Required();
  FIELD(_timerText).Required();
  FIELD(_bonusText).Required();
  FIELD(_bonusTextFormat).Tip("{0}: percent");
  FIELD(_offerBackground).Required();
  FIELD(_offerImage).Required();
  FIELD(_raysImage).Required().Tip("the rings among its children take the offer's ray colour");
  FIELD(_topBackgroundPattern).Required();
  FIELD(_bottomBackgroundPattern).Required();
  FIELD(_crystalsRewardObject).Required().Tip("stretched over its layout element");
  FIELD(_crystalsCountText).Required();
  FIELD(_crystalsCountTextFormat).Tip("{0}: crystals");
  FIELD(_otherRewardsListView).Required();
  FIELD(_buyButton).Required();
  FIELD(_priceLabel).Required();
  FIELD(_layoutIdElements);
}

void InappSpecialOfferPopup::Construct(ProductBuyer& buyer, InAppConfig& inAppConfig,
                                       OldMallConfigsProviderService& mallConfigsProvider) {
  _buyer = &buyer;
  _inAppConfig = &inAppConfig;
  _cardsConfig = &mallConfigsProvider.ManagerCardsConfig();
}

void InappSpecialOfferPopup::Destroyed() {
  // Cancelled before the base class tears the popup down, so a late price does not reach its
  // label.
  _priceRequest.Cancel();
  Popup::Destroyed();
}

void InappSpecialOfferPopup::Configure(const InappSpecialOfferConfigData& offer) {
  const ProductConfigModel* product = _inAppConfig->GetModelByProductName(offer.ProductName);
  if (!product)
    return CoreLogger::LogError("InappSpecialOfferPopup", "Cannot get product info for " + offer.ProductName);
  // Kept by value, so a later tap can buy without looking the product up again.
  _product = product->ToProductDef();
  ShowLook(offer);
  ShowRewards(Rewards::Of(*product), offer.LayoutId);
  Disposers() += _buyButton->Clicked().Subscribe([this] { StartTask(OnBuyButtonClicked()); });
  _buyer->SetPriceLabel(*_priceLabel, *product, _priceRequest);
}

void InappSpecialOfferPopup::UpdateTimerText(const std::string& text) { _timerText->SetText(text); }

void InappSpecialOfferPopup::ShowLook(const InappSpecialOfferConfigData& offer) {
  _offerTitle->SetText(offer.PopupTitle);
  _bonusText->SetText(_bonusTextFormat, offer.PopupBonusPercent);
  _offerBackground->SetStyle(offer.BackgroundImage);
  _offerImage->SetIcon(offer.MainImage);
  _raysImage->SetStyle(offer.RaysImage);
  for (Ring* ray : _raysImage->Owner().GetAllInChildren<Ring>()) ray->SetColor(offer.RaysColor);
  _topBackgroundPattern->SetColor(offer.BackgroundTopPatternColor);
  _bottomBackgroundPattern->SetColor(offer.BackgroundBottomPatternColor);
}

// Works on its own copy of the rewards, because the crystals are taken out before the rest goes to
// the list. With 500 crystals and 20 of another currency, the badge shows 500 and the list gets
// only the 20.
void InappSpecialOfferPopup::ShowRewards(Rewards rewards, InappSpecialOfferLayoutId layoutId) {
  const auto crystals =
      std::ranges::find(rewards.Currencies, ConsumableCurrencyTypes::Crystals, &CurrencyRewards::value_type::first);
  // Without crystals the badge is hidden and the layout id has no effect.
  if (crystals == rewards.Currencies.end()) {
    _crystalsRewardObject->Owner().SetActive(false);
  } else {
    // The amount has to be read before the erase, which invalidates the iterator.
    _crystalsCountText->SetText(_crystalsCountTextFormat, crystals->second);
    rewards.Currencies.erase(crystals);
    UpdateCrystalsBadgePosToSelectedLayout(layoutId);
  }
  // Runs in both cases. For an offer of crystals alone the list gets no currencies.
  _otherRewardsListView->Initialize(*_cardsConfig, rewards.Currencies, rewards.Cards);
}

// The first element with the id wins. If there is none, the error is logged and the badge stays
// where it was, with its amount already set.
void InappSpecialOfferPopup::UpdateCrystalsBadgePosToSelectedLayout(InappSpecialOfferLayoutId id) {
  const auto layout = std::ranges::find(_layoutIdElements, id, &LayoutIdElement::Id);
  if (layout == _layoutIdElements.end())
    return CoreLogger::LogError(Format("Cannot find layout element with id {0}", id));
  _crystalsRewardObject->Owner().SetParent(&layout->Element->Owner(), /*keepWorldPose=*/false);
  _crystalsRewardObject->SetAnchoredPosition({0, 0});
  // The badge is stretched, so a size delta of zero makes it exactly as large as its new parent.
  _crystalsRewardObject->SetSizeDelta({0, 0});
}

Task<> InappSpecialOfferPopup::OnBuyButtonClicked() {
  // The popup of a bought or expired offer still takes taps while it hides.
  if (IsHiddenOrHiding(State())) co_return;
  // A false result leaves the popup open, so the player can try again.
  if (co_await _buyer->BuyAndWaitForGrantAsync(_product)) Ok();
}

}  // namespace Tidewell
