/*
 * Checks which points a flat rectangle zone contains, building one from JSON text for each case,
 * around a centre away from the origin.
 */
#include "game/foundation/util/CustomRectZone.h"

#include "engine/world/Template.h"
#include "tests/engine/TestWorld.h"

namespace Tidewell {
namespace {

using CustomRectZoneTest = TestWorld;

TEST_F(CustomRectZoneTest, ContainsThePointsOfItsTurnedRectangleWhereItWasInitialized) {
  // The 4 by 2 zone reaches 2 along x and 1 along z. Its edge at -2 belongs to it, the one at 2
  // does not. A 90 degree turn swaps the reaches, so 1.9 along z is inside and 1.9 along x is not.
  const struct {
    float Turn, Depth;
    glm::vec3 Offset;
    bool IsInside;
  } cases[] = {
      {0, 2, {0, 0, 0}, true},     {0, 2, {1.9f, 0, 0.9f}, true}, {0, 2, {2.1f, 0, 0}, false},
      {0, 2, {0, 0, 1.1f}, false}, {0, 2, {-2, 0, 0}, true},      {0, 2, {2, 0, 0}, false},
      {0, 2, {0, 0.5f, 0}, false}, {90, 2, {0, 0, 1.9f}, true},   {90, 2, {1.9f, 0, 0}, false},
      {0, 0, {0, 0, 0}, false},
  };
  const glm::vec3 center(10, 0, -5);
  for (const auto& [turn, depth, offset, isInside] : cases) {
    SCOPED_TRACE(Format("turn {0}, depth {1}, offset {2} {3} {4}", turn, depth, offset.x, offset.y, offset.z));
    Problems problems;
    const std::string text = R"({"components": {"CustomRectZone": {"_size": [4, 0, )" + Format("{0}", depth) + "]}}}";
    const auto object = Template::FromText(text, "zone", problems)
                            ->Instantiate(scene->GetContainer(), nullptr, Place{center, Turned(turn)});
    CustomRectZone& zone = *object->Get<CustomRectZone>();

    zone.Initialize();
    // Moving the object after Initialize must not take the rectangle along.
    object->SetPosition({0, 0, 0});

    EXPECT_EQ(zone.IsPositionInsideRect(center + offset), isInside);
  }
}

}  // namespace
}  // namespace Tidewell
