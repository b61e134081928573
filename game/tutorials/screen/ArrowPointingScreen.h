#pragma once
#include "game/tutorials/screen/TutorialScreenProxy.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

struct ILazyPlayerInstanceProvider;
class PurchaseAreasRegister;
class TutorialPlayStateProxy;
class WorldToUIConverter;

// An arrow that circles the player on screen and points at a world position while that is out of the camera's view, or
// hidden by the heads-up screen, and the tutorial is not suspended. Over the price that he stands on it turns translucent.
class ArrowPointingScreen : public TutorialArrowScreenProxy {
 public:
  DECLARE_FIELDS(ArrowPointingScreen);
  void Construct(WorldToUIConverter& worldToUIConverter, ILazyPlayerInstanceProvider& playerProvider,
                 TutorialPlayStateProxy& playState, PurchaseAreasRegister& purchaseAreasRegister);
  void LateUpdate();

  void Initialize(glm::vec3 targetPosition) { _targetPosition = targetPosition; }
  void ShowArrow() { _isShowing = true; }
  void HideArrow();

 protected:
  using Panel::Initialize;

 private:
  bool IsInSight(glm::vec3 position) const;

  Link<CanvasGroup> _arrow;
  Link<RectTransform> _freeView;
  float _arrowUiOrbitRadius = 220;
  glm::vec3 _playerWorldPositionOffset{0, 1, 0};

  WorldToUIConverter* _worldToUIConverter = nullptr;
  ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  const TutorialPlayStateProxy* _playState = nullptr;
  const PurchaseAreasRegister* _purchaseAreasRegister = nullptr;
  glm::vec3 _targetPosition{0};
  bool _isShowing = false;
};

}  // namespace Tidewell
