#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class Joystick;
}

namespace Tidewell {

class CameraRigController;
struct ICamerasSpecification;

// Flies the camera to a target, shows a highlight effect there and returns to the player.
class HighlightObjectShowMeFacade : public Object {
 public:
  void Construct(Container& container, ICamerasSpecification& camerasSpecification, Joystick* joystick);

  // Null for an empty list. Among equally near candidates the last one wins.
  static SceneObject* FindNearest(const std::vector<SceneObject*>& candidates, glm::vec3 position);

  // Touches and the joystick are blocked meanwhile. However the task ends, the effect is destroyed, the camera returns
  // to the player and input is restored.
  Task<> ShowCameraWithVfx(Ref<SceneObject> vfxPositionReference, TemplateRef<SceneObject> vfxTemplate,
                           float cameraDistance, TimeSpan durationHoldFollowCameras, CancellationToken token,
                           glm::vec3 vfxOffset = glm::vec3(0));

 private:
  Container* _container = nullptr;
  Weak<CameraRigController> _cameraController;
  Weak<Joystick> _joystick;
};

}  // namespace Tidewell
