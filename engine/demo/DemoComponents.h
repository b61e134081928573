#pragma once

namespace Engine {

// What only the demo needs: ./play --scene demo. Each component is a small example of how to use the engine.
void AddDemoComponents();

}  // namespace Engine
