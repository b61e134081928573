#pragma once

namespace Zolt::Core {

// Lets scenes and templates name the framework's components.
void AddFrameworkComponents();

}  // namespace Zolt::Core
