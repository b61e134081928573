#pragma once
#include "engine/physics/ColliderGrid.h"
#include "engine/physics/Footprint.h"
#include "engine/world/LayerMask.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// An upright box, rotated with its object, or a cylinder. A collider that is neither a trigger nor moving is solid and
// blocks a CharacterController. It is registered with Physics while enabled.
class Collider : public Component {
 public:
  FIELDS(Collider) {
    FIELD(_shape);
    FIELD(_center);
    FIELD(_size).Tip("size of a box; a circle uses x as its diameter");
    FIELD(_isTrigger).Tip("reports moving colliders that overlap it and blocks nothing");
    FIELD(_isMoving).Tip("belongs to a moving character: triggers report it");
    FIELD(_layers).Tip("a trigger reports only colliders on these layers: \"all\", or a list such as \"1 3\"");
  }
  Collider();

  // In world space. Moving or resizing affects triggers from the next Physics::Contacts() on.
  glm::vec3 Center() const { return Owner().ToWorld(_center); }
  Footprint GetFootprint() const { return Footprint::Of(Owner().WorldMatrix(), _shape, _center, _size); }

  glm::vec3 LocalCenter() const { return _center; }
  void SetCenter(glm::vec3 center) { Change(_center, center); }
  glm::vec3 Size() const { return _size; }
  void SetSize(glm::vec3 size) { Change(_size, size); }
  ColliderShape Shape() const { return _shape; }
  void SetShape(ColliderShape shape) { Change(_shape, shape); }
  bool IsTrigger() const { return _isTrigger; }
  void SetTrigger(bool isTrigger) { Reregister(_isTrigger, isTrigger); }
  bool IsMoving() const { return _isMoving; }
  void SetMoving(bool isMoving) { Reregister(_isMoving, isMoving); }
  bool IsSolid() const { return !_isTrigger && !_isMoving; }
  LayerMask Layers() const { return _layers; }
  void SetLayers(LayerMask layers) { _layers = layers; }
  int Layer() const { return Owner().Layer(); }

  // Where triggers find a moving collider.
  virtual Footprint ContactArea() const { return GetFootprint(); }

  void Enabled() override;
  void Disabled() override;

 protected:
  ColliderShape _shape = ColliderShape::Box;
  glm::vec3 _center{0};
  glm::vec3 _size{1};
  bool _isTrigger = false;
  bool _isMoving = false;
  LayerMask _layers;

 private:
  friend class Physics;
  template <class T>
  void Change(T& field, T value) {
    field = value;
    _isStale = true;
  }
  // Re-registers the collider with Physics, which ends its current contacts.
  void Reregister(bool& role, bool value);
  // Updates the cached footprint from the object's transform. Returns whether it changed.
  bool Refresh();

  const std::uint64_t _number;  // creation order, by which contacts and query results are sorted
  bool _isStale = true;
  std::uint32_t _lastSearch = 0;
  glm::mat4 _place{0};
  Footprint _footprint;
  ColliderGrid::Box _box;  // the bounds under which it is stored in the grid
};

}  // namespace Engine
