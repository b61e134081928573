#pragma once
#include "engine/world/Component.h"

namespace Engine {

// While it is seen, the world behind the interface is blurred: eyes stay on what lies in front.
class WorldBlur : public Component {
 public:
  // From 0 to 1, as much as the most visible of them.
  static float Amount();

  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
