#pragma once
#include "engine/core/Failure.h"
#include "engine/core/TaskScope.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Wraps every call from the engine into a component: enters the component's task scope, and logs exceptions instead of
// propagating them, so that one broken component does not end the game.
template <class F>
void CallBack(Component& component, F call) {
  TaskScope::Enter enter(component.GetScope());
  try {
    call(component);
  } catch (...) {
    ReportFailure([&] {
      // The owner of a destroyed component may already be freed.
      return component.GetType().Name + (component.IsAlive() ? " of " + component.Owner().Path() : std::string());
    });
  }
}

}  // namespace Engine
