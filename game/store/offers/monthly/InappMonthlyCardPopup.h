/*
 * Declares a popup that displays the state it is handed and reports clicks through two callbacks;
 * it neither buys nor claims anything itself. Construct has to come before Configure, which
 * already looks up products and prices. After that, the owner pushes each change in through
 * UpdateState and the two timer text methods.
 */
#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {
class InAppConfig;
struct ProductConfigModel;
}  // namespace Zolt::Core

namespace Tidewell {

class FlyCurrencyWidget;
struct InappMonthlyCardConfig;
struct IReadOnlyInappMonthlyCardState;
class ProductBuyer;

// Shows the card's bonuses, rewards and price, with the buy or the claim button. An instance serves one showing;
// InappMonthlyCardManager configures it and keeps it up to date.
class InappMonthlyCardPopup : public PopupBase {
 public:
  using Action = std::function<void()>;

  DECLARE_FIELDS(InappMonthlyCardPopup);
  void Construct(ProductBuyer& buyer, InAppConfig& inAppConfig);

  // Call once, before showing. The actions may be empty.
  void Configure(const InappMonthlyCardConfig& config, const IReadOnlyInappMonthlyCardState& cardState,
                 Action onBuyButtonClicked, Action onClaimButtonClicked);
  // Redraws everything except the bonus texts and the running countdowns. Ignored before
  // Configure.
  void UpdateState(const IReadOnlyInappMonthlyCardState& cardState);
  // Lasts only while the card is bought; otherwise the next UpdateState puts the default text
  // back.
  void UpdateCardLifeTimerText(const std::string& text);
  void UpdateDailyRewardTimerText(const std::string& text);

  // A price that arrives after this point must not reach the labels of a destroyed popup.
  void Destroyed() override { _priceRequests.Cancel(); }

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  // Logs an error and returns null if the config has no such product.
  const ProductConfigModel* TryGetProductData(const std::string& productName) const;
  void UpdateMainProductData(bool isDiscountActive);
  void UpdateDiscount(const IReadOnlyInappMonthlyCardState& cardState);
  void UpdateButtons(const IReadOnlyInappMonthlyCardState& cardState);

  Link<Label> _moneyProfitBonusText;
  Link<Label> _metaProfitBonusText;
  Link<Label> _coinsProfitBonusText;
  // A bonus of 50 is shown as "+50%".
  std::string _profitBonusTextFormat = "+{0}%";
  Link<Label> _purchaseRewardText;
  std::string _purchaseRewardTextFormat = "{0}";
  Link<Label> _priceLabelText;
  Link<Button> _buyButton;
  Link<Button> _claimButton;
  Link<SceneObject> _purchasePendingObject;
  Link<SceneObject> _dailyRewardTimerRoot;
  Link<Label> _dailyRewardText;
  std::string _dailyRewardTextFormat = "{0}";
  Link<SceneObject> _dailyRewardNotClaimedObject;
  Link<SceneObject> _dailyRewardClaimedObject;
  // Shown while the card is bought and hidden otherwise; the next list is its exact opposite.
  std::vector<Link<SceneObject>> _cardPurchasedActiveObjects;
  std::vector<Link<SceneObject>> _cardNotPurchasedActiveObjects;
  Link<Label> _cardLifeTimerText;
  std::string _cardLifeTimerDefaultText = "Not purchased";
  Link<Label> _dailyRewardTimerText;
  Link<SceneObject> _discountLabel;
  Link<SceneObject> _discountedOldPriceLabel;
  Link<Label> _discountPercentText;
  Link<Label> _discountedOldPriceText;
  Link<Label> _discountTimerText;
  Link<FlyCurrencyWidget> _gemsAmountDisplay;

  ProductBuyer* _buyer = nullptr;
  InAppConfig* _inAppConfig = nullptr;
  // Not owned. Null until Configure, which is how UpdateState knows that the popup is not ready.
  const InappMonthlyCardConfig* _config = nullptr;
  CancellationSource _priceRequests;
  // Kept on its own because UpdateDiscount replaces it at every redraw.
  Subscription _discountTimerDisposable;
};

}  // namespace Tidewell
