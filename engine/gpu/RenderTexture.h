#pragma once
#include "engine/data/Fields.h"

namespace Engine {

// A texture that a camera draws into, or a flat one in the colour Fill. It is only a description and needs no graphics
// device: RenderTextures allocates and fills it before a frame is drawn.
struct RenderTexture {
  FIELDS(RenderTexture) { FIELD(Size).Range(1, 4096).Tip("in pixels"); }

  glm::ivec2 Size{256};
  Color Fill = Color::Clear();
  unsigned Texture = 0;  // the OpenGL name; 0 while it is not allocated
};

}  // namespace Engine
