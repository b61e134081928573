#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/gpu/DrawCounts.h"
#include "engine/gpu/GraphicsDevice.h"
#include "engine/view/CameraView.h"
#include "engine/view/DrawList.h"
#include "engine/view/RenderTextures.h"

namespace Engine {

class GuiRenderer;
class IconRenderer;
class Painter;
class Renderer;

// Draws one frame: the world through its cameras with the world canvases in it, then the screen canvases. Behind a
// WorldBlur the world is replaced by a blurred still picture. Owns the graphics device.
class FrameDrawer {
 public:
  explicit FrameDrawer(std::unique_ptr<GraphicsDevice> device);
  ~FrameDrawer();

  void Draw();
  GraphicsDevice& Device() { return *_device; }
  void SetWindowIcon(const std::string& model);
  // Of the last Draw(), shadow pass and interface included.
  DrawCounts Counts() const { return _counts; }

 private:
  struct Backdrop {
    glm::ivec2 Size;
    glm::vec3 CameraPosition;
  };

  void FillList();
  void QueueWorld(float seconds);
  // Returns true if the backdrop has to be drawn in this frame.
  bool UpdateBackdropState(float blur, float seconds);

  std::unique_ptr<GraphicsDevice> _device;
  std::unique_ptr<Renderer> _renderer;
  std::unique_ptr<IconRenderer> _icons;
  std::unique_ptr<Painter> _painter;
  std::unique_ptr<GuiRenderer> _gui;
  RenderTextures _renderTextures;
  DrawList _list;
  std::vector<CameraView> _views;
  std::optional<Backdrop> _backdrop;  // what the Renderer's backdrop was drawn for
  double _lastDrawn = 0;              // unscaled game time
  DrawCounts _counts;
};

}  // namespace Engine
