#pragma once

namespace Engine {

// Adds the UI components to ComponentRegister.
void AddUiComponents();

}  // namespace Engine
