#pragma once
#include "engine/view/Picture.h"

#include <memory>
#include <string>

#include <glm/glm.hpp>

struct SDL_Window;

namespace Engine {

// The one OpenGL context and what it draws on: a window, or memory where there is no display.
// The current context is a property of the thread: create, draw and destroy on the same one.
class GraphicsDevice {
 public:
  struct Options {
    std::string Title;
    glm::ivec2 Size{1080, 2340};
    bool Offscreen = false;
    int Samples = 4;  // per pixel, for smooth edges; fewer where the driver has fewer
  };

  // Null, with one line in `error` that says what to do, where nothing can be drawn.
  static std::unique_ptr<GraphicsDevice> Create(const Options& options, std::string& error);
  ~GraphicsDevice();
  GraphicsDevice(const GraphicsDevice&) = delete;
  GraphicsDevice& operator=(const GraphicsDevice&) = delete;

  glm::ivec2 Size() const;  // in pixels; follows the window by itself
  void Resize(glm::ivec2 size);

  // Directs drawing to the whole screen. Whoever has drawn into a texture calls it before drawing on.
  void BindScreen() const;
  void Clear(glm::vec4 color) const;
  void Present();

  // What was drawn since the last Present; top row first.
  Picture ReadPixels() const;

  SDL_Window* Window() const { return _window; }

 private:
  GraphicsDevice() = default;
  void MakeOffscreenBuffers(glm::ivec2 size);
  void DropOffscreenBuffers();

  SDL_Window* _window = nullptr;
  void* _context = nullptr;
  bool _videoStarted = false;
  // Without a display the driver's own surface can neither grow nor smooth edges, so we bring ours.
  bool _offscreen = false;
  int _samples = 1;
  glm::ivec2 _offscreenSize{};
  unsigned _framebuffer = 0, _color = 0, _depth = 0;
};

}  // namespace Engine
