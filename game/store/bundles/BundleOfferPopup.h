#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"
#include "game/store/bundles/BundleCardView.h"

namespace Zolt::Core {
template <class TPanel>
class PanelLoader;
}

namespace Tidewell {

struct InAppBundleConfigModel;
class InAppBundleScheduler;
class OldGameScreen;

// Announces a new bundle. It closes when the bundle is granted; closed by the player, it flies into the store's button,
// where the bundle stays on sale. An instance serves one showing.
class BundleOfferPopup : public Popup {
 public:
  FIELDS(BundleOfferPopup) {
    f.Base<Panel>();
    FIELD(_bundleCard).Required();
    FIELD(_durationAnimationHide).Range(0, 10).Tip("seconds");
    FIELD(_disablingObjects).Tip("hidden when the flight starts");
    FIELD(_genieEffectRoot).Required().Tip("flies into the store's button");
  }
  void Construct(BundleCardView::Factory& bundleCardFactory, InAppBundleScheduler& inAppBundleScheduler,
                 PanelLoader<OldGameScreen>& gameScreenLoader);
  // Call once, before showing.
  void Setup(const InAppBundleConfigModel& bundle);

 protected:
  void HideByCloseButton() override;

 private:
  Task<> OnBuyBundle(const InAppBundleConfigModel* bundle);

  Link<BundleCardView> _bundleCard;
  float _durationAnimationHide = 0.5f;
  std::vector<Link<SceneObject>> _disablingObjects;
  Link<SceneObject> _genieEffectRoot;

  PanelLoader<OldGameScreen>* _gameScreenLoader = nullptr;
  InAppBundleScheduler* _inAppBundleScheduler = nullptr;
  const BundleCardView::Factory* _bundleCardFactory = nullptr;
};

}  // namespace Tidewell
