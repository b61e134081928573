/*
 * Creates framebuffers on demand, resolves multisampled ones into a texture and reads pixels back.
 * Bind rebuilds the OpenGL objects only when the wanted format differs from the last one. Without
 * multisampling, drawing goes straight into the texture; with it, drawing goes into a renderbuffer
 * and reaches the texture only through Resolve.
 */
#include "engine/gpu/RenderTarget.h"

#include <algorithm>

#include <epoxy/gl.h>

namespace Engine {

void SetSampling(unsigned filter) {
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, int(filter));
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, int(filter));
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

Picture ReadFramebuffer(glm::ivec2 size) {
  const size_t row = size_t(size.x) * 4;
  Picture picture{size, std::vector<uint8_t>(row * size.y)};
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels.data());
  // OpenGL delivers the bottom row first, but a Picture starts at the top. Of five rows, 0 and 4
  // are swapped, then 1 and 3; row 2 stays.
  for (int top = 0, bottom = size.y - 1; top < bottom; ++top, --bottom)
    std::swap_ranges(&picture.Pixels[top * row], &picture.Pixels[top * row] + row, &picture.Pixels[bottom * row]);
  return picture;
}

void RenderTarget::Bind(const Format& format) {
  if (format != _format) {
    Release();
    _format = format;
    Allocate();
  }
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
  glViewport(0, 0, _format.Size.x, _format.Size.y);
}

void RenderTarget::Allocate() {
  const glm::ivec2 size = _format.Size;
  int samples = 0;
  glGetIntegerv(GL_MAX_SAMPLES, &samples);  // 1 in some virtual machines
  samples = std::min(samples, _format.Samples);
  // One sample needs no resolve step. With 0, the attachments get ordinary storage, which matches
  // the texture.
  if (samples == 1) samples = 0;
  const auto attachRenderbuffer = [&](unsigned& name, unsigned format, unsigned attachment) {
    glGenRenderbuffers(1, &name);
    glBindRenderbuffer(GL_RENDERBUFFER, name);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, name);
  };

  glGenTextures(1, &_texture);
  glBindTexture(GL_TEXTURE_2D, _texture);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, size.x, size.y);
  SetSampling(GL_LINEAR);
  glGenFramebuffers(1, &_framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _texture, 0);
  if (samples) {
    // The framebuffer with the texture becomes the target of Resolve. The new one stays bound, so
    // the depth buffer below is attached to the one that is drawn into.
    _resolveFramebuffer = _framebuffer;
    glGenFramebuffers(1, &_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    attachRenderbuffer(_color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
  }
  if (_format.HasDepth) attachRenderbuffer(_depth, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
}

void RenderTarget::Release() {
  // A target that was never bound makes no OpenGL calls here. Names that are 0 are ignored by the
  // deletions below.
  if (!_texture) return;
  glDeleteFramebuffers(1, &_framebuffer);
  glDeleteFramebuffers(1, &_resolveFramebuffer);
  glDeleteRenderbuffers(1, &_color);
  glDeleteRenderbuffers(1, &_depth);
  glDeleteTextures(1, &_texture);
  _texture = _framebuffer = _resolveFramebuffer = _color = _depth = 0;
}

void RenderTarget::Resolve() const {
  if (!_resolveFramebuffer) return;
  const glm::ivec2 size = _format.Size;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffer);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _resolveFramebuffer);
  glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace Engine
