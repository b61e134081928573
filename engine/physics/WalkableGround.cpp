/*
 * Supplies Physics with the object's outline or rectangle as a polygon in world space, and is
 * registered there while enabled.
 */
#include "engine/physics/WalkableGround.h"

#include "engine/physics/Physics.h"
#include "engine/world/World.h"

namespace Engine {

void WalkableGround::Enabled() { World::Current().GetPhysics().Add(*this); }
void WalkableGround::Disabled() { World::Current().GetPhysics().Remove(*this); }

GroundPlan::Piece WalkableGround::GetPiece() const {
  GroundPlan::Piece piece;
  piece.Height = Owner().Position().y;
  const glm::vec2 half = _size * 0.5f;
  // The corners must run around the edge: size {4, 2} gives {-2, -1}, {2, -1}, {2, 1}, {-2, 1}.
  const std::vector<glm::vec2> rectangle{-half, {half.x, -half.y}, half, {-half.x, half.y}};
  for (glm::vec2 corner : _outline.empty() ? rectangle : _outline) {
    const glm::vec3 place = Owner().ToWorld({corner.x, 0, corner.y});
    piece.Outline.push_back({place.x, place.z});
  }
  return piece;
}

}  // namespace Engine
