/*
 * Shows one bundle card in a popup and passes its buy press to the scheduler. The popup hides
 * after a successful purchase or when the bundle leaves the scheduler's list, and its close button
 * plays a flight first.
 */
#include "game/store/bundles/BundleOfferPopup.h"

#include "engine/motion/Sequence.h"
#include "framework/ui/PanelLoader.h"
#include "game/foundation/util/SceneObjectExtensions.h"
#include "game/mall/hud/OldGameScreen.h"
#include "game/store/bundles/InAppBundleScheduler.h"

namespace Tidewell {

void BundleOfferPopup::Construct(BundleCardView::Factory& bundleCardFactory, InAppBundleScheduler& inAppBundleScheduler,
                                 PanelLoader<OldGameScreen>& gameScreenLoader) {
  _bundleCardFactory = &bundleCardFactory;
  _inAppBundleScheduler = &inAppBundleScheduler;
  _gameScreenLoader = &gameScreenLoader;
}

void BundleOfferPopup::Setup(const InAppBundleConfigModel& bundle) {
  _bundleCardFactory->InitializeBundleCard(*_bundleCard, bundle, /*hasNotification=*/false);
  Disposers() += _bundleCard->RxObsBuyClicked().Subscribe(
      [this](const InAppBundleConfigModel* clicked) { StartTask(OnBuyBundle(clicked)); });
  // A purchase from before a restart is granted without any press here.
  Disposers() += _inAppBundleScheduler->AvailableBundlesSortedByConfig().Removed().Subscribe(
      [this, &bundle](const ItemChange<const InAppBundleConfigModel*>& bought) {
        // Compares addresses, so Setup must get the same config object that the scheduler's list
        // holds, and that object must outlive the popup.
        if (bought.Item == &bundle) Hide();
      });
}

Task<> BundleOfferPopup::OnBuyBundle(const InAppBundleConfigModel* bundle) {
  // A failed or cancelled purchase leaves the popup open for another try.
  if (co_await _inAppBundleScheduler->TryPurchaseBundleAsync(bundle)) Hide();
}

void BundleOfferPopup::HideByCloseButton() {
  const OldGameScreen* screen = _gameScreenLoader->GetPanel();
  // Without the game screen there is no button to fly to, so the popup just hides.
  if (!screen) return Hide();
  Disposers().Clear();  // the flying card takes no presses
  SceneObjectExtensions::SetActive(_disablingObjects, false);
  const glm::vec3 target = screen->InAppButtonPoint().WorldCenter();
  // Both tweens run together, and only their end hides the popup.
  Sequence(*this)
      .Join(Tween::Move(*_genieEffectRoot, target, _durationAnimationHide).SetEase(Ease::InOutSine))
      .Join(Tween::Scale(*_genieEffectRoot, 0.f, _durationAnimationHide).SetEase(Ease::InOutSine))
      .OnComplete([this] { Hide(); });
}

}  // namespace Tidewell
