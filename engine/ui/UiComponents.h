#pragma once

namespace Engine {

// Lets scenes and templates name the components of the interface.
void AddUiComponents();

}  // namespace Engine
