#pragma once
#include <optional>

#include <glm/mat4x4.hpp>

#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class Painter;

enum class CanvasKind { Screen, World };
ENUM_NAMES(CanvasKind, Screen, World)

// Where a part of the interface is shown: on the screen, over everything else, or on a panel somewhere in the world.
//
// On the screen a canvas is at least 1080 units wide and 1920 high, whatever the window: taller phones have more room
// below, tablets at the sides, and a finger finds buttons of the same size. The place of an object on it is its pixel.
class Canvas : public Component {
 public:
  FIELDS(Canvas);

  CanvasKind Kind() const { return _kind; }
  int Order() const { return _order; }
  void SetOrder(int order) { _order = order; }
  float ScaleFactor() const { return _scaleFactor; }
  RectTransform& GetRect() const { return *_rect; }
  GraphicRaycaster& GetRaycaster() const { return *_raycaster; }

  // From the screen to the canvas' own plane, seen from its pivot. Nothing for a panel seen from the edge or from behind
  // the camera.
  std::optional<glm::vec2> ToLocal(glm::vec2 screenPoint) const;
  // Where a place in the world (for a canvas on the screen: a pixel) is seen.
  glm::vec2 ToScreen(glm::vec3 place) const;

  void Paint(Painter& painter);

  // ---- all of them
  // Canvases that are switched on, in the order in which they are drawn: the world's from far to near, then the screen's.
  static std::vector<Canvas*> InOrder();
  static void PaintAll(Painter& painter);
  // The host says each frame how the world is seen: to clip space, and how the camera is turned.
  static void SetCamera(const glm::mat4& worldToClip, glm::quat rotation);

  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override { _screen.Dispose(); }

 private:
  void Fit();
  float Distance() const;

  CanvasKind _kind = CanvasKind::Screen;
  int _order = 0;
  glm::vec2 _leastSize{1080, 1920};
  float _unitsPerPixel = 0.01f;
  bool _facesCamera = false;
  bool _isHidden = false;

  float _scaleFactor = 1;
  RectTransform* _rect = nullptr;
  GraphicRaycaster* _raycaster = nullptr;
  Subscription _screen;
};

}  // namespace Engine
