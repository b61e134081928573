/*
 * Fills the component register, directly for a few types and through each engine part's own
 * function for the rest. It has to run before anything looks up one of these types by name.
 */
#include "engine/EngineComponents.h"

#include "engine/audio/AudioSource.h"
#include "engine/demo/DemoComponents.h"
#include "engine/motion/MotionComponents.h"
#include "engine/navigation/NavigationComponents.h"
#include "engine/physics/PhysicsComponents.h"
#include "engine/ui/UiComponents.h"
#include "engine/view/Camera.h"
#include "engine/view/Scenery.h"
#include "engine/world/SceneContext.h"

namespace Engine {

void AddEngineComponents() {
  ComponentRegister::Add<SceneContext, AudioSource>();
  ComponentRegister::Add<Camera, GroundView, LightView>();
  AddUiComponents();
  AddMotionComponents();
  AddPhysicsComponents();
  AddNavigationComponents();
  AddDemoComponents();
}

}  // namespace Engine
