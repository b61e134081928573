/*
 * Chooses the icon of a notification bubble from the manager's state and the three staff upgrade
 * flags. Changes of either lead to TryChangeStateShopManagerUpgradeIndication, which shows the
 * icon that ChooseIcon ranks first or hides the bubble if there is none. A change reported by the
 * manager also places the manager's figure, once. Until Initialize has set the manager, updates do
 * nothing, so ForceHideNotification may be called earlier.
 */
#include "game/mall/staff/StaffUpgradeIndicatorView.h"

#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Image.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/staff/StaffManagementUpgrader.h"

namespace Tidewell {

void ShopManagerCharacter::ShowPersonOf(const ManagerCardData& card) {
  Owner().Get<ModelView>()->SetModel(card.ManagerFigure);
}

void StaffUpgradeIndicatorView::DescribeFields(FieldList<StaffUpgradeIndicatorView>& f) {
  FIELD(_notificationRoot).Required();
  FIELD(_notificationIcon).Required();
  FIELD(_shopWorkerUpgradeIndication).Required().Model().Tip("a speed or capacity level can be bought");
  FIELD(_shopWorkerAvailableAdditionWorkerIndication).Required().Model().Tip("a worker can be hired");
  FIELD(_shopManagerUpgradeIndication).Required().Model().Tip("the manager can level up");
  FIELD(_shopManagerAvailableApplyCardIndication).Required().Model().Tip("the manager can be hired");
  FIELD(_shopManagerCharacterPrefab).Required();
  FIELD(_localShopManagerCharacterSpawnParent).Required();
  FIELD(_localShopManagerCharacterPositionAndRotationRelativeParent)
      .Required()
      .Tip("the figure's position and rotation are relative to it");
  FIELD(_localShopManagerCharacterRotation).Tip("degrees");
  FIELD(_shopManagerCharacterLocalePosition);
}

void StaffUpgradeIndicatorView::Initialize(ShopManager& shopManager, StaffManagementUpgrader& staffManagementUpgrader) {
  _shopManager = &shopManager;
  _staffManagementUpgrader = &staffManagementUpgrader;
  // The manager's event has its own handler because it may also have to place the figure; the
  // flags below affect the icon alone.
  _lifeCycleDisposable += shopManager.RxChangedParametersAffectedOnUpgrade().Subscribe(
      [this](ICardManager*) { ShowManagerOnChangedParametersAffectedOnUpgrade(); });
  for (const auto* flag :
       {&staffManagementUpgrader.RxHasUpgradeSpeed(), &staffManagementUpgrader.RxHasUpgradeCapacity(),
        &staffManagementUpgrader.RxHasUpgradeEmployee()})
    _lifeCycleDisposable += flag->SubscribeToChanges([this](bool) { TryChangeStateShopManagerUpgradeIndication(); });
}

void StaffUpgradeIndicatorView::ForceHideNotification(bool isForceHide) {
  _isForceHideNotification = isForceHide;
  // Hidden here directly, because the update below returns early while hiding is forced and would
  // leave the bubble as it was. When called with false, that update decides whether the bubble
  // comes back.
  _notificationRoot->SetActive(false);
  TryChangeStateShopManagerUpgradeIndication();
}

void StaffUpgradeIndicatorView::TryChangeStateShopManagerUpgradeIndication() {
  if (_isForceHideNotification || !_shopManager) return;
  const std::string* icon = ChooseIcon();
  _notificationRoot->SetActive(icon != nullptr);
  if (icon) _notificationIcon->SetIcon(*icon);
}

// The order of the checks is the priority, as there is room for one icon: the manager, then hiring
// a worker, then speed or capacity. A manager who can level up therefore covers a worker who could
// be hired. The result points to a member string, so it is valid as long as this view.
const std::string* StaffUpgradeIndicatorView::ChooseIcon() const {
  // Level 0 means that the manager is not hired yet, so the same check leads to the hire icon
  // there and to the level-up icon from level 1.
  if (_shopManager->IsCanLevelUp())
    return _shopManager->CurrentLevel() == 0 ? &_shopManagerAvailableApplyCardIndication
                                             : &_shopManagerUpgradeIndication;
  if (_staffManagementUpgrader->RxHasUpgradeEmployee()) return &_shopWorkerAvailableAdditionWorkerIndication;
  if (_staffManagementUpgrader->RxHasUpgradeSpeed() || _staffManagementUpgrader->RxHasUpgradeCapacity())
    return &_shopWorkerUpgradeIndication;
  return nullptr;
}

void StaffUpgradeIndicatorView::ShowManagerOnChangedParametersAffectedOnUpgrade() {
  // The exchange runs only when the level is above 0, so the flag stays false until the manager is
  // hired. Going from level 0 to 1 places the figure; going from 1 to 2 finds the flag set and
  // adds no second one.
  if (_shopManager->CurrentLevel() > 0 && !std::exchange(_isSpawnedManager, true)) {
    const SceneObject& frame = *_localShopManagerCharacterPositionAndRotationRelativeParent;
    // The offset and the rotation are given in the frame's own axes, so turning the frame turns
    // both. The frame decides the place, while the spawn parent is a separate object.
    const Place place{frame.ToWorld(_shopManagerCharacterLocalePosition),
                      frame.Rotation() * glm::quat(glm::radians(_localShopManagerCharacterRotation))};
    if (auto* figure =
            _shopManagerCharacterPrefab.Instantiate(*_container, _localShopManagerCharacterSpawnParent.Get(), place))
      figure->ShowPersonOf(_shopManager->ManagerCardData());
  }
  TryChangeStateShopManagerUpgradeIndication();
}

}  // namespace Tidewell
