#pragma once
#include "engine/world/Component.h"

namespace Engine {

// While enabled, blurs the 3D scene behind the UI.
class WorldBlur : public Component {
 public:
  // Blur strength, 0 to 1: the highest CanvasGroup alpha among the enabled instances.
  static float Amount();

  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
