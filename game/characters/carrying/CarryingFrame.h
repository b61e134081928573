#pragma once
#include "game/Game.h"

namespace Tidewell {

// What the pile beside it stands on. Seen only while there is a pile.
class CarryingFrame : public Component {
 public:
  FIELDS(CarryingFrame);
  void Created() override;

 private:
  void Show(bool isShown);

  Link<SceneObject> _frame;
  Subscription _count;
};

}  // namespace Tidewell
