#pragma once
#include "engine/world/Component.h"

namespace Engine {

// Lets the Escape key click the Button on the same object.
class CancelButton : public Component {
 public:
  // Clicks the topmost of these buttons that a tap would reach, so whatever blocks touches also blocks the key.
  // Returns false if there is none.
  static bool ClickTopmost();

  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
