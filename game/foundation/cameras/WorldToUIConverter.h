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

// A rectangle on the canvas: the centre as a scene position of UI objects, the size in canvas units.
struct ClickArea {
  glm::vec3 Center{0};
  glm::vec2 Size{0};
};

// Converts world positions to positions on the popups' canvas.
class WorldToUIConverter : public Object {
 public:
  void Construct(ICameraStateProvider& cameraStateProvider, Named<"GAME_POPUPS_ROOT_ID", RectTransform> popupsRoot);

  float UiCanvasScaleFactor() const;
  // Positions behind the camera are mirrored.
  glm::vec3 WorldToUIPosition(glm::vec3 worldPosition) const;
  // Covers the box's horizontal footprint; its height is ignored.
  ClickArea WorldToUIClickArea(const Bounds& worldBounds) const;
  ClickArea WorldToUiClickArea(const RectTransform& rectTransform) const;
  // `viewportPoint` ranges from (0, 0) at the lower left to (1, 1).
  glm::vec3 ViewportToUIPosition(glm::vec2 viewportPoint) const;
  bool IsInCameraFrustum(glm::vec3 worldPosition) const;
  glm::vec2 ScreenToViewport(glm::vec2 screenPosition) const;

 private:
  ClickArea AreaOf(std::span<const glm::vec3> worldCorners, glm::vec3 worldCenter) const;

  Camera* _worldCamera = nullptr;
  Canvas* _uiCanvas = nullptr;
};

}  // namespace Tidewell
