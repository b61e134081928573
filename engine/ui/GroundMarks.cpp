/*
 * Projects the footprint of each mark near a place onto the screen and returns the upright
 * rectangles around them, one for each mark.
 */
#include "engine/ui/GroundMarks.h"

#include "engine/physics/Physics.h"
#include "engine/ui/Canvas.h"
#include "engine/world/World.h"

namespace Engine {

std::vector<Rect> GroundMarksAround(glm::vec3 place, float radius) {
  std::vector<Rect> marks;
  for (const Collider* collider : World::Current().GetPhysics().InCircle(place, radius)) {
    if (!collider->IsMark()) continue;
    const Footprint print = collider->GetFootprint();
    // Starts inverted, so that the first corner sets both bounds.
    glm::vec2 least(std::numeric_limits<float>::max()), most(std::numeric_limits<float>::lowest());
    // All four corners are needed, because the camera's angle decides which of them lie outermost
    // on the screen.
    for (const glm::vec2 side : {glm::vec2(-1, -1), glm::vec2(-1, 1), glm::vec2(1, -1), glm::vec2(1, 1)}) {
      const glm::vec2 corner = print.Center + side * print.Reach();
      const glm::vec2 onScreen = Canvas::WorldToScreen({corner.x, 0, corner.y});
      least = glm::min(least, onScreen);
      most = glm::max(most, onScreen);
    }
    marks.push_back({least.x, least.y, most.x - least.x, most.y - least.y});
  }
  return marks;
}

}  // namespace Engine
