#pragma once
#include "engine/gpu/Picture.h"

#include <glm/glm.hpp>

namespace Engine {

// Owns a framebuffer with an RGBA8 colour texture and, optionally, depth, stencil and multisampling.
class RenderTarget {
 public:
  struct Format {
    glm::ivec2 Size{0};
    bool HasDepth = false;  // and stencil
    int Samples = 1;        // fewer if the driver has only those
    bool operator==(const Format&) const = default;
  };

  RenderTarget() = default;
  ~RenderTarget() { Release(); }
  RenderTarget(const RenderTarget&) = delete;
  RenderTarget& operator=(const RenderTarget&) = delete;

  // Binds the framebuffer and sets the viewport. The contents are lost if the format differs from the last one.
  void Bind(const Format& format);
  // Makes what was drawn available in Texture(). Needed only with multisampling; changes the framebuffer binding.
  void Resolve() const;

  unsigned Texture() const { return _texture; }  // bilinear, clamped
  glm::ivec2 Size() const { return _format.Size; }

 private:
  void Allocate();
  void Release();

  Format _format;
  unsigned _texture = 0, _framebuffer = 0, _resolveFramebuffer = 0, _color = 0, _depth = 0;
};

// Sets the filter of the bound 2D texture and clamps it at its edges.
void SetSampling(unsigned filter);
// Reads the lower left `size` pixels of the bound framebuffer, which must not be multisampled.
Picture ReadFramebuffer(glm::ivec2 size);

}  // namespace Engine
