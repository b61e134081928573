#pragma once
#include "game/Game.h"

#include <span>

namespace Engine {
class Camera;
class Canvas;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

struct Bounds;
struct ICameraStateProvider;

// A part of the canvas: its centre where objects of the canvas stand, its size in units of the canvas.
struct ClickArea {
  glm::vec3 Center{0};
  glm::vec2 Size{0};
};

// Where something of the world is on the canvas of the popups, for whatever is shown over it there.
class WorldToUIConverter : public Object {
 public:
  void Construct(ICameraStateProvider& cameraStateProvider, Named<"GAME_POPUPS_ROOT_ID", RectTransform> popupsRoot);

  float UiCanvasScaleFactor() const;
  // What is behind the camera comes out mirrored.
  glm::vec3 WorldToUIPosition(glm::vec3 worldPosition) const;
  // Over the ground that the box covers; its height doesn't count.
  ClickArea WorldToUIClickArea(const Bounds& worldBounds) const;
  ClickArea WorldToUiClickArea(const RectTransform& rectTransform) const;
  // From (0, 0) in the lower left corner to (1, 1).
  glm::vec3 ViewportToUIPosition(glm::vec2 viewportPoint) const;
  bool IsInCameraFrustum(glm::vec3 worldPosition) const;
  glm::vec2 ScreenToViewport(glm::vec2 screenPosition) const;

 private:
  ClickArea AreaOf(std::span<const glm::vec3> worldCorners, glm::vec3 worldCenter) const;

  Camera* _worldCamera = nullptr;
  Canvas* _uiCanvas = nullptr;
};

}  // namespace Tidewell
