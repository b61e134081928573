#pragma once

namespace Engine {

// Registers the components of ./play --scene demo. Each is a small example of how to use the engine.
void AddDemoComponents();

}  // namespace Engine
