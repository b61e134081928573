#pragma once
#include "engine/draw/Rect.h"

namespace Engine {

// A non-owning reference to a rectangle of a texture with premultiplied alpha.
struct TexturePart {
  unsigned Texture = 0;   // its OpenGL name; 0 draws nothing
  Rect Part{0, 0, 1, 1};  // in texture coordinates, upper left corner first; a negative height flips it
};

}  // namespace Engine
