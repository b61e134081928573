#include "game/interactive/zones/RingAroundMark.h"

#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

TEST_F(TestYard, PlayerWhoStopsOnTheRingAroundAMarkUsesIt) {
  constexpr float MiddleOfLine = 0.92f;
  PlayerCharacter& player = AddPlayer();
  const struct {
    ColliderShape Shape;
    glm::vec2 Size;
  } marks[] = {
      {ColliderShape::Circle, {1.12f, 1.12f}}, {ColliderShape::Box, {1.3f, 0.75f}}, {ColliderShape::Box, {2.4f, 1.8f}}};
  for (const auto& [shape, size] : marks) {
    const Ref<SceneObject> zone = scene->Create("zone"), highlight = scene->Create("highlight");
    zone->SetPosition({4, 0, 3});
    Collider& collider = zone->Add<Collider>();
    collider.SetShape(shape);
    collider.SetSize({size.x, 2, size.y});
    const auto& trigger = zone->Add<CancellablePlayerTrigger>();
    // Beside the mark, like the place that the mark belongs to.
    highlight->SetPosition({4, 0, 4});
    const Ref<SceneObject> ring = scene->Create("ring");
    ring->SetParent(highlight.Get());
    ring->Add<RingAroundMark>();
    Advance(0.1);

    const glm::vec3 radius = ring->LocalScale() * MiddleOfLine;
    for (const glm::vec3 side : {glm::vec3(1, 0, 0), glm::vec3(-1, 0, 0), glm::vec3(0, 0, 1), glm::vec3(0, 0, -1)}) {
      player.Owner().SetPosition(ring->Position() + side * radius);
      Advance(0.5);
      EXPECT_TRUE(trigger.RxIsChosen()) << size.x << " x " << size.y << ", from " << side.x << ", " << side.z;
      player.Owner().SetPosition({-5, 0, -5});
      Advance(0.5);
    }
    zone->DestroyNow();
    highlight->DestroyNow();
  }
}

}  // namespace
}  // namespace Tidewell
