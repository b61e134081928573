/*
 * Shows upgrade availability as a marker and swaps models when a range of levels is completed. The
 * marker follows CanUpgrade of its provider and can be hidden by force; each change goes through
 * Refresh, which reads the provider anew.
 */
#include "game/mall/upgrades/ShopLevelViews.h"

#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "game/mall/upgrades/IShopLevelUpgrader.h"

namespace Tidewell {

void ShopLevelUpgradeIndicatorView::DescribeFields(FieldList<ShopLevelUpgradeIndicatorView>& f) {
  FIELD(_notificationRoot).Required();
  FIELD(_notificationIcon).Required();
  FIELD(_defaultLevelNotification).Model();
  FIELD(_keyLevelNotification).Model();
}

void ShopLevelUpgradeIndicatorView::Initialize(const IShopLevelStateProvider& provider) {
  _shopLevelStateProvider = &provider;
  // The sent value is ignored because Refresh combines the current one with _forceHide.
  _canUpgradeDisposable = provider.CanUpgrade().Subscribe([this](bool) { Refresh(); });
}

void ShopLevelUpgradeIndicatorView::SetForceHide(bool forceHide) {
  _forceHide = forceHide;
  Refresh();
}

void ShopLevelUpgradeIndicatorView::Dispose() {
  _canUpgradeDisposable.Dispose();
  _shopLevelStateProvider = nullptr;
}

void ShopLevelUpgradeIndicatorView::Refresh() {
  // Lets SetForceHide be called before Initialize or after Dispose: the flag is kept and applied
  // by the next Refresh that has a provider.
  if (!_shopLevelStateProvider) return;
  _notificationRoot->SetActive(_shopLevelStateProvider->CanUpgrade() && !_forceHide);
  _notificationIcon->SetIcon(_shopLevelStateProvider->State().IsKeyLevelNext ? _keyLevelNotification
                                                                             : _defaultLevelNotification);
}

void RendererMeshInfo::DescribeFields(FieldList<RendererMeshInfo>& f) {
  CONFIG_FIELD(Renderer).Required();
  CONFIG_FIELD(Mesh).Model().Required();
}

void ShopLevelRangeVisualUpgrade::ActivateVisualUpgrades() const {
  // One loop serves both lists because their element types are the same. Views that no longer
  // exist are skipped.
  for (const auto* swaps : {&MeshInfo, &SkinnedMeshInfo}) {
    for (const RendererMeshInfo& swap : *swaps)
      if (ModelView* view = swap.Renderer.Get()) view->SetModel(swap.Mesh);
  }
}

}  // namespace Tidewell
