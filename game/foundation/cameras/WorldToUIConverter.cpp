/*
 * Projects world points and boxes onto the popups' canvas, so that UI can be placed over scene
 * objects. Both click area methods collect corners and pass them to AreaOf(), which projects each
 * through WorldToUIPosition() and encloses the results. Construct() must run first, as it supplies
 * the camera and canvas used by the conversions.
 */
#include "game/foundation/cameras/WorldToUIConverter.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/view/Camera.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/util/Bounds.h"

namespace Tidewell {

void WorldToUIConverter::Construct(ICameraStateProvider& cameraStateProvider,
                                   Named<"GAME_POPUPS_ROOT_ID", RectTransform> popupsRoot) {
  _worldCamera = &cameraStateProvider.WorldCamera();
  _uiCanvas = popupsRoot->GetCanvas();
}

float WorldToUIConverter::UiCanvasScaleFactor() const {
  // Only a Screen canvas has its scale divided out of sizes; for other kinds 1 leaves them
  // unchanged.
  return _uiCanvas->Kind() == CanvasKind::Screen ? _uiCanvas->ScaleFactor() : 1;
}

glm::vec3 WorldToUIConverter::WorldToUIPosition(glm::vec3 worldPosition) const {
  if (_uiCanvas->Kind() == CanvasKind::World) return worldPosition;
  const glm::vec3 onScreen = _worldCamera->WorldToScreen(worldPosition);
  // Negates all three components: (300, 200, -4) becomes (-300, -200, 4).
  return onScreen.z < 0 ? -onScreen : onScreen;
}

ClickArea WorldToUIConverter::WorldToUIClickArea(const Bounds& worldBounds) const {
  const glm::vec3 least = worldBounds.Min(), most = worldBounds.Max(), center = worldBounds.center;
  const glm::vec3 corners[] = {{least.x, center.y, least.z},
                               {least.x, center.y, most.z},
                               {most.x, center.y, most.z},
                               {most.x, center.y, least.z}};
  return AreaOf(corners, center);
}

ClickArea WorldToUIConverter::WorldToUiClickArea(const RectTransform& rectTransform) const {
  return AreaOf(rectTransform.WorldCorners(), rectTransform.WorldCenter());
}

ClickArea WorldToUIConverter::AreaOf(std::span<const glm::vec3> worldCorners, glm::vec3 worldCenter) const {
  // Start inverted, so that the first corner replaces both. lowest() is needed because min() is
  // the smallest positive float.
  glm::vec2 least(std::numeric_limits<float>::max()), most(std::numeric_limits<float>::lowest());
  for (const glm::vec3& corner : worldCorners) {
    const glm::vec2 place(WorldToUIPosition(corner));
    least = glm::min(least, place);
    most = glm::max(most, place);
  }
  // The centre is projected separately, as perspective can move it off the middle of the enclosing
  // rectangle. At scale factor 2, a width of 200 becomes 100 canvas units.
  return {WorldToUIPosition(worldCenter), (most - least) / UiCanvasScaleFactor()};
}

glm::vec3 WorldToUIConverter::ViewportToUIPosition(glm::vec2 viewportPoint) const {
  const RectTransform& rect = _uiCanvas->GetRect();
  // With a lower left of (-400, -300) and a size of (800, 600), the point (0.5, 0.5) becomes local
  // (0, 0).
  return rect.Owner().ToWorld({rect.LowerLeft() + viewportPoint * rect.Size(), 0});
}

bool WorldToUIConverter::IsInCameraFrustum(glm::vec3 worldPosition) const {
  const glm::vec2 place(_worldCamera->WorldToViewport(worldPosition));
  // Points exactly on the edge count as inside; depth takes no part in the test.
  return place.x >= 0 && place.x <= 1 && place.y >= 0 && place.y <= 1;
}

glm::vec2 WorldToUIConverter::ScreenToViewport(glm::vec2 screenPosition) const {
  // Not clamped: a position outside the screen gives values below 0 or above 1.
  return screenPosition / Screen::Size();
}

}  // namespace Tidewell
