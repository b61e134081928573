#pragma once
#include "framework/ui/PanelLoader.h"
#include "framework/ui/PanelState.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/hexes/UpgradableHexPreviewData.h"
#include "game/metamap/ui/HexLevelIndicatorView.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class HexArea;
struct IHexLevelStateProvider;

// Base class of the hexes that have levels, which they show as stars, and an upgrade popup.
class BaseUpgradableHex : public BaseHex {
 public:
  FIELDS(BaseUpgradableHex);
  void Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) override;
  void Dispose() override;

 protected:
  // Shows the level indicator and plays an effect after each upgrade. The provider must live until Dispose().
  void FollowUpgrades(IHexLevelStateProvider& levelStateProvider);
  virtual void OnHexUpgraded(bool isNewRangeReached);

  template <class TPopup, class TController>
  Task<> ShowUpgradePopupAsync(PanelLoader<TPopup>* loader, Ref<TController> upgradeController) {
    const Ref<TPopup> popup = co_await loader->LoadPanel();
    // A second tap during the load gets the same popup.
    if (!popup || popup->State().Get() != PanelState::Hide) co_return;
    popup->SetData(_previewData, std::move(upgradeController));
    popup->Show();
  }

 private:
  Link<HexLevelIndicatorView> _levelIndicatorView;
  UpgradableHexPreviewData _previewData;
  Subscription _hexUpgradedDisposable;
};

}  // namespace Tidewell
