/*
 * Fills a bundle card from its config and its store product, and turns presses and swipes into
 * signals. The factory keeps what is the same for all its cards, looks up the bundle's product and
 * passes both to Initialize. Initialize connects the buttons, then fills in the texts and images,
 * then the price and rewards. Buttons and swipes end in the same next and previous signals, so a
 * listener needn't tell them apart.
 */
#include "game/store/bundles/BundleCardView.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/session/GameModules.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/store/bundles/InAppBundleScheduler.h"
#include "game/store/bundles/InAppBundlesConfig.h"
#include "game/store/cards/RewardViews.h"
#include "game/store/common/InappProductsParserUtility.h"
#include "game/store/common/ProductBuyer.h"

namespace Tidewell {

// The level number is read once, here, so one factory fills all its cards for the same mall. The
// manager config is kept by address and must outlive the factory.
void BundleCardView::Factory::Construct(Container& container, InAppBundleScheduler& scheduler,
                                        OldMallConfigsProviderService& mallConfigsProvider,
                                        GameplayArguments& gameplayArguments) {
  _container = &container;
  _inAppBundleScheduler = &scheduler;
  _managerCardsConfig = &mallConfigsProvider.ManagerCardsConfig();
  _levelNumber = gameplayArguments.LevelNumber();
}

BundleCardView* BundleCardView::Factory::Instantiate(const TemplateRef<BundleCardView>& bundleCardViewPrefab,
                                                     SceneObject& bundlesViewRoot, const InAppBundleConfigModel& bundle,
                                                     bool hasNotification) const {
  BundleCardView* card = bundleCardViewPrefab.Instantiate(*_container, &bundlesViewRoot);
  // A card that could not be made is passed on as null, so callers must test the result.
  if (card) InitializeBundleCard(*card, bundle, hasNotification);
  return card;
}

// Also serves cards that already sit in a panel, such as the one in BundleOfferPopup. The product
// may be null if the catalogue doesn't know the bundle's product name; ShowProduct handles that.
void BundleCardView::Factory::InitializeBundleCard(BundleCardView& card, const InAppBundleConfigModel& bundle,
                                                   bool hasNotification) const {
  card.Initialize(_inAppBundleScheduler->GetInAppProductConfigByBundle(&bundle), bundle, *_managerCardsConfig,
                  _levelNumber, hasNotification);
}

void BundleCardView::DescribeFields(FieldList<BundleCardView>& f) {
  FIELD(_buyButton).Required();
  FIELD(_nextButton).Required();
  FIELD(_previousButton).Required();
  FIELD(_priceLabel).Required();
  FIELD(_bundleNameLabel).Required();
  FIELD(_shopNameLabel).Required();
  FIELD(_mainManagerIcon).Required();
  FIELD(_backgroundIcon).Required();
  FIELD(_ribbonImage).Required();
  FIELD(_rewardsRoot).Required();
  FIELD(_notificationRoot).Required();
  FIELD(_percentBonusLabel).Required();
  FIELD(_percentBonusLabelFormat).Tip("{0}: percent");
}

// Must run before Initialize, which uses the buyer for the price and connects clicks that use the
// other two.
void BundleCardView::Construct(ProductBuyer& buyer, VibrationBridge& vibrationBridge, AudioService& audioService) {
  _buyer = &buyer;
  _vibrationBridge = &vibrationBridge;
  _audioService = &audioService;
}

void BundleCardView::Initialize(const ProductConfigModel* product, const InAppBundleConfigModel& bundle,
                                const ManagerCardsConfig& managerCardsConfig, int levelNumber, bool hasNotification) {
  _notificationRoot->SetActive(hasNotification);
  // The handler keeps a reference to `bundle` and sends its address, so the bundle must outlive
  // the card's clicks. Another Initialize would add a second set of handlers, and each press would
  // then be sent twice.
  OnClick(*_buyButton, [this, &bundle] { _rxObsBuyClicked.Send(&bundle); });
  OnClick(*_nextButton, [this] { _rxObsNextClicked.Send(); });
  OnClick(*_previousButton, [this] { _rxObsPreviousClicked.Send(); });
  UpdateView(bundle, managerCardsConfig, levelNumber);
  ShowProduct(product);
}

// Sound and vibration come before the action, because a listener may close the panel in response.
// The subscription goes into `_clicks`, so Dispose silences all the buttons together. Swipes don't
// pass through here and give no such feedback.
void BundleCardView::OnClick(Button& button, std::function<void()> action) {
  _clicks += button.Clicked().Subscribe([this, action = std::move(action)] {
    _audioService->PlaySound(CommonSounds::DefaultClick);
    _vibrationBridge->PerformVibration(VibrationPlacement::UiClick);
    action();
  });
}

void BundleCardView::UpdateView(const InAppBundleConfigModel& bundle, const ManagerCardsConfig& managerCardsConfig,
                                int levelNumber) {
  // With the default format, a bonus of 30 reads "+30%".
  _percentBonusLabel->SetText(_percentBonusLabelFormat, bundle.PercentUiBonus);
  _bundleNameLabel->SetText(bundle.BundleUiName);
  _backgroundIcon->SetStyle(bundle.BackgroundSprite);
  // Without a shop name for this mall, the ribbon and the label keep what they had before.
  if (const auto* caption = bundle.GetShopNameModelByLevelNumber(levelNumber)) {
    _ribbonImage->Owner().SetActive(caption->IsShowRibbon);
    _ribbonImage->SetColor(caption->Color);
    _shopNameLabel->SetText(caption->ShopName);
  }
  const ManagerCardData* manager = managerCardsConfig.GetManagerCardDataByCardType(bundle.ManagerIconType);
  // An unknown manager type clears the icon, so no earlier portrait stays on the card.
  _mainManagerIcon->SetIcon(manager ? manager->ManagerIcon : std::string());
}

void BundleCardView::ShowProduct(const ProductConfigModel* product) {
  // Old rewards go first, so a card without a product shows none. The button is set before the
  // early return, which hides it for a null product and brings it back for a real one.
  _rewardsRoot->Clear();
  _buyButton->Owner().SetActive(product != nullptr);
  if (!product) return;
  // The destroy token ties the price request to the card's life.
  _buyer->SetPriceLabel(*_priceLabel, *product, DestroyToken());
  InappProductsParserUtility::ParseInappProduct(
      *product, [this](ConsumableCurrencyTypes type, int amount) { _rewardsRoot->SpawnCurrencyReward(type, amount); },
      [this](BaseCardType type, int amount) { _rewardsRoot->SpawnCardReward(type, amount); });
}

// This also switches swiping on and off, since PointerUp asks the buttons whether they are active.
void BundleCardView::SetScrollingButtons(bool isShowPreviousButton, bool isShowNextButton) {
  _previousButton->Owner().SetActive(isShowPreviousButton);
  _nextButton->Owner().SetActive(isShowNextButton);
}

void BundleCardView::PointerUp(const PointerEvent& event) {
  constexpr float SwipeThreshold = 0.0003f;
  // Takes the start point and clears it in one step, so a release without a press before it is
  // ignored.
  const std::optional<glm::vec2> start = std::exchange(_startPoint, std::nullopt);
  if (!start) return;
  // Only a mostly horizontal movement counts: (0.2, 0.1) turns the page, (0.2, -0.3) doesn't.
  const glm::vec2 swipe = event.Position - *start;
  // A press also ends when the store's scroll view takes it over; scrolling must not turn the page.
  if (std::abs(swipe.x) < SwipeThreshold || std::abs(swipe.x) < std::abs(swipe.y)) return;
  // Moving right goes back and moving left goes on: from x 0.5 to 0.3 the swipe is -0.2 and asks
  // for the next bundle.
  if (swipe.x > 0 && _previousButton->IsActiveAndEnabled()) _rxObsPreviousClicked.Send();
  if (swipe.x < 0 && _nextButton->IsActiveAndEnabled()) _rxObsNextClicked.Send();
}

}  // namespace Tidewell
