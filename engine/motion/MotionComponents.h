#pragma once

namespace Engine {

// What scenes and templates can name from this folder.
void AddMotionComponents();

}  // namespace Engine
