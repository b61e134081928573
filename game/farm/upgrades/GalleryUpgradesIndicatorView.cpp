/*
 * Keeps a badge in step with the purchase flags of a GalleryUpgradesManager. Initialize subscribes
 * to the flag of each offered upgrade, and a change to one of them recomputes the badge from all
 * of them.
 */
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"

#include "game/farm/upgrades/GalleryUpgradesManager.h"

namespace Tidewell {

void GalleryUpgradesIndicatorView::Initialize(const GalleryUpgradesManager& upgradesManager) {
  _upgradesManager = &upgradesManager;
  // Drops the subscriptions of an earlier Initialize, so that a repeated call does not refresh the
  // badge twice per change.
  _hasUpgradeSubscriptions.Clear();
  for (const GalleryUpgradeType type : upgradesManager.GalleryUpgradeTypes())
    _hasUpgradeSubscriptions +=
        upgradesManager.GetRxHasUpgrade(type)->SubscribeToChanges([this](bool) { TryChangeStateUpgradeIndication(); });
  TryChangeStateUpgradeIndication();
}

void GalleryUpgradesIndicatorView::Dispose() {
  _hasUpgradeSubscriptions.Clear();
  _upgradesManager = nullptr;
}

void GalleryUpgradesIndicatorView::ForceHideNotification(bool hide) {
  _isForceHidden = hide;
  TryChangeStateUpgradeIndication();
}

void GalleryUpgradesIndicatorView::TryChangeStateUpgradeIndication() {
  const auto hasUpgrade = [this](GalleryUpgradeType type) { return _upgradesManager->GetRxHasUpgrade(type)->Get(); };
  const auto isAnyReady = [&] {
    const auto& types = _upgradesManager->GalleryUpgradeTypes();
    return std::any_of(types.begin(), types.end(), hasUpgrade);
  };
  // The manager is tested before isAnyReady dereferences it, so ForceHideNotification also works
  // before Initialize and after Dispose.
  _notificationRoot->SetActive(!_isForceHidden && _upgradesManager && isAnyReady());
}

}  // namespace Tidewell
