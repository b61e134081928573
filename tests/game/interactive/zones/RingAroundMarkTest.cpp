#include "game/interactive/zones/RingAroundMark.h"

#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

TEST_F(TestYard, RingEnclosesTheMarkBesideItsParent) {
  for (const glm::vec2 size : {glm::vec2(1.3f, 0.75f), glm::vec2(2.4f, 1.8f)}) {
    const Ref<SceneObject> zone = scene->Create("zone"), highlight = scene->Create("highlight");
    zone->SetPosition({4, 0, 3});
    zone->Add<Collider>().SetSize({size.x, 2, size.y});
    zone->Add<CancellablePlayerTrigger>();
    highlight->SetPosition({4, 0, 4});
    const Ref<SceneObject> ring = scene->Create("ring");
    ring->SetParent(highlight.Get());
    ring->Add<RingAroundMark>();
    Advance(0.1);

    EXPECT_EQ(ring->Position(), zone->Position());
    EXPECT_GT(ring->LocalScale().x, size.x / 2);
    EXPECT_GT(ring->LocalScale().z, size.y / 2);
    zone->DestroyNow();
    highlight->DestroyNow();
  }
}

}  // namespace
}  // namespace Tidewell
