#pragma once
#include "game/Game.h"

#include <array>

namespace Tidewell {

// A horizontal rectangle centred on the owner and rotated with it.
class CustomRectZone : public Component {
 public:
  FIELDS(CustomRectZone);
  // Captures the owner's current position and rotation; later movement is ignored.
  void Initialize();
  bool IsPositionInsideRect(glm::vec3 position) const;

 private:
  glm::vec3 _size{1};
  float _areaAccuracyOffset = 0.02f;
  std::array<glm::vec3, 4> _corners{};  // in order around the perimeter
  double _areaOfTheRectangle = 0;
};

}  // namespace Tidewell
