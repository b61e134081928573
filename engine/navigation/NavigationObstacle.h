#pragma once
#include "engine/physics/Footprint.h"
#include "engine/world/SceneObject.h"

#include <optional>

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
  // While held, the footprint stays as it is now. An animation that scales the object holds it, or the mesh would be
  // rebuilt in every frame.
  void HoldFootprint(bool isHeld);

  void Enabled() override;
  void Disabled() override;

 private:
  ColliderShape _shape = ColliderShape::Box;
  glm::vec3 _center{0};
  glm::vec3 _size{0};
  std::optional<Footprint> _heldFootprint;
};

}  // namespace Engine
