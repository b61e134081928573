#include "engine/gpu/GraphicsDevice.h"

#include "engine/gpu/RenderTarget.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <array>
#include <string_view>

#if __has_feature(address_sanitizer)
// Keeps the graphics driver loaded. It holds two blocks in globals, which would count as leaks once it is unloaded.
extern "C" int dlclose(void*) { return 0; }
#endif

namespace Engine {
namespace {

bool IsSoftwareRenderer() {
  const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  const std::string_view renderer = name ? name : "";
  return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "SwiftShader"},
                             [&](const char* known) { return renderer.find(known) != renderer.npos; });
}

// Mesa's software driver starts a thread for each core, which then compete with the game and the display server. A
// frame waits for the slowest thread, so a few free cores make the longest frames shorter.
void LeaveCoresFree() {
  constexpr int FreeCores = 3, FewestThreads = 4;
  const int cores = SDL_GetCPUCount(), threads = std::max(cores - FreeCores, FewestThreads);
  if (threads < cores) SDL_setenv("LP_NUM_THREADS", std::to_string(threads).c_str(), /*overwrite=*/0);
}

}  // namespace

std::unique_ptr<GraphicsDevice> GraphicsDevice::Create(const Options& options, std::string& error) {
  std::unique_ptr<GraphicsDevice> device(new GraphicsDevice);
  device->_offscreen = options.Offscreen;
  LeaveCoresFree();
  if (options.Offscreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  const bool hasStarted = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  if (options.Offscreen) SDL_ResetHint(SDL_HINT_VIDEODRIVER);
  if (!hasStarted) {
    error = std::string("no display to draw on (") + SDL_GetError() + "); without one, start with --headless";
    return nullptr;
  }
  device->_videoStarted = true;
  // Without a display SDL silently falls back to its offscreen driver.
  if (!options.Offscreen && !SDL_getenv("SDL_VIDEODRIVER") &&
      std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen") {
    error = "no display to draw on; without one, start with --headless";
    return nullptr;
  }

  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_RED_SIZE, 8);
  SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, 8);
  SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, 8);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // the world is rendered into a target of its own

  const uint32_t flags =
      SDL_WINDOW_OPENGL | (options.Offscreen ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  const glm::ivec2 size = glm::max(options.Size, glm::ivec2(1));
  device->_window =
      SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y, flags);
  if (device->_window) device->_context = SDL_GL_CreateContext(device->_window);
  if (!device->_context) {
    error =
        std::string("no OpenGL ES 3.0 (") + SDL_GetError() + "); install a graphics driver or start with --headless";
    return nullptr;
  }
  if (epoxy_gl_version() < 30) {
    error = "OpenGL ES 3.0 is needed, this driver has " + std::to_string(epoxy_gl_version() / 10) + "." +
            std::to_string(epoxy_gl_version() % 10) + "; install a newer graphics driver or start with --headless";
    return nullptr;
  }
  // The shaders write sRGB colours. Some drivers give a window a framebuffer that would encode them once more.
  if (epoxy_has_gl_extension("GL_EXT_sRGB_write_control")) glDisable(GL_FRAMEBUFFER_SRGB_EXT);
  if (options.Offscreen) {
    device->MakeOffscreenBuffers(size);
  } else {
    SDL_GL_SetSwapInterval(1);
    const glm::ivec2 smallest = glm::min(options.SmallestSize, size);
    // On Wayland, SDL keeps the minimum even in a smaller tile, and draws beyond its edges.
    if (std::string_view(SDL_GetCurrentVideoDriver()) != "wayland")
      SDL_SetWindowMinimumSize(device->_window, smallest.x, smallest.y);
  }
  device->_isSoftware = IsSoftwareRenderer();
  device->BindScreen();
  return device;
}

GraphicsDevice::~GraphicsDevice() {
  if (_context) {
    DropOffscreenBuffers();
    SDL_GL_DeleteContext(_context);
  }
  if (_window) SDL_DestroyWindow(_window);
  if (_videoStarted) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void GraphicsDevice::MakeOffscreenBuffers(glm::ivec2 size) {
  DropOffscreenBuffers();
  int most = 0;
  glGetIntegerv(GL_MAX_RENDERBUFFER_SIZE, &most);
  _offscreenSize = glm::clamp(size, glm::ivec2(1), glm::ivec2(most));
  glGenRenderbuffers(1, &_color);
  glBindRenderbuffer(GL_RENDERBUFFER, _color);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, _offscreenSize.x, _offscreenSize.y);
  glGenRenderbuffers(1, &_depth);
  glBindRenderbuffer(GL_RENDERBUFFER, _depth);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, _offscreenSize.x, _offscreenSize.y);
  glGenFramebuffers(1, &_framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, _color);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, _depth);
}

void GraphicsDevice::DropOffscreenBuffers() {
  if (!_framebuffer) return;
  glDeleteFramebuffers(1, &_framebuffer);
  glDeleteRenderbuffers(1, &_color);
  glDeleteRenderbuffers(1, &_depth);
  _framebuffer = _color = _depth = 0;
}

glm::ivec2 GraphicsDevice::Size() const {
  if (_offscreen) return _offscreenSize;
  glm::ivec2 size;
  SDL_GL_GetDrawableSize(_window, &size.x, &size.y);
  return glm::max(size, glm::ivec2(1));
}

void GraphicsDevice::Resize(glm::ivec2 size) {
  if (!_offscreen) {
    SDL_SetWindowSize(_window, size.x, size.y);
  } else if (size != _offscreenSize) {
    MakeOffscreenBuffers(size);
    BindScreen();
  }
}

void GraphicsDevice::BindScreen() const {
  const glm::ivec2 size = Size();
  glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
  glViewport(0, 0, size.x, size.y);
}

void GraphicsDevice::Clear(glm::vec4 color) const {
  glDisable(GL_SCISSOR_TEST);
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  glDepthMask(GL_TRUE);
  glClearColor(color.r, color.g, color.b, color.a);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

void GraphicsDevice::SetWindowIcon(const Picture& icon) {
  // SDL only reads the pixels, and copies them.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(icon.Pixels.data()), icon.Size.x,
                                                            icon.Size.y, 32, icon.Size.x * 4, SDL_PIXELFORMAT_RGBA32);
  if (!surface) return;
  SDL_SetWindowIcon(_window, surface);
  SDL_FreeSurface(surface);
}

void GraphicsDevice::Present() {
  if (!_offscreen) SDL_GL_SwapWindow(_window);
}

Picture GraphicsDevice::ReadPixels() const {
  BindScreen();
  Picture picture = ReadFramebuffer(Size());
  for (size_t alpha = 3; alpha < picture.Pixels.size(); alpha += 4) picture.Pixels[alpha] = 255;  // a screen is opaque
  return picture;
}

}  // namespace Engine
