/*
 * Declares the popup that presents one special offer, together with the table that maps layout ids
 * to places for its crystals badge. Configure prepares everything a tap needs, and from then on
 * the popup works from its own copy of the product. It has no clock: whoever runs the offer pushes
 * the remaining time in through UpdateTimerText.
 */
#pragma once
#include "framework/services/purchases/Products.h"
#include "framework/ui/Popup.h"
#include "game/store/common/Rewards.h"
#include "game/store/offers/special/InappSpecialOffersConfig.h"

namespace Engine {
class Box;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class InAppConfig;
}

namespace Tidewell {

class InappRewardsListView;
struct ManagerCardsConfig;
class OldMallConfigsProviderService;
class ProductBuyer;

// Presents a special offer and sells it. The result is `Ok` once the purchase has been granted.
class InappSpecialOfferPopup : public Popup {
 public:
  // Ties a layout id to the rectangle that becomes the badge's parent when an offer asks for that
  // id.
  struct LayoutIdElement {
    FIELDS(LayoutIdElement) {
      CONFIG_FIELD(Id);
      CONFIG_FIELD(Element).Required();
    }
    InappSpecialOfferLayoutId Id = InappSpecialOfferLayoutId::CrystalsTopLeft;
    Link<RectTransform> Element;
  };

  DECLARE_FIELDS(InappSpecialOfferPopup);
  void Construct(ProductBuyer& buyer, InAppConfig& inAppConfig, OldMallConfigsProviderService& mallConfigsProvider);

  // Call once, before showing. Logs an error and fills in nothing if the offer's product is missing.
  void Configure(const InappSpecialOfferConfigData& offer);
  // Shows the text as given, so the caller does the formatting and decides when to update.
  void UpdateTimerText(const std::string& text);

  void Destroyed() override;

 private:
  void ShowLook(const InappSpecialOfferConfigData& offer);
  void ShowRewards(Rewards rewards, InappSpecialOfferLayoutId layoutId);
  void UpdateCrystalsBadgePosToSelectedLayout(InappSpecialOfferLayoutId id);
  Task<> OnBuyButtonClicked();

  Link<Label> _offerTitle;
  Link<Label> _timerText;
  Link<Label> _bonusText;
  std::string _bonusTextFormat = "+{0}%";
  Link<Box> _offerBackground;
  Link<Image> _offerImage;
  Link<Box> _raysImage;
  Link<Box> _topBackgroundPattern;
  Link<Box> _bottomBackgroundPattern;
  Link<RectTransform> _crystalsRewardObject;
  Link<Label> _crystalsCountText;
  std::string _crystalsCountTextFormat = "{0}";
  Link<InappRewardsListView> _otherRewardsListView;
  Link<Button> _buyButton;
  Link<Label> _priceLabel;
  // Needs an entry for each layout id used by an offer with crystals. Otherwise the badge cannot
  // be placed.
  std::vector<LayoutIdElement> _layoutIdElements;

  ProductBuyer* _buyer = nullptr;
  InAppConfig* _inAppConfig = nullptr;
  // Points at the provider's config, which must outlive the popup's use of it in Configure.
  const ManagerCardsConfig* _cardsConfig = nullptr;
  // Set by Configure, and bought by each tap on the button.
  ProductDef _product;
  CancellationSource _priceRequest;
};

}  // namespace Tidewell
