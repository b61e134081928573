#pragma once

namespace Engine {

// What only the gallery needs: ./play --scene gallery. Each component is a small example of how to use the engine.
void AddGalleryComponents();

}  // namespace Engine
