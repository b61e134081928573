/*
 * Places, sorts and paints trees of RectTransforms, either flat on the screen or on planes in the
 * world. SetCamera stores the matrix and rotation that the canvases share, so it has to run before
 * world canvases are painted or hit. PaintAll takes the enabled canvases from InOrder and paints
 * those of one pass, each through Paint and the recursive PaintTree. Canvas coordinates have y up
 * but the painter has y down, hence the changes of sign. ToLocal reverses the projection of Paint,
 * including Shift.
 */
#include "engine/ui/Canvas.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/Painter.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/CoversSigns.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/KeepInSight.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Screen.h"

namespace Engine {
namespace {

std::vector<Canvas*> canvases;  // the enabled canvases, in order of enabling
glm::mat4 worldToClip{1};
glm::quat cameraRotation{1, 0, 0, 0};

void PaintTree(RectTransform& rect, Painter& painter) {
  SceneObject& object = rect.Owner();
  if (!object.IsActive()) return;
  const auto& parts = rect.GetParts();
  const bool fades = parts.Group && parts.Group->IsEnabled() && parts.Group->Alpha() < 1;
  if (fades && parts.Group->Alpha() <= 0) return;
  // The early returns stand above this line, because each Save needs its Restore.
  painter.Save();
  if (fades) painter.Fade(parts.Group->Alpha());
  // Canvas::Paint has already applied the position and scale of the canvas itself.
  if (!parts.Canvas) {
    const glm::vec2 at = glm::vec2(object.LocalPosition()) + rect.DrawOffset;
    painter.Move({at.x, -at.y});
    const glm::quat turned = object.LocalRotation();
    const glm::vec3 scale = object.LocalScale();
    if (turned != glm::quat(1, 0, 0, 0)) {
      // Project a 3D rotation onto the screen plane: it foreshortens or mirrors the rectangle.
      const glm::vec3 x = turned * glm::vec3(1, 0, 0), y = turned * glm::vec3(0, 1, 0);
      // The width is what remains of the x axis on the screen. A turn of 60 degrees about y gives
      // 0.5, so the scale is (0.5, 1); one of 180 degrees gives a half turn and a scale of (1,
      // -1), which together mirror left and right. The minimum avoids a division by zero when the
      // rectangle is seen edge-on.
      const float width = std::max(glm::length(glm::vec2(x)), 1e-4f);
      painter.Turn(-glm::degrees(std::atan2(x.y, x.x)));
      painter.Scale({scale.x * width, scale.y * (x.x * y.y - x.y * y.x) / width});
    } else if (scale.x != 1 || scale.y != 1) {
      painter.Scale(scale);
    }
  }
  const glm::vec2 corner = rect.LowerLeft(), size = rect.Size();
  // Begins at the upper edge: a lower corner at y = 10 with a height of 30 gives -40.
  const Rect place{corner.x, -corner.y - size.y, size.x, size.y};
  for (Graphic* graphic : parts.Graphics) {
    if (!graphic->IsEnabled() || graphic->Alpha() <= 0) continue;
    if (graphic->Alpha() < 1) {
      painter.Save();
      painter.Fade(graphic->Alpha());
      graphic->Paint(painter, place);
      painter.Restore();
    } else {
      graphic->Paint(painter, place);
    }
  }
  // Set after the rectangle's own graphics, so the mask cuts off only its children. Restore ends
  // it.
  if (parts.Mask && parts.Mask->IsEnabled()) painter.Clip(place, parts.Mask->Radius());
  for (RectTransform* child : rect.ChildRects()) PaintTree(*child, painter);
  painter.Restore();
}

void IncludeContent(RectTransform& rect, glm::vec2& least, glm::vec2& most) {
  const auto& parts = rect.GetParts();
  if (!rect.Owner().IsActive() || (parts.Group && parts.Group->IsEnabled() && parts.Group->Alpha() <= 0)) return;
  // A rectangle without an enabled graphic adds nothing itself, but its children still may.
  if (std::ranges::any_of(parts.Graphics, [](Graphic* graphic) { return graphic->IsEnabled(); })) {
    for (const glm::vec3& corner : rect.WorldCorners()) {
      least = glm::min(least, Canvas::WorldToScreen(corner));
      most = glm::max(most, Canvas::WorldToScreen(corner));
    }
  }
  for (RectTransform* child : rect.ChildRects()) IncludeContent(*child, least, most);
}

}  // namespace

void Canvas::Created() {
  _rect = &Owner().GetOrAdd<RectTransform>();
  _rect->TreeChanged(true);  // the RectTransform may have been created before this Canvas
  _raycaster = &Owner().GetOrAdd<GraphicRaycaster>();
  if (_kind == CanvasKind::World) {
    Owner().SetLocalScale(Owner().LocalScale() * _unitsPerPixel);
  } else {
    Fit();
    _screenChanged = Screen::Changed().Subscribe([this] { Fit(); });
  }
}

void Canvas::Enabled() {
  canvases.push_back(this);
  Shift = {0, 0};
  // SetCamera turns only enabled canvases, so one that was disabled catches up here.
  if (_kind == CanvasKind::World && _facesCamera) Owner().SetRotation(cameraRotation);
}
void Canvas::Disabled() { std::erase(canvases, this); }

void Canvas::Fit() {
  const glm::vec2 pixels = glm::max(Screen::Size(), glm::vec2(1));
  // The smaller ratio makes the least size fit both ways. For 1000 x 500 on a screen of 2000 x
  // 2000 the factor is 2, and the canvas becomes 1000 x 1000.
  _scaleFactor = std::min(pixels.x / _leastSize.x, pixels.y / _leastSize.y);
  // With the pivot at this point, the lower left corner lies at the origin of the screen.
  Owner().SetPosition({_rect->Pivot() * pixels, 0});
  Owner().SetLocalScale(_scaleFactor);
  _rect->SetSizeDelta(pixels / _scaleFactor);
}

float Canvas::Distance() const { return (worldToClip * glm::vec4(Owner().Position(), 1)).w; }

std::vector<Canvas*> Canvas::InOrder() {
  std::vector<std::pair<std::tuple<bool, int, bool, float>, Canvas*>> sorted;
  sorted.reserve(canvases.size());
  for (Canvas* canvas : canvases) {
    // Lower keys are painted first, so the negated distance lets nearer canvases cover farther
    // ones.
    const float depth = canvas->_kind == CanvasKind::Screen ? 0 : -canvas->Distance();
    sorted.push_back({{canvas->Pass() == CanvasPass::Screen, canvas->_order, canvas->_isInFront, depth}, canvas});
  }
  // Compares only the keys, so that equal ones stay in the order of enabling.
  std::stable_sort(sorted.begin(), sorted.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
  std::vector<Canvas*> all;
  all.reserve(sorted.size());
  for (const auto& [key, canvas] : sorted) all.push_back(canvas);
  return all;
}

void Canvas::SetCamera(const glm::mat4& toClip, glm::quat rotation) {
  worldToClip = toClip;
  cameraRotation = rotation;
  for (Canvas* canvas : canvases)
    if (canvas->_kind == CanvasKind::World && canvas->_facesCamera) canvas->Owner().SetRotation(rotation);
}

CanvasPass Canvas::Pass() const {
  if (_kind == CanvasKind::Screen) return _isAmongSigns ? CanvasPass::Signs : CanvasPass::Screen;
  return _isHidden && !_isInFront ? CanvasPass::InScene : CanvasPass::Signs;
}

Rect Canvas::ContentOnScreen() const {
  // Starts inside out, so that the first corner sets both limits. Without content it stays so, and
  // the result is an empty Rect.
  glm::vec2 least(std::numeric_limits<float>::max()), most(std::numeric_limits<float>::lowest());
  IncludeContent(*_rect, least, most);
  return least.x < most.x ? Rect{least.x, least.y, most.x - least.x, most.y - least.y} : Rect();
}

glm::vec2 Canvas::ToScreen(glm::vec3 place) const {
  return _kind == CanvasKind::Screen ? glm::vec2(place) : WorldToScreen(place) + Shift;
}

glm::vec2 Canvas::WorldToScreen(glm::vec3 place) {
  const glm::vec4 clip = worldToClip * glm::vec4(place, 1);
  // Clip coordinates run from -1 to 1: x = 0.5 with w = 1 is at pixel 750 of 1000. A w close to 0
  // is replaced to avoid a division by zero.
  return (glm::vec2(clip) / (std::abs(clip.w) > 1e-6f ? clip.w : 1e-6f) * 0.5f + 0.5f) * Screen::Size();
}

std::optional<glm::vec2> Canvas::ToLocal(glm::vec2 screenPoint) const {
  if (_kind == CanvasKind::Screen) {
    const glm::vec3 scale = Owner().WorldScale();
    return (screenPoint - glm::vec2(Owner().Position())) / glm::max(glm::vec2(scale), 1e-6f);
  }
  // Invert the 3x3 homography that maps (x, y, 1) on the canvas plane to (x, y, w) in clip space.
  const glm::mat4 toClip = worldToClip * Owner().WorldMatrix();
  // Leaves out the z column, since points on the canvas have z = 0, and the z row, since depth
  // doesn't affect the place on the screen.
  const auto column = [&](int i) { return glm::vec3(toClip[i].x, toClip[i].y, toClip[i].w); };
  const glm::mat3 plane(column(0), column(1), column(3));
  // A canvas seen edge-on is only a line on the screen, so no single point on it can be found.
  if (std::abs(glm::determinant(plane)) < 1e-12f) return {};
  const glm::vec2 clip = (screenPoint - Shift) / glm::max(Screen::Size(), glm::vec2(1)) * 2.0f - 1.0f;
  const glm::vec3 local = glm::inverse(plane) * glm::vec3(clip, 1);
  if (local.z <= 0) return {};  // behind the camera
  return glm::vec2(local) / local.z;
}

void Canvas::Paint(Painter& painter) {
  painter.Save();
  if (_kind == CanvasKind::World) {
    if (Distance() > 0) {
      // The clip range is 2 wide, so a Shift of 50 on 1000 pixels is 0.1. Applied after the
      // projection, it moves the canvas equally far at any distance.
      const glm::mat4 shift = glm::translate(glm::mat4(1), glm::vec3(2.0f * Shift / Screen::Size(), 0));
      const KeepInSight* player = KeepInSight::Current();
      const bool isPlayersOwn = player && Owner().IsUnder(player->Owner());
      painter.Place(shift * worldToClip * glm::scale(Owner().WorldMatrix(), glm::vec3(1, -1, 1)),
                    !isPlayersOwn && !_isInFront);
      PaintTree(*_rect, painter);
    }
  } else {
    const glm::vec2 pivot = Owner().Position();
    // Screen positions count from the bottom, the painter's from the top.
    painter.Move(painter.ToCanvas({pivot.x, Screen::Size().y - pivot.y}));
    painter.Scale(painter.ToCanvas(glm::vec2(Owner().WorldScale())));
    PaintTree(*_rect, painter);
  }
  painter.Restore();
}

void Canvas::PaintAll(Painter& painter, CanvasPass pass) {
  for (Canvas* canvas : InOrder()) {
    if (canvas->Pass() != pass) continue;
    const bool canFade = pass == CanvasPass::Signs && canvas->_kind == CanvasKind::World && !canvas->_isInFront;
    // ContentOnScreen leaves out Shift, so it is added here to test the place where the canvas is
    // really painted.
    const float opacity = canFade ? CoversSigns::OpacityOf(canvas->ContentOnScreen().Moved(canvas->Shift)) : 1;
    if (opacity <= 0) continue;
    painter.Save();
    painter.Fade(opacity);
    canvas->Paint(painter);
    painter.Restore();
  }
}

}  // namespace Engine
