#pragma once
#include "engine/world/World.h"

namespace Engine {

// Fixture with a task scope, a World and one empty scene. Time passes only through Advance().
class TestWorld : public ::testing::Test {
 protected:
  TestWorld() : scope("program"), world(New<World>()), scene(world->AddScene("test")) {}

  void Advance(double seconds) {
    for (double left = seconds; left > 1e-6; left -= Frame) world->Advance(Frame);
  }
  static constexpr float Frame = 0.02f;

  TaskScope scope;
  Ref<World> world;
  Ref<Scene> scene;
};

}  // namespace Engine
