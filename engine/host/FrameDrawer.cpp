#include "engine/host/FrameDrawer.h"

#include "engine/core/Time.h"
#include "engine/draw/Painter.h"
#include "engine/gui/GuiRenderer.h"
#include "engine/model/Models.h"
#include "engine/motion/WorldView.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/KeepInSight.h"
#include "engine/ui/Layout.h"
#include "engine/ui/WorldBlur.h"
#include "engine/view/Camera.h"
#include "engine/view/IconRenderer.h"
#include "engine/view/Renderer.h"
#include "engine/view/Scenery.h"
#include "engine/view/ScreenSnapshot.h"

namespace Engine {
namespace {

std::vector<Rect> PlacesOfSigns() {
  constexpr float Margin = 0.3f;  // of the height, for shadows and outlines
  std::vector<Rect> places;
  for (const Canvas* canvas : Canvas::InOrder()) {
    const bool isSign = canvas->Kind() == CanvasKind::World && canvas->Pass() == CanvasPass::Signs;
    const Rect place = isSign ? canvas->ContentOnScreen() : Rect();
    if (place.Width > 0) places.push_back(place.Moved(canvas->Shift).Grown(Margin * place.Height));
  }
  return places;
}

}  // namespace

FrameDrawer::FrameDrawer(std::unique_ptr<GraphicsDevice> device)
    : _device(std::move(device)),
      _renderer(std::make_unique<Renderer>(*_device)),
      _icons(std::make_unique<IconRenderer>(*_renderer, Models::Library())),
      _painter(std::make_unique<Painter>()),
      _gui(std::make_unique<GuiRenderer>()) {
  _painter->SetIcons([this](std::string_view name) { return _icons->GetIcon(std::string(name)); });
}

FrameDrawer::~FrameDrawer() = default;

void FrameDrawer::SetWindowIcon(const std::string& model) { _device->SetWindowIcon(_icons->GetPicture(model)); }

void FrameDrawer::Draw() {
  const auto seconds = float(Time::UnscaledNow() - std::exchange(_lastDrawn, Time::UnscaledNow()));
  _views.clear();
  for (auto* camera : Camera::InDrawingOrder()) _views.push_back(camera->View());
  _renderTextures.Update([this](RenderTarget& target, glm::ivec2 size, const CameraView& view) {
    FillList();
    _renderer->DrawTo(target, size, _list, view, Scenery::Light());
  });
  ScreenSnapshot::TakeAll([&](const BlurStyle& style) {
    if (_views.empty()) return TexturePart();
    FillList();
    return _renderer->DrawSnapshot(_list, _views, Scenery::Light(), style);
  });

  Layout::Update();
  _painter->Begin(_device->Size());
  _icons->SetHalfResolution(glm::any(glm::lessThanEqual(glm::vec2(_device->Size()), Painter::DesignSize / 2.f)));
  QueueWorld(seconds);
  Canvas::PaintAll(*_painter, CanvasPass::Screen);
  _renderer->TakeCounts();  // icons and snapshots are drawn once, not in every frame
  _painter->End();
  _counts = _renderer->TakeCounts();
  _counts += _painter->Counts();
  _gui->Draw();
}

void FrameDrawer::FillList() {
  _list.Clear();
  Scenery::Fill(_list);
  WorldView::Fill(_list);
}

// The world is drawn from within Painter::End(), because painting a canvas may render an icon into another target.
void FrameDrawer::QueueWorld(float seconds) {
  const float blur = _views.empty() ? 0 : WorldBlur::Amount();
  const bool needsBackdrop = UpdateBackdropState(blur, seconds);
  if (blur < 1 || needsBackdrop) {
    FillList();
    KeepInSight::LiftSigns(seconds);
    _painter->Interrupt([this] { _renderer->DrawWorld(_list, _views, Scenery::Light()); });
    Canvas::PaintAll(*_painter, CanvasPass::InScene);
    _painter->Interrupt([this] { _renderer->PrepareDepthForSigns(PlacesOfSigns()); });
    Canvas::PaintAll(*_painter, CanvasPass::Signs);
  }
  _painter->Interrupt([this, blur, needsBackdrop] {
    if (needsBackdrop) _renderer->BlurBackdrop();
    if (blur < 1) _renderer->Present();
    if (blur > 0) _renderer->PresentBackdrop(blur);
  });
}

// The backdrop of a popup is a still picture. It is renewed only if it would no longer match the world's position.
bool FrameDrawer::UpdateBackdropState(float blur, float seconds) {
  constexpr float LongestGap = 0.5f;    // after that long without drawing, this may be another popup
  constexpr float LargestMove = 0.02f;  // of the camera, in world units
  if (blur <= 0) {
    _backdrop.reset();
    return false;
  }
  const Backdrop now{_device->Size(), _views.back().Position};
  if (_backdrop && _backdrop->Size == now.Size && seconds < LongestGap &&
      glm::distance(_backdrop->CameraPosition, now.CameraPosition) < LargestMove)
    return false;
  _backdrop = now;
  return true;
}

}  // namespace Engine
