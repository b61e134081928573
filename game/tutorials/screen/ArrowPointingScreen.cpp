#include "game/tutorials/screen/ArrowPointingScreen.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/interactive/purchase/FadeOverMarks.h"

namespace Tidewell {

void ArrowPointingScreen::DescribeFields(FieldList<ArrowPointingScreen>& f) {
  f.Base<Panel>();
  FIELD(_arrow).Required().Tip("drawn pointing up");
  FIELD(_freeView).Required().Tip(
      "the part of the screen that the heads-up screen and the tutorial's message leave free");
  FIELD(_arrowUiOrbitRadius).Range(0, 2000).Tip("canvas units");
  FIELD(_playerWorldPositionOffset);
}

void ArrowPointingScreen::Construct(WorldToUIConverter& worldToUIConverter, ILazyPlayerInstanceProvider& playerProvider,
                                    TutorialPlayStateProxy& playState, PurchaseAreasRegister& purchaseAreasRegister) {
  _worldToUIConverter = &worldToUIConverter;
  _playerProvider = &playerProvider;
  _playState = &playState;
  _purchaseAreasRegister = &purchaseAreasRegister;
}

bool ArrowPointingScreen::IsInSight(glm::vec3 position) const {
  if (!_worldToUIConverter->IsInCameraFrustum(position)) return false;
  const glm::vec3 place = _worldToUIConverter->WorldToUIPosition(position);
  return _freeView->Contains(glm::vec2(_freeView->Owner().ToLocal(place)));
}

void ArrowPointingScreen::HideArrow() {
  _isShowing = false;
  _arrow->Owner().SetActive(false);
}

void ArrowPointingScreen::LateUpdate() {
  if (!_isShowing) return;
  const PlayerCharacter* player = _playerProvider->PlayerInstance();
  // The target may be an arrow high in the air. If only its top is hidden, the player sees what it points at.
  const glm::vec3 belowTop = _targetPosition * glm::vec3(1, 0.75f, 1);
  const bool isNeeded =
      player && !_playState->IsTutorialSuspended && !IsInSight(_targetPosition) && !IsInSight(belowTop);
  _arrow->Owner().SetActive(isNeeded);
  if (!isNeeded) return;

  const glm::vec2 center(
      _worldToUIConverter->WorldToUIPosition(player->CurrentPosition() + _playerWorldPositionOffset));
  const glm::vec2 toTarget = glm::vec2(_worldToUIConverter->WorldToUIPosition(_targetPosition)) - center;
  const float length = glm::length(toTarget);
  const glm::vec2 direction = length > 0.00001f ? toTarget / length : glm::vec2(0);
  _arrow->Owner().SetRotation(glm::angleAxis(std::atan2(-direction.x, direction.y), glm::vec3(0, 0, 1)));
  _arrow->Owner().SetPosition(
      {center + direction * _arrowUiOrbitRadius * _worldToUIConverter->UiCanvasScaleFactor(), 0});
  FadeOverPayment(*_arrow, *_purchaseAreasRegister, *_worldToUIConverter);
}

}  // namespace Tidewell
