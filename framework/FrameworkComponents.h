#pragma once

namespace Zolt::Core {

// Registers the framework's components, so that scenes and templates can name them.
void AddFrameworkComponents();

}  // namespace Zolt::Core
