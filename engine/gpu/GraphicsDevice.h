#pragma once
#include "engine/gpu/Picture.h"

#include <memory>
#include <string>

#include <glm/glm.hpp>

struct SDL_Window;

namespace Engine {

// Owns the OpenGL ES 3.0 context and its target: a window or an offscreen framebuffer. Create, use and destroy it on
// one thread.
class GraphicsDevice {
 public:
  struct Options {
    std::string Title;
    glm::ivec2 Size{1080, 2340};
    bool Offscreen = false;
    glm::ivec2 SmallestSize{1};  // to which the user can resize the window
  };

  // Returns null and sets `error` to a one-line message for the user if no context can be created.
  static std::unique_ptr<GraphicsDevice> Create(const Options& options, std::string& error);
  ~GraphicsDevice();
  GraphicsDevice(const GraphicsDevice&) = delete;
  GraphicsDevice& operator=(const GraphicsDevice&) = delete;

  glm::ivec2 Size() const;  // in pixels; follows the window's size
  void Resize(glm::ivec2 size);

  // Binds the screen's framebuffer and viewport. Call it after rendering to a texture.
  void BindScreen() const;
  void Clear(glm::vec4 color) const;
  void Present();

  // What was drawn since the last Present; top row first.
  Picture ReadPixels() const;

  // Whether OpenGL is emulated on the CPU, which makes pixels and multisampling far more expensive.
  bool IsSoftware() const { return _isSoftware; }
  bool IsOffscreen() const { return _offscreen; }
  SDL_Window* Window() const { return _window; }
  void SetWindowIcon(const Picture& icon);

 private:
  GraphicsDevice() = default;
  void MakeOffscreenBuffers(glm::ivec2 size);
  void DropOffscreenBuffers();

  SDL_Window* _window = nullptr;
  void* _context = nullptr;
  bool _videoStarted = false;
  bool _isSoftware = false;
  // SDL's offscreen surface cannot be resized, so we use our own framebuffer.
  bool _offscreen = false;
  glm::ivec2 _offscreenSize{};
  unsigned _framebuffer = 0, _color = 0, _depth = 0;
};

}  // namespace Engine
