#pragma once

namespace Engine {

void AddPhysicsComponents();

}  // namespace Engine
