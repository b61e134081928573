#pragma once
#include "engine/world/Component.h"

namespace Engine {

// Resizes a rectangle to the preferred size of its content (a Label or a LayoutGroup), within limits.
class ContentFitter : public Component {
 public:
  FIELDS(ContentFitter) {
    FIELD(_width);
    FIELD(_height);
    FIELD(_smallest);
    FIELD(_largest);
  }
  // Takes effect at the next layout.
  void SetSmallest(int axis, float size) { _smallest[axis] = size; }

  bool Fits(int axis) const { return IsEnabled() && (axis == 0 ? _width : _height); }
  float Limit(int axis, float size) const {
    return std::clamp(size, _smallest[axis], std::max(_smallest[axis], _largest[axis]));
  }

 private:
  bool _width = false, _height = false;
  glm::vec2 _smallest{0}, _largest{1e6f};
};

}  // namespace Engine
