#pragma once

namespace Engine {

// Lets scenes and templates name every component of the engine.
void AddEngineComponents();

}  // namespace Engine
