#include "engine/physics/GroundPlan.h"

#include <cmath>

namespace Engine {
namespace {

GroundPlan::Piece Rectangle(glm::vec2 low, glm::vec2 high) {
  GroundPlan::Piece piece;
  piece.Outline = {low, {high.x, low.y}, high, {low.x, high.y}};
  return piece;
}

TEST(GroundPlan, InnerPiecesThatDifferOnlyByRoundingDoNotChangeTheDistanceToTheEdge) {
  for (float z = -9; z < 20; z += 0.37f) {
    GroundPlan ground;
    ground.SetPieces({Rectangle({-7.9f, -10.4f}, {7.9f, 25.2f}), Rectangle({0, z}, {1, z + 1.3f}),
                      Rectangle({2, z + 2e-6f}, {3, z + 1.3f + 1e-6f})});
    glm::vec2 inward;
    for (const glm::vec2 point : {glm::vec2(-6.9f, 5), {6.9f, 5}, {0, -9.4f}, {0, 24.2f}})
      ASSERT_NEAR(ground.Distance(point, inward), 1, 1e-3) << "with inner pieces at " << z;
  }
}

}  // namespace
}  // namespace Engine
