/*
 * Keeps the upgrade badges in step with the controllers and, for packing tables, the manager.
 * Change notifications only trigger UpdateView, which ignores the values they carry and reads the
 * current state again. SetForceHide overrides everything else. Without a controller, before
 * Initialize or after Dispose, UpdateView does nothing.
 */
#include "game/mall/converters/ConverterUpgradeIndicators.h"

#include "engine/ui/widgets/Image.h"
#include "game/mall/converters/ConverterUpgradeController.h"
#include "game/mall/converters/PackingTableManager.h"

namespace Tidewell {

void ProductsConverterUpgradeIndicatorView::DescribeFields(FieldList<ProductsConverterUpgradeIndicatorView>& f) {
  FIELD(_notificationRoot).Required();
  FIELD(_notificationIcon).Required();
  FIELD(_defaultLevelNotification).Required();
  FIELD(_keyLevelNotification).Required();
}

void ProductsConverterUpgradeIndicatorView::Initialize(DefaultProductConverterUpgradeController& controller) {
  // Set before subscribing, so that a callback arriving during Subscribe already finds the
  // controller.
  _upgradeController = &controller;
  _canUpgradeDisposable = controller.CanUpgrade().Subscribe([this](bool) { UpdateView(); });
}

void ProductsConverterUpgradeIndicatorView::SetForceHide(bool forceHide) {
  // May be set before Initialize: the flag is kept and applies from the first update that has a
  // controller.
  _forceHide = forceHide;
  UpdateView();
}

void ProductsConverterUpgradeIndicatorView::Dispose() {
  _canUpgradeDisposable.Dispose();
  _upgradeController = nullptr;
}

void ProductsConverterUpgradeIndicatorView::UpdateView() {
  if (!_upgradeController) return;
  _notificationRoot->SetActive(_upgradeController->CanUpgrade() && !_forceHide);
  _notificationIcon->SetIcon(_upgradeController->State().IsKeyLevelNext ? _keyLevelNotification
                                                                        : _defaultLevelNotification);
}

void PackingTableConverterUpgradeIndicatorView::DescribeFields(
    FieldList<PackingTableConverterUpgradeIndicatorView>& f) {
  FIELD(_notificationRoot).Required();
  FIELD(_notificationIcon).Required();
  FIELD(_upgradeLevelNotification).Required();
  FIELD(_upgradeKeyLevelNotification).Required();
  FIELD(_shopManagerUpgradeIndication).Required();
  FIELD(_shopManagerAvailableApplyCardIndication).Required();
}

void PackingTableConverterUpgradeIndicatorView::Initialize(DefaultProductConverterUpgradeController& controller,
                                                           PackingTableManager& manager) {
  _upgradeController = &controller;
  _packingTableManager = &manager;
  _subscriptions += controller.CanUpgrade().SubscribeToChanges([this](bool) { UpdateView(); });
  // The manager can become upgradable while the table's CanUpgrade stays the same, so it needs a
  // subscription of its own.
  _subscriptions += manager.RxChangedParametersAffectedOnUpgrade().Subscribe([this](ICardManager*) { UpdateView(); });
}

void PackingTableConverterUpgradeIndicatorView::SetForceHide(bool forceHide) {
  _forceHide = forceHide;
  UpdateView();
}

void PackingTableConverterUpgradeIndicatorView::Dispose() {
  _subscriptions.Clear();
  // This also keeps UpdateView away from the manager pointer, which is not cleared.
  _upgradeController = nullptr;
}

void PackingTableConverterUpgradeIndicatorView::UpdateView() {
  if (!_upgradeController) return;
  // CanUpgrade ignores the balance while a manager opens the first range, so the balance is asked
  // separately. With a cost of 100 and a balance of 40 the table does not count as upgradable.
  const bool canUpgradeTable = _upgradeController->IsEnoughCurrency() && _upgradeController->CanUpgrade();
  const bool isShown = (canUpgradeTable || _packingTableManager->IsCanLevelUp()) && !_forceHide;
  _notificationRoot->SetActive(isShown);
  if (!isShown) return;
  // The table goes before its manager: if both can be upgraded, the badge shows the table's icon.
  if (canUpgradeTable) {
    _notificationIcon->SetIcon(_upgradeController->State().IsKeyLevelNext ? _upgradeKeyLevelNotification
                                                                          : _upgradeLevelNotification);
  } else {
    // Reached only when the manager can level up and the table cannot.
    _notificationIcon->SetIcon(_packingTableManager->IsNotAssign() ? _shopManagerAvailableApplyCardIndication
                                                                   : _shopManagerUpgradeIndication);
  }
}

}  // namespace Tidewell
