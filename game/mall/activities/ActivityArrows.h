#pragma once
#include "framework/ui/Panel.h"
#include "game/Game.h"
#include "game/foundation/ids/ActivityTypes.h"
#include "game/foundation/session/INonBlockingPanel.h"

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

struct ILazyPlayerInstanceProvider;
class OldMallConfigsProviderService;
struct UniqueActivitiesConfig;
class WorldToUIConverter;

// An arrow with an activity's icon. It circles the player and points at the target while that is off the screen.
class BaseActivityArrowPanel : public Panel, public INonBlockingPanel {
 public:
  DECLARE_FIELDS(BaseActivityArrowPanel);
  void Construct(WorldToUIConverter& worldToUIConverter, ILazyPlayerInstanceProvider& lazyPlayerInstanceProvider,
                 OldMallConfigsProviderService& mallConfigsProvider);
  void LateUpdate();

  // In world space.
  glm::vec3 TargetPosition() const { return _targetPosition; }
  void SetTargetPosition(glm::vec3 position) { _targetPosition = position; }

 protected:
  void InitializeInternal(glm::vec3 targetPosition, ActivityTypes type);
  // Called in every frame in which the arrow is visible. `direction` leads to the target, with y up and length
  // 1, or 0 if the player stands there.
  virtual void OnTurned(glm::vec2 /*direction*/) {}

 private:
  Link<SceneObject> _root;
  Link<SceneObject> _arrow;
  Link<Image> _activityImage;
  float _arrowUiOrbitRadius = 300;
  glm::vec3 _playerWorldPositionOffset{0};

  WorldToUIConverter* _worldToUIConverter = nullptr;
  ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
  const UniqueActivitiesConfig* _config = nullptr;
  ActivityTypes _type = ActivityTypes::None;
  glm::vec3 _targetPosition{0};
};

class ActivityArrow : public BaseActivityArrowPanel {
 public:
  void Initialize(glm::vec3 targetPosition, ActivityTypes type) { InitializeInternal(targetPosition, type); }
  // Follows `targetPosition` until the panel has hidden.
  void Initialize(const Property<glm::vec3>& targetPosition, ActivityTypes type);

 protected:
  using BaseActivityArrowPanel::Initialize;
  void DeInitialize() override;

 private:
  Subscription _positionDiposable;
};

class ActivityArrowWithTimer : public BaseActivityArrowPanel {
 public:
  DECLARE_FIELDS(ActivityArrowWithTimer);
  // Shows each text of `timerObservable` until the panel has hidden.
  void Initialize(glm::vec3 targetPosition, ActivityTypes type, const Subject<std::string>& timerObservable);

 protected:
  using BaseActivityArrowPanel::Initialize;
  void DeInitialize() override;
  void OnTurned(glm::vec2 direction) override;

 private:
  void OnTimerUpdated(const std::string& text);

  Link<Label> _timerText;
  glm::vec2 _timerDistance{0};
  Subscription _timerDisposable;
};

}  // namespace Tidewell
