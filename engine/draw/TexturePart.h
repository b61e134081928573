#pragma once
#include "engine/draw/Rect.h"

namespace Engine {

// A part of a texture. Its colours are premultiplied with their opacity, which is what drawing onto a clear texture
// leaves behind.
struct TexturePart {
  unsigned Texture = 0;   // its OpenGL name; 0 draws nothing
  Rect Part{0, 0, 1, 1};  // the upper left corner first; a negative height turns the picture over
};

}  // namespace Engine
