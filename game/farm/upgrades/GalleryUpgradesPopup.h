#pragma once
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
class ProfilesMediator;

// Popup that sells the upgrades of one GalleryUpgradesManager. Each instance is shown once:
//
//   auto popup = co_await _upgradesPopup->LoadPanel();
//   popup->Initialize(*_upgradesManager, *_viewProvider);
//   popup->Show();
class GalleryUpgradesPopup : public PopupBase {
 public:
  FIELDS(GalleryUpgradesPopup);
  void Construct(AdsService& adsService, AnalyticsService& analyticsService, CurrencyStorage& currencyStorage,
                 ProfilesMediator& profilesMediator, AudioService& audioService,
                 GalleryUpgradeElementView::Factory& elementsFactory, CommonProfile& commonProfile);
  void Initialize(GalleryUpgradesManager& upgradesManager, const IGalleryUpgradeElementViewProvider& viewProvider);

 protected:
  using PopupBase::Initialize;
  void DeInitialize() override;
  void HideByCloseButton() override;

 private:
  Task<> BuyUpgradeAsync(Ref<GalleryUpgradeElementView> element, bool isAds);

  TemplateRef<GalleryUpgradeElementView> _upgradeElementTemplate;
  Link<SceneObject> _upgradeElementsRoot;

  AdsService* _adsService = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  Ref<UpgradePayment> _payment;
  ProfilesMediator* _profilesMediator = nullptr;
  AudioService* _audioService = nullptr;
  GalleryUpgradeElementView::Factory* _elementsFactory = nullptr;
  CommonProfile* _commonProfile = nullptr;

  Ref<GalleryUpgradesManager> _upgradesManager;
  std::vector<Weak<GalleryUpgradeElementView>> _upgradeElements;
  Subscriptions _clicksDisposables;
};

}  // namespace Tidewell
