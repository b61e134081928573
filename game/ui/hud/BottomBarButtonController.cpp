/*
 * Routes a button's clicks by its lock state: to the subclass when unlocked, otherwise to the
 * panel's shared tooltip. The subclass sets that state through UpdateUnlockedState, which also
 * updates the view.
 */
#include "game/ui/hud/BottomBarButtonController.h"

#include "game/ui/hud/BottomBarButtonView.h"
#include "game/ui/hud/BottomBarPanel.h"

namespace Tidewell {

void BottomBarButtonController::DescribeFields(FieldList<BottomBarButtonController>& f) {
  FIELD(_buttonView).Tip("defaults to the one on this object");
  FIELD(_lockedText).Tip("says what unlocks a button that has no condition to word");
}

void BottomBarButtonController::Initialize(BottomBarPanel& parentPanel) {
  _parentPanel = &parentPanel;
  if (!_buttonView) _buttonView.Connect(Owner().Get<BottomBarButtonView>());
  _clicks = _buttonView->Clicked().Subscribe([this] { OnButtonClicked(); });
  ShowNotification(false);
  // The subclass hook runs last, when the view is connected and the notification is cleared, so a
  // notification it shows here is kept.
  InitializeInternal();
}

void BottomBarButtonController::DeInitialize() {
  // Clicks stop before the subclass cleans up, so none reaches it half torn down.
  _clicks.Dispose();
  DeInitializeInternal();
}

void BottomBarButtonController::UpdateUnlockedState(bool isUnlocked) {
  _isUnlocked = isUnlocked;
  _buttonView->UpdateUnlockedView(isUnlocked);
}

void BottomBarButtonController::ShowNotification(bool isShown) { _buttonView->ShowNotification(isShown); }

void BottomBarButtonController::OnButtonClicked() {
  if (_isUnlocked)
    OnButtonClickedInternal();
  else
    _parentPanel->ShowLockedTooltip(_buttonView->Owner().Position(), UnlockCondition(), _lockedText);
}

}  // namespace Tidewell
