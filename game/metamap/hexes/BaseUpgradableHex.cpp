/*
 * Ties a hex's level indicator and upgrade effects to a level provider. The indicator stays hidden
 * from Initialize() until a subclass calls FollowUpgrades(), which must therefore come after
 * Initialize().
 */
#include "game/metamap/hexes/BaseUpgradableHex.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "game/metamap/effects/HexMapVfxController.h"
#include "game/metamap/grid/HexArea.h"
#include "game/metamap/hexes/IHexLevelStateProvider.h"

namespace Tidewell {

void BaseUpgradableHex::Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost) {
  BaseHex::Initialize(parentArea, analyticsService, hexCost);
  _levelIndicatorView->Owner().SetActive(false);
}

void BaseUpgradableHex::Dispose() {
  BaseHex::Dispose();
  _levelIndicatorView->Dispose();
  _hexUpgradedDisposable.Dispose();
}

// Holds one subscription at a time, which Dispose() ends. The indicator is given its provider
// before it becomes visible, so it is not shown without a source of levels.
void BaseUpgradableHex::FollowUpgrades(IHexLevelStateProvider& levelStateProvider) {
  _hexUpgradedDisposable =
      levelStateProvider.ObsUpgraded().Subscribe([this](bool isNewRangeReached) { OnHexUpgraded(isNewRangeReached); });
  _levelIndicatorView->Initialize(levelStateProvider);
  _levelIndicatorView->Owner().SetActive(true);
}

void BaseUpgradableHex::OnHexUpgraded(bool isNewRangeReached) {
  if (isNewRangeReached)
    _vfxController->PlayKeyLevelUpgradeVfx(Owner().Position());
  else
    _vfxController->PlayDefaultUpgradeVfx(Owner().Position());
}

}  // namespace Tidewell
