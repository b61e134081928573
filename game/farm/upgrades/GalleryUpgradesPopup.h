#pragma once
#include "framework/ui/PanelLoader.h"
#include "framework/ui/Popup.h"
#include "game/Game.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/farm/upgrades/GalleryUpgradeElementView.h"

namespace Zolt::Core {
class AdsService;
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class GalleryUpgradesManager;
struct IGalleryUpgradeElementViewProvider;
class PlaceCaptionView;
class ProfilesMediator;

// Popup that sells the upgrades of one GalleryUpgradesManager. Each instance is shown once; see Open.
class GalleryUpgradesPopup : public PopupBase {
 public:
  DECLARE_FIELDS(GalleryUpgradesPopup);
  void Construct(AdsService& adsService, AnalyticsService& analyticsService, CurrencyStorage& currencyStorage,
                 ProfilesMediator& profilesMediator, AudioService& audioService,
                 GalleryUpgradeElementView::Factory& elementsFactory, CommonProfile& commonProfile);
  // Shows the popup whenever `openPopup` is sent, unless it is already showing. A null signal is never sent. The title
  // is the PlaceCaption that applies to `place`. The arguments must outlive `place` or the subscription.
  static Subscription ShowOn(const Signal* openPopup, Component& place, GalleryUpgradesManager& upgradesManager,
                             PanelLoader<GalleryUpgradesPopup>& loader,
                             const IGalleryUpgradeElementViewProvider& viewProvider);
  void Initialize(GalleryUpgradesManager& upgradesManager, const IGalleryUpgradeElementViewProvider& viewProvider);

 protected:
  using PopupBase::Initialize;
  void DeInitialize() override;
  void HideByCloseButton() override;

 private:
  static Task<> ShowUpgradesPopup(Ref<SceneObject> place, Ref<GalleryUpgradesManager> upgradesManager,
                                  PanelLoader<GalleryUpgradesPopup>* loader,
                                  const IGalleryUpgradeElementViewProvider* viewProvider);
  Task<> BuyUpgradeAsync(Ref<GalleryUpgradeElementView> element, bool isAds);

  TemplateRef<GalleryUpgradeElementView> _upgradeElementTemplate;
  Link<SceneObject> _upgradeElementsRoot;
  Link<PlaceCaptionView> _title;

  AdsService* _adsService = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  Ref<UpgradePayment> _payment;
  ProfilesMediator* _profilesMediator = nullptr;
  AudioService* _audioService = nullptr;
  GalleryUpgradeElementView::Factory* _elementsFactory = nullptr;
  CommonProfile* _commonProfile = nullptr;

  Ref<GalleryUpgradesManager> _upgradesManager;
  std::vector<Weak<GalleryUpgradeElementView>> _upgradeElements;
  Subscriptions _clicksSubscriptions;
};

}  // namespace Tidewell
