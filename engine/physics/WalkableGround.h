#pragma once
#include "engine/physics/GroundPlan.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// A flat walkable polygon at the height of its object. Pieces that touch or overlap form one area (see GroundPlan).
class WalkableGround : public Component {
 public:
  FIELDS(WalkableGround) {
    FIELD(_size).Tip("size of a rectangle centred on the object; used if there is no outline");
    FIELD(_outline).Tip("corners of the polygon in order, as local [x, z]");
  }

  void SetSize(glm::vec2 size) { _size = size, _isStale = true; }
  GroundPlan::Piece GetPiece() const;

  void Enabled() override;
  void Disabled() override;

 private:
  friend class Physics;
  glm::vec2 _size{0};
  std::vector<glm::vec2> _outline;
  bool _isStale = true;
  glm::mat4 _place{0};
};

}  // namespace Engine
