#include "engine/host/FrameDrawer.h"

#include "engine/draw/Painter.h"
#include "engine/gui/GuiRenderer.h"
#include "engine/motion/WorldView.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/ui/WorldBlur.h"
#include "engine/view/Camera.h"
#include "engine/view/IconRenderer.h"
#include "engine/view/Models.h"
#include "engine/view/Renderer.h"
#include "engine/view/Scenery.h"
#include "engine/view/ScreenSnapshot.h"

namespace Engine {

FrameDrawer::FrameDrawer(std::unique_ptr<GraphicsDevice> device)
    : _device(std::move(device)),
      _renderer(std::make_unique<Renderer>(*_device)),
      _icons(std::make_unique<IconRenderer>(*_renderer, Models::Library())),
      _painter(std::make_unique<Painter>()),
      _gui(std::make_unique<GuiRenderer>()) {
  _painter->SetIcons([this](std::string_view name) { return _icons->GetIcon(std::string(name)); });
}

FrameDrawer::~FrameDrawer() = default;

void FrameDrawer::Draw() {
  _list.Clear();
  Scenery::Fill(_list);
  WorldView::Fill(_list);
  std::vector<CameraView> views;
  for (auto* camera : Camera::InDrawingOrder()) views.push_back(camera->View());
  _device->BindScreen();
  _drawCalls = 0;
  const float blur = views.empty() ? 0 : WorldBlur::Amount();
  TexturePart blurred;
  if (views.empty()) {
    _device->Clear({0.404f, 0.682f, 0.259f, 1});
  } else {
    ScreenSnapshot::TakeAll(
        [&](const BlurStyle& style) { return _renderer->DrawSnapshot(_list, views, Scenery::Light(), style); });
    if (blur > 0) blurred = _renderer->DrawBlurred(_list, views, Scenery::Light());
    if (blur < 1) _renderer->Draw(_list, views, Scenery::Light());
    _drawCalls = _renderer->DrawCalls();
  }
  _device->BindScreen();
  _painter->Begin(_device->Size());
  if (blur > 0) {
    _painter->Save();
    _painter->Fade(blur);
    _painter->Picture({0, 0, _painter->CanvasSize().x, _painter->CanvasSize().y}, blurred);
    _painter->Restore();
  }
  Canvas::PaintAll(*_painter);
  _painter->End();
  _drawCalls += _painter->DrawCalls();
  _gui->Draw();
}

}  // namespace Engine
