#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class Box;
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
struct ProductConfigModel;
}  // namespace Zolt::Core

namespace Tidewell {

class BundleRewardsView;
class GameplayArguments;
struct InAppBundleConfigModel;
class InAppBundleScheduler;
struct ManagerCardsConfig;
class OldMallConfigsProviderService;
class ProductBuyer;
class VibrationBridge;

// One bundle: portrait, rewards and price. It only reports presses and swipes; its host buys and pages.
class BundleCardView : public Component, public IPressHandler {
 public:
  // Makes cards and fills them for the mall that is being played.
  class Factory : public Object {
   public:
    void Construct(Container& container, InAppBundleScheduler& scheduler,
                   OldMallConfigsProviderService& mallConfigsProvider, GameplayArguments& gameplayArguments);

    // The card belongs to `bundlesViewRoot`. Null if the template is damaged.
    BundleCardView* Instantiate(const TemplateRef<BundleCardView>& bundleCardViewPrefab, SceneObject& bundlesViewRoot,
                                const InAppBundleConfigModel& bundle, bool hasNotification) const;
    void InitializeBundleCard(BundleCardView& card, const InAppBundleConfigModel& bundle, bool hasNotification) const;

   private:
    Container* _container = nullptr;
    const InAppBundleScheduler* _inAppBundleScheduler = nullptr;
    const ManagerCardsConfig* _managerCardsConfig = nullptr;
    int _levelNumber = 1;
  };

  DECLARE_FIELDS(BundleCardView);
  void Construct(ProductBuyer& buyer, VibrationBridge& vibrationBridge, AudioService& audioService);

  // Call once. If `product` is null, the card shows neither rewards nor a buy button.
  void Initialize(const ProductConfigModel* product, const InAppBundleConfigModel& bundle,
                  const ManagerCardsConfig& managerCardsConfig, int levelNumber, bool hasNotification);
  // A swipe towards a hidden button does nothing.
  void SetScrollingButtons(bool isShowPreviousButton, bool isShowNextButton);
  void Dispose() { _clicks.Clear(); }

  const Subject<const InAppBundleConfigModel*>& RxObsBuyClicked() const { return _rxObsBuyClicked; }
  const Signal& RxObsNextClicked() const { return _rxObsNextClicked; }
  const Signal& RxObsPreviousClicked() const { return _rxObsPreviousClicked; }

  void PointerDown(const PointerEvent& event) override { _startPoint = event.Position; }
  void PointerUp(const PointerEvent& event) override;

 private:
  void OnClick(Button& button, std::function<void()> action);
  void UpdateView(const InAppBundleConfigModel& bundle, const ManagerCardsConfig& managerCardsConfig, int levelNumber);
  void ShowProduct(const ProductConfigModel* product);

  Link<Button> _buyButton;
  Link<Button> _nextButton;
  Link<Button> _previousButton;
  Link<Label> _priceLabel;
  Link<Label> _bundleNameLabel;
  Link<Label> _shopNameLabel;
  Link<Image> _mainManagerIcon;
  Link<Box> _backgroundIcon;
  Link<Box> _ribbonImage;
  Link<BundleRewardsView> _rewardsRoot;
  Link<SceneObject> _notificationRoot;
  Link<Label> _percentBonusLabel;
  std::string _percentBonusLabelFormat = "+{0}%";

  ProductBuyer* _buyer = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;
  AudioService* _audioService = nullptr;

  Subject<const InAppBundleConfigModel*> _rxObsBuyClicked;
  Signal _rxObsNextClicked;
  Signal _rxObsPreviousClicked;
  Subscriptions _clicks;
  std::optional<glm::vec2> _startPoint;
};

}  // namespace Tidewell
