/*
 * Makes colliders, characters and walkable ground known to the component register in one call.
 */
#include "engine/physics/PhysicsComponents.h"

#include "engine/physics/CharacterController.h"
#include "engine/physics/WalkableGround.h"

namespace Engine {

void AddPhysicsComponents() { ComponentRegister::Add<Collider, CharacterController, WalkableGround>(); }

}  // namespace Engine
