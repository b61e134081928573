#pragma once
#include "engine/world/Component.h"

namespace Engine {

// What lies below it is seen and touched only inside its rectangle.
class Mask : public Component {
 public:
  FIELDS(Mask);
  float Radius() const { return _radius; }

 private:
  float _radius = 0;
};

}  // namespace Engine
