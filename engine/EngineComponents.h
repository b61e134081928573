#pragma once

namespace Engine {

// Registers the engine's component types, so that scenes and templates can name them.
void AddEngineComponents();

}  // namespace Engine
