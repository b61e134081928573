#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/Game.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/ui/HexLevelIndicatorView.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class HexArea;
struct IHexLevelStateProvider;

// What the upgrade popup shows of a hex.
struct UpgradableHexPreviewData {
  FIELDS(UpgradableHexPreviewData) {
    CONFIG_FIELD(Title);
    CONFIG_FIELD(Icon).Model();
  }
  std::string Title;
  std::string Icon;
};

// Base class of the hexes that have levels, which they show as stars, and an upgrade popup.
class BaseUpgradableHex : public BaseHex {
 public:
  FIELDS(BaseUpgradableHex) {
    f.Base<BaseHex>();
    FIELD(_levelIndicatorView).Required();
    FIELD(_previewData);
  }
  void Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) override;
  void Dispose() override;

 protected:
  // Shows the level indicator and plays an effect after each upgrade. The provider must live until Dispose().
  void FollowUpgrades(IHexLevelStateProvider& levelStateProvider);
  virtual void OnHexUpgraded(bool isNewRangeReached);

  template <class TPopup, class TController>
  Task<> ShowUpgradePopupAsync(PanelLoader<TPopup>* loader, Ref<TController> upgradeController) {
    // Taps still reach the map while the popup loads.
    if (loader->GetPanel() || loader->State().Get() == PanelLoaderState::Loading) co_return;
    const Ref<TPopup> popup = co_await loader->LoadPanel();
    popup->SetData(_previewData, std::move(upgradeController));
    popup->Show();
  }

 private:
  Link<HexLevelIndicatorView> _levelIndicatorView;
  UpgradableHexPreviewData _previewData;
  Subscription _hexUpgradedDisposable;
};

}  // namespace Tidewell
