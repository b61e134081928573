#include "game/ui/hud/BottomBarButtonView.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {

void BottomBarButtonView::DescribeFields(FieldList<BottomBarButtonView>& f) {
  FIELD(_icon).Required();
  FIELD(_lockedButtonMaterial);
  FIELD(_button).Required();
  FIELD(_notificationIndicatorRoot).Required();
  FIELD(_isTutorialTarget).Tip("a tutorial limits the touches to this button");
}

void BottomBarButtonView::Construct(TutorialPlayStateProxy* playState) { _playState = playState; }

void BottomBarButtonView::Started() {
  if (_playState && !_isTutorialTarget)
    _touchLimitChanged = _playState->AreTouchesLimited.SubscribeToChanges([this](bool) { UpdateIcon(); });
}

const Signal& BottomBarButtonView::Clicked() const { return _button->Clicked(); }

void BottomBarButtonView::ShowNotification(bool isShown) { _notificationIndicatorRoot->SetActive(isShown); }

void BottomBarButtonView::UpdateUnlockedView(bool isUnlocked) {
  _isUnlocked = isUnlocked;
  UpdateIcon();
}

void BottomBarButtonView::UpdateIcon() {
  const bool isHeld = !_isTutorialTarget && _playState && _playState->AreTouchesLimited;
  const PictureMaterial material = _isUnlocked && !isHeld ? PictureMaterial() : _lockedButtonMaterial;
  _icon->SetGrey(material.grey);
  _icon->SetTint(material.tint);
}

}  // namespace Tidewell
