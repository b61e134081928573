#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
class Image;
}  // namespace Engine

namespace Tidewell {

// Desaturation and tint of an Image.
struct PictureMaterial {
  FIELDS(PictureMaterial) {
    FIELD(grey).Range(0, 1);
    FIELD(tint);
  }
  float grey = 0;
  Color tint;
};

// View of a bottom bar button: icon, locked look and notification dot.
class BottomBarButtonView : public Component {
 public:
  DECLARE_FIELDS(BottomBarButtonView);

  const Signal& Clicked() const;
  void ShowNotification(bool isShown);
  void UpdateUnlockedView(bool isUnlocked);

 private:
  Link<Image> _icon;
  PictureMaterial _lockedButtonMaterial{.grey = 1};
  Link<Button> _button;
  Link<SceneObject> _notificationIndicatorRoot;
};

}  // namespace Tidewell
