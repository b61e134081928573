#pragma once
#include <memory>
#include <string>

#include "engine/view/DrawList.h"
#include "engine/view/GraphicsDevice.h"
#include "engine/view/SceneLight.h"

namespace Engine {

class GuiRenderer;
class IconRenderer;
class Painter;
class Renderer;

// Draws one frame: the world through its cameras, then the canvases. Owns the graphics device.
class FrameDrawer {
 public:
  explicit FrameDrawer(std::unique_ptr<GraphicsDevice> device);
  ~FrameDrawer();

  void Draw();
  GraphicsDevice& Device() { return *_device; }
  int DrawCalls() const { return _drawCalls; }

 private:
  std::unique_ptr<GraphicsDevice> _device;
  std::unique_ptr<Renderer> _renderer;
  std::unique_ptr<IconRenderer> _icons;
  std::unique_ptr<Painter> _painter;
  std::unique_ptr<GuiRenderer> _gui;
  DrawList _list;
  int _drawCalls = 0;
};

}  // namespace Engine
