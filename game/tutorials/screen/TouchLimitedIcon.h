#pragma once
#include "game/Game.h"

namespace Tidewell {

class TutorialPlayStateProxy;

// The icon of a button that no tutorial asks for. While a tutorial limits the touches, the Image on the same object is
// greyed like that of a locked button.
class TouchLimitedIcon : public Component {
 public:
  FIELDS(TouchLimitedIcon) {}
  void Construct(TutorialPlayStateProxy& playState) { _playState = &playState; }
  void Started() override;

 private:
  TutorialPlayStateProxy* _playState = nullptr;
  Subscription _touchLimitChanged;
};

}  // namespace Tidewell
