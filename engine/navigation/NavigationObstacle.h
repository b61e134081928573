#pragma once
#include "engine/physics/Footprint.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Cuts its footprint out of the navigation mesh while enabled. With a zero size it uses the object's solid collider.
class NavigationObstacle : public Component {
 public:
  FIELDS(NavigationObstacle) {
    FIELD(_shape);
    FIELD(_center);
    FIELD(_size).Tip("0 uses the shape of the object's solid collider");
  }

  void SetSize(glm::vec3 size) { _size = size; }
  Footprint GetFootprint() const;

  void Enabled() override;
  void Disabled() override;

 private:
  ColliderShape _shape = ColliderShape::Box;
  glm::vec3 _center{0};
  glm::vec3 _size{0};
};

}  // namespace Engine
