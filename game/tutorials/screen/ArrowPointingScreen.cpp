/*
 * Shows where an off-screen target lies. Initialize sets the target and ShowArrow only raises a
 * flag; LateUpdate then decides in each frame whether the arrow is visible, and turns and places
 * it.
 */
#include "game/tutorials/screen/ArrowPointingScreen.h"

#include "engine/ui/RectTransform.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/cameras/WorldToUIConverter.h"

namespace Tidewell {

void ArrowPointingScreen::DescribeFields(FieldList<ArrowPointingScreen>& f) {
  f.Base<Panel>();
  FIELD(_arrow).Required().Tip("drawn pointing up");
  FIELD(_arrowUiOrbitRadius).Range(0, 2000).Tip("canvas units");
  FIELD(_playerWorldPositionOffset);
}

void ArrowPointingScreen::Construct(WorldToUIConverter& worldToUIConverter,
                                    ILazyPlayerInstanceProvider& playerProvider) {
  _worldToUIConverter = &worldToUIConverter;
  _playerProvider = &playerProvider;
}

void ArrowPointingScreen::HideArrow() {
  _isShowing = false;
  // Needed here because LateUpdate returns early once the flag is down and would leave the arrow
  // visible.
  _arrow->Owner().SetActive(false);
}

void ArrowPointingScreen::LateUpdate() {
  if (!_isShowing) return;
  const PlayerCharacter* player = _playerProvider->PlayerInstance();
  const bool isNeeded = player && !_worldToUIConverter->IsInCameraFrustum(_targetPosition);
  _arrow->Owner().SetActive(isNeeded);
  if (!isNeeded) return;

  const glm::vec2 center(
      _worldToUIConverter->WorldToUIPosition(player->CurrentPosition() + _playerWorldPositionOffset));
  const glm::vec2 toTarget = glm::vec2(_worldToUIConverter->WorldToUIPosition(_targetPosition)) - center;
  const float length = glm::length(toTarget);
  // When both points coincide on screen, a zero direction avoids dividing by zero. The arrow then
  // sits on the centre, unrotated.
  const glm::vec2 direction = length > 0.00001f ? toTarget / length : glm::vec2(0);
  // The arrow is drawn pointing up, hence the swapped arguments: a target to the right, (1, 0),
  // gives -90 degrees, a clockwise quarter turn.
  _arrow->Owner().SetRotation(glm::angleAxis(std::atan2(-direction.x, direction.y), glm::vec3(0, 0, 1)));
  _arrow->Owner().SetPosition(
      {center + direction * _arrowUiOrbitRadius * _worldToUIConverter->UiCanvasScaleFactor(), 0});
}

}  // namespace Tidewell
