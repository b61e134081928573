/*
 * Declares a camera that keeps the distance it was placed at from a smoothed, bounded point.
 */
#pragma once
#include "engine/world/SceneObject.h"

namespace Engine {

// Follows a target at a fixed offset, within bounds.
class FollowingCamera : public Component {
 public:
  FIELDS(FollowingCamera) {
    FIELD(_target).Required();
    FIELD(_least).Tip("minimum x and z of the point it looks at");
    FIELD(_most).Tip("maximum x and z of the point it looks at");
  }
  // The authored position thus serves as the offset from the point looked at, not as a place in
  // the world.
  void Created() override { _offset = Owner().Position(); }
  void LateUpdate();

 private:
  Link<SceneObject> _target;
  glm::vec2 _least{-1000}, _most{1000};
  glm::vec3 _offset{0};
  glm::vec3 _seen{0};
  bool _hasLooked = false;
};

}  // namespace Engine
