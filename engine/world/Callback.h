#pragma once
#include "engine/core/Failure.h"
#include "engine/core/TaskScope.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Every call from the engine to a component goes through here. What it makes belongs to its scope, and what it throws is
// told to the log: one damaged thing doesn't end the game.
template <class F>
void CallBack(Component& component, F call) {
  TaskScope::Enter enter(component.GetScope());
  try {
    call(component);
  } catch (...) {
    ReportFailure([&] {
      // Whoever has left the world may have lost its object.
      return component.GetType().Name + (component.IsAlive() ? " of " + component.Owner().Path() : std::string());
    });
  }
}

}  // namespace Engine
