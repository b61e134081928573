#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
class Image;
}  // namespace Engine

namespace Tidewell {

class TutorialPlayStateProxy;

// Desaturation and tint of an Image.
struct PictureMaterial {
  FIELDS(PictureMaterial) {
    FIELD(grey).Range(0, 1);
    FIELD(tint);
  }
  float grey = 0;
  Color tint;
};

// View of a bottom bar button: icon, locked look and notification dot. It looks locked, too, while a tutorial limits
// the touches to another button.
class BottomBarButtonView : public Component {
 public:
  DECLARE_FIELDS(BottomBarButtonView);
  void Construct(TutorialPlayStateProxy* playState);
  void Started() override;

  const Signal& Clicked() const;
  void ShowNotification(bool isShown);
  void UpdateUnlockedView(bool isUnlocked);

 private:
  void UpdateIcon();

  Link<Image> _icon;
  PictureMaterial _lockedButtonMaterial{.grey = 1};
  Link<Button> _button;
  Link<SceneObject> _notificationIndicatorRoot;
  bool _isTutorialTarget = false;

  Weak<TutorialPlayStateProxy> _playState;  // the panel may outlive the module that injected it
  Subscription _touchLimitChanged;
  bool _isUnlocked = true;
};

}  // namespace Tidewell
