#pragma once
#include "framework/ui/ButtonClickScale.h"

namespace Tidewell {

// A ButtonClickScale that scales its own object. `_interactableTarget` defaults to the Button on that object.
class ButtonClickAnimator : public ButtonClickScale {
 public:
  FIELDS(ButtonClickAnimator) { f.Base<ButtonClickScale>(); }
  void Started() override;
};

}  // namespace Tidewell
