/*
 * Checks that LookRotation points +z along a direction without tilting sideways, and that
 * RotateTowards takes the shorter way and stops at its target.
 */
#include "engine/world/SceneObject.h"

namespace Engine {
namespace {

TEST(LookRotation, LooksAlongEveryDirectionAndKeepsUpright) {
  for (const glm::vec3 direction :
       {glm::vec3(0, 0, 1), glm::vec3(0, 0, -1), glm::vec3(1, 0, 0), glm::vec3(-1, 0, 0), glm::vec3(0, 1, 0),
        glm::vec3(0, -1, 0), glm::vec3(1e-4f, 0, -1), glm::vec3(-1e-4f, 0, -1), glm::vec3(3, -2, -5),
        glm::vec3(-0.2f, 7, 0.1f), glm::vec3(-4, -1, 2)}) {
    const glm::quat rotation = LookRotation(direction);
    EXPECT_NEAR(glm::length(rotation), 1, 1e-5);
    EXPECT_LT(glm::distance(rotation * glm::vec3(0, 0, 1), glm::normalize(direction)), 1e-5)
        << direction.x << ' ' << direction.z;
    // The right axis stays level and the up axis never points down, even when looking straight up
    // or down.
    EXPECT_NEAR((rotation * glm::vec3(1, 0, 0)).y, 0, 1e-5);
    EXPECT_GE((rotation * glm::vec3(0, 1, 0)).y, -1e-5);
  }
  EXPECT_EQ(LookRotation({0, 0, 0}), glm::quat(1, 0, 0, 0));
}

TEST(RotateTowards, TurnsTheShortWayAndNoFurther) {
  // From 170 to -170 is 20 degrees across 180, so a step of 5 gives 175, not 165.
  const glm::quat turned = RotateTowards(Turned(170), Turned(-170), 5);
  // A quaternion and its negative are the same rotation, hence abs.
  EXPECT_GT(std::abs(glm::dot(turned, Turned(175))), 0.99999f);
  EXPECT_GT(std::abs(glm::dot(RotateTowards(turned, Turned(-170), 90), Turned(-170))), 0.999999f);
}

}  // namespace
}  // namespace Engine
