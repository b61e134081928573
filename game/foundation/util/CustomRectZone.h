#pragma once
#include "game/Game.h"

#include <array>

namespace Tidewell {

// A horizontal rectangle centred on the owner and rotated with it.
class CustomRectZone : public Component {
 public:
  FIELDS(CustomRectZone) {
    FIELD(_size).Tip("width and depth; y is ignored");
    FIELD(_areaAccuracyOffset).Range(0, 10).Tip("square units");
  }
  // Captures the owner's current position and rotation; later movement is ignored.
  void Initialize();
  // The right edge is outside, the other three are inside. A position above or below the rectangle is outside.
  bool IsPositionInsideRect(glm::vec3 position) const;

 private:
  void CalculateAnchors();
  static double CalculateAreaOfTriangle(glm::vec3 position, glm::vec3 firstCorner, glm::vec3 secondCorner);

  glm::vec3 _size{1};
  float _areaAccuracyOffset = 0.02f;
  std::array<glm::vec3, 4> _corners{};  // in order around the perimeter
  double _areaOfTheRectangle = 0;
};

}  // namespace Tidewell
