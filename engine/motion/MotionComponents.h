#pragma once

namespace Engine {

// Registers this folder's components, so that scenes and templates can name them.
void AddMotionComponents();

}  // namespace Engine
