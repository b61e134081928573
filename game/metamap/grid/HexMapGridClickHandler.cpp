/*
 * Turns a click into a ray from the camera and passes it to one hex. The ray is tested at roof
 * height first and on the ground only if no building is hit there; a click that meets no hex does
 * nothing.
 */
#include "game/metamap/grid/HexMapGridClickHandler.h"

#include "engine/view/Camera.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/camera/Plane.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/hexes/BaseHex.h"

namespace Tidewell {

void HexMapGridClickHandler::Construct(HexMapGrid& hexMapGrid, ICameraStateProvider& cameraStateProvider) {
  _hexMapGrid = &hexMapGrid;
  _cameraStateProvider = &cameraStateProvider;
}

void HexMapGridClickHandler::PointerClicked(const PointerEvent& event) {
  const Camera& camera = _cameraStateProvider->WorldCamera();
  const glm::vec3 origin = camera.ScreenToWorld({event.Position, 1});
  // Two depths on the same screen point give the ray; its length does not matter to the direction.
  const glm::vec3 direction = camera.ScreenToWorld({event.Position, 20}) - origin;
  const auto atHeight = [&](float height) { return Plane{{0, height, 0}, {0, 1, 0}}.Intersect(origin, direction); };
  // A roof covers part of the hex behind it. Testing the ground alone would buy that hex.
  BaseHex* hex = FindBuildingAt(atHeight(_roofHeight));
  if (!hex) hex = _hexMapGrid->TryGetHexByWorldPos(atHeight(0));
  if (hex) hex->OnClicked();
}

BaseHex* HexMapGridClickHandler::FindBuildingAt(glm::vec3 roofPoint) const {
  BaseHex* hex = _hexMapGrid->TryGetHexByWorldPos(roofPoint);
  // These kinds have no roof to hit, so the click falls through to the ground test.
  if (!hex || hex->Type() == HexType::Empty || hex->Type() == HexType::Road) return nullptr;
  const glm::vec3 roofCenter = hex->Owner().Position() + glm::vec3(0, _roofHeight, 0);
  // With the default radius, a hit 0.9 from the roof's centre selects the building and one at 1.3
  // does not.
  return glm::distance(roofPoint, roofCenter) <= _roofRadius ? hex : nullptr;
}

}  // namespace Tidewell
