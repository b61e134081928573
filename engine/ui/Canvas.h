#pragma once
#include <optional>

#include <glm/mat4x4.hpp>

#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class Painter;
struct Rect;

enum class CanvasKind { Screen, World };
ENUM_NAMES(CanvasKind, Screen, World)

// The groups in which canvases are drawn, in this order.
enum class CanvasPass {
  InScene,  // world canvases that any nearer model hides, such as a price on the ground
  Signs,    // the other world canvases, which only characters hide (see DrawRole), and screen canvases among them
  Screen,
};

// The root of a UI tree, drawn either as a screen overlay or on a plane in the world.
//
// A screen canvas is scaled to be at least 1080 x 1920 units in any window: taller screens add height and wider ones
// add width. The world position of an object on a screen canvas is its position in screen pixels.
class Canvas : public Component {
 public:
  FIELDS(Canvas) {
    FIELD(_kind);
    FIELD(_order).Tip("higher values are drawn in front");
    FIELD(_leastSize).Tip("minimum size of a screen canvas, in canvas units");
    FIELD(_unitsPerPixel).Tip("world canvas: world units per canvas unit");
    FIELD(_facesCamera).Tip("world canvas: always faces the camera");
    FIELD(_isHidden).Tip("world canvas: is occluded by all nearer models, not only by characters");
    FIELD(_isAmongSigns)
        .Tip("screen canvas: lies under the other screen canvases and under world canvases of a higher order");
  }

  CanvasKind Kind() const { return _kind; }
  int Order() const { return _order; }
  void SetOrder(int order) { _order = order; }
  float ScaleFactor() const { return _scaleFactor; }
  RectTransform& GetRect() const { return *_rect; }
  GraphicRaycaster& GetRaycaster() const { return *_raycaster; }

  // Converts screen pixels to canvas units relative to the pivot. Empty for a world canvas that is seen edge-on or lies
  // behind the camera.
  std::optional<glm::vec2> ToLocal(glm::vec2 screenPoint) const;
  // Projects a world position to screen pixels.
  glm::vec2 ToScreen(glm::vec3 place) const;

  CanvasPass Pass() const;
  // The bounds of the visible graphics in screen pixels, y up, without Shift. Empty if there are none.
  Rect ContentOnScreen() const;
  // Screen pixels by which a world canvas is drawn, and touched, away from its place. KeepInSight sets it.
  glm::vec2 Shift{0};
  // Draws a world canvas over all models, and over all signs of its order, such as a price while it is being paid.
  bool IsInFront() const { return _isInFront; }
  void SetInFront(bool isInFront) { _isInFront = isInFront; }

  // ---- all canvases
  // The enabled canvases in draw order: those in the world by order, then those in front last, then far to near; then
  // those of CanvasPass::Screen.
  static std::vector<Canvas*> InOrder();
  // Call Layout::Update() first.
  static void PaintAll(Painter& painter, CanvasPass pass);
  // Sets the camera for world canvases. The host calls it every frame.
  static void SetCamera(const glm::mat4& worldToClip, glm::quat rotation);
  static glm::vec2 WorldToScreen(glm::vec3 place);

  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override { _screenChanged.Dispose(); }

 private:
  void Fit();
  void Paint(Painter& painter);
  float Distance() const;

  CanvasKind _kind = CanvasKind::Screen;
  int _order = 0;
  glm::vec2 _leastSize{1080, 1920};
  float _unitsPerPixel = 0.01f;
  bool _facesCamera = false;
  bool _isHidden = false;
  bool _isAmongSigns = false;
  bool _isInFront = false;

  float _scaleFactor = 1;
  RectTransform* _rect = nullptr;
  GraphicRaycaster* _raycaster = nullptr;
  Subscription _screenChanged;
};

}  // namespace Engine
