#pragma once
#include "game/tutorials/screen/TutorialScreenProxy.h"

namespace Engine {
class RectTransform;
}

namespace Tidewell {

struct ILazyPlayerInstanceProvider;
class WorldToUIConverter;

// An arrow that circles the player on screen and points at a world position while that is out of the camera's view.
class ArrowPointingScreen : public TutorialArrowScreenProxy {
 public:
  DECLARE_FIELDS(ArrowPointingScreen);
  void Construct(WorldToUIConverter& worldToUIConverter, ILazyPlayerInstanceProvider& playerProvider);
  void LateUpdate();

  void Initialize(glm::vec3 targetPosition) { _targetPosition = targetPosition; }
  void ShowArrow() { _isShowing = true; }
  void HideArrow();

 protected:
  using Panel::Initialize;

 private:
  Link<RectTransform> _arrow;
  float _arrowUiOrbitRadius = 220;
  glm::vec3 _playerWorldPositionOffset{0, 1, 0};

  WorldToUIConverter* _worldToUIConverter = nullptr;
  ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  glm::vec3 _targetPosition{0};
  bool _isShowing = false;
};

}  // namespace Tidewell
