/*
 * Applies the state chosen by the button's controller to the icon and notification dot, and
 * exposes the inner button's click signal. It keeps no lock state of its own.
 */
#include "game/ui/hud/BottomBarButtonView.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"

namespace Tidewell {

void BottomBarButtonView::DescribeFields(FieldList<BottomBarButtonView>& f) {
  FIELD(_icon).Required();
  FIELD(_lockedButtonMaterial);
  FIELD(_button).Required();
  FIELD(_notificationIndicatorRoot).Required();
}

const Signal& BottomBarButtonView::Clicked() const { return _button->Clicked(); }

void BottomBarButtonView::ShowNotification(bool isShown) { _notificationIndicatorRoot->SetActive(isShown); }

void BottomBarButtonView::UpdateUnlockedView(bool isUnlocked) {
  // A default material has grey 0, which restores the icon's colour; the locked one has grey 1
  // unless configured otherwise.
  const PictureMaterial material = isUnlocked ? PictureMaterial() : _lockedButtonMaterial;
  _icon->SetGrey(material.grey);
  _icon->SetTint(material.tint);
}

}  // namespace Tidewell
