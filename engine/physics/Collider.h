#pragma once
#include "engine/core/EnumNames.h"
#include "engine/world/SceneObject.h"

namespace Engine {

enum class ColliderShape { Box, Circle };
ENUM_NAMES(ColliderShape, Box, Circle)

// An upright box or cylinder. Everything that has a place on the ground is one of the two.
class Collider : public Component {
 public:
  FIELDS(Collider) {
    FIELD(_shape);
    FIELD(_center);
    FIELD(_size).Tip("of a box; a circle takes x as its diameter");
    FIELD(_isTrigger).Tip("reports who is in it and stops nobody");
    FIELD(_isMoving).Tip("belongs to somebody who walks: triggers report it");
  }

  glm::vec3 Center() const { return Owner().ToWorld(_center); }
  glm::vec3 Size() const { return _size; }
  void SetSize(glm::vec3 size);
  void SetCenter(glm::vec3 center) { _center = center; }
  void SetShape(ColliderShape shape) { _shape = shape; }
  ColliderShape Shape() const { return _shape; }
  bool IsTrigger() const { return _isTrigger; }
  void SetTrigger(bool isTrigger) { _isTrigger = isTrigger; }
  bool IsMoving() const { return _isMoving; }
  void SetMoving(bool isMoving) { _isMoving = isMoving; }
  int Layer() const { return Owner().Layer(); }

  void Enabled() override;
  void Disabled() override;

 private:
  ColliderShape _shape = ColliderShape::Box;
  glm::vec3 _center{0};
  glm::vec3 _size{1};
  bool _isTrigger = false;
  bool _isMoving = false;
};

}  // namespace Engine
