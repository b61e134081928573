#include "game/mall/activities/ActivityArrows.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"

namespace Tidewell {

void BaseActivityArrowPanel::DescribeFields(FieldList<BaseActivityArrowPanel>& f) {
  f.Base<Panel>();
  FIELD(_root).Required().Tip("is moved, shown and hidden");
  FIELD(_arrow).Required().Tip("is turned; unturned it points to the lower right");
  FIELD(_activityImage).Required();
  FIELD(_arrowUiOrbitRadius).Range(0, 2000).Tip("canvas units");
  FIELD(_playerWorldPositionOffset);
}

void BaseActivityArrowPanel::Construct(WorldToUIConverter& worldToUIConverter,
                                       ILazyPlayerInstanceProvider& lazyPlayerInstanceProvider,
                                       OldMallConfigsProviderService& mallConfigsProvider) {
  _worldToUIConverter = &worldToUIConverter;
  _lazyPlayerInstanceProvider = &lazyPlayerInstanceProvider;
  _config = &mallConfigsProvider.ActivitiesConfig();
}

void BaseActivityArrowPanel::InitializeInternal(glm::vec3 targetPosition, ActivityTypes type) {
  _targetPosition = targetPosition;
  _type = type;
  _activityImage->SetIcon(_config->GetActivitySpriteByType(_type));
  // An event may begin while a popup is open, which the arrow must not cover.
  Owner().SetSiblingIndex(0);
}

void BaseActivityArrowPanel::LateUpdate() {
  constexpr float LeastDistance = 0.00001f;
  constexpr float UnturnedAngle = glm::radians(-45.0f);

  const bool isVisible =
      _lazyPlayerInstanceProvider->HasPlayer() && !_worldToUIConverter->IsInCameraFrustum(_targetPosition);
  _root->SetActive(isVisible);
  if (!isVisible) return;

  // The z of a converted position is its distance from the camera, which has no meaning on the canvas.
  const glm::vec2 player(_worldToUIConverter->WorldToUIPosition(
      _lazyPlayerInstanceProvider->PlayerInstance()->CurrentPosition() + _playerWorldPositionOffset));
  const glm::vec2 way = glm::vec2(_worldToUIConverter->WorldToUIPosition(_targetPosition)) - player;
  const glm::vec2 direction = glm::length(way) > LeastDistance ? glm::normalize(way) : glm::vec2(0);
  _root->SetPosition({player + direction * _arrowUiOrbitRadius * _worldToUIConverter->UiCanvasScaleFactor(), 0});
  _arrow->SetRotation(glm::angleAxis(std::atan2(way.y, way.x) - UnturnedAngle, glm::vec3(0, 0, 1)));
  OnTurned(direction);
}

// ---- ActivityArrow

void ActivityArrow::Initialize(const Property<glm::vec3>& targetPosition, ActivityTypes type) {
  InitializeInternal(targetPosition, type);
  _positionDiposable = targetPosition.SubscribeToChanges([this](glm::vec3 position) { SetTargetPosition(position); });
}

void ActivityArrow::DeInitialize() {
  _positionDiposable.Dispose();
  BaseActivityArrowPanel::DeInitialize();
}

// ---- ActivityArrowWithTimer

void ActivityArrowWithTimer::DescribeFields(FieldList<ActivityArrowWithTimer>& f) {
  f.Base<BaseActivityArrowPanel>();
  FIELD(_timerText).Required();
  FIELD(_timerDistance).Tip("from the arrow's middle, across and up; the text lies on the side away from the tip");
}

void ActivityArrowWithTimer::Initialize(glm::vec3 targetPosition, ActivityTypes type,
                                        const Subject<std::string>& timerObservable) {
  InitializeInternal(targetPosition, type);
  _timerDisposable = timerObservable.Subscribe([this](const std::string& text) { OnTimerUpdated(text); });
}

void ActivityArrowWithTimer::OnTurned(glm::vec2 direction) {
  _timerText->GetRect().SetAnchoredPosition(-direction * _timerDistance);
}

void ActivityArrowWithTimer::OnTimerUpdated(const std::string& text) { _timerText->SetText(text); }

void ActivityArrowWithTimer::DeInitialize() {
  _timerDisposable.Dispose();
  BaseActivityArrowPanel::DeInitialize();
}

}  // namespace Tidewell
