#pragma once
#include "engine/world/Component.h"

namespace Engine {

// Clips drawing and hit testing of its descendants to its rectangle.
class Mask : public Component {
 public:
  FIELDS(Mask) { FIELD(_radius).Tip("corner radius"); }
  float Radius() const { return _radius; }

 private:
  float _radius = 0;
};

}  // namespace Engine
