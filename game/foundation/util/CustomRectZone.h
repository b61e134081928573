#pragma once
#include "game/Game.h"

#include <array>

namespace Tidewell {

// A rectangle on the floor, turned like its object.
class CustomRectZone : public Component {
 public:
  FIELDS(CustomRectZone);
  // It stays where its object is now.
  void Initialize();
  bool IsPositionInsideRect(glm::vec3 position) const;

 private:
  glm::vec3 _size{1};
  float _areaAccuracyOffset = 0.02f;
  std::array<glm::vec3, 4> _corners{};  // around the rectangle
  double _areaOfTheRectangle = 0;
};

}  // namespace Tidewell
