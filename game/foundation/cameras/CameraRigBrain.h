#pragma once
#include "engine/motion/Easing.h"
#include "engine/view/Camera.h"
#include "game/Game.h"
#include "game/foundation/cameras/VirtualCamera.h"

namespace Tidewell {

// Puts the real camera where the live virtual camera is. When another one takes over, it glides there. The way begins
// at the moment the priorities change, so whoever changed them can ask at once how long it takes.
class CameraRigBrain : public Component {
 public:
  FIELDS(CameraRigBrain);
  void Created() override;
  void LateUpdate();

  bool IsBlending() const { return _blendLeft > 0; }
  // Of the whole way, however much of it is done; 0 if there is none.
  float ActiveBlendDuration() const { return IsBlending() ? _blendDuration : 0; }

 private:
  void Choose();

  Link<Camera> _worldCamera;
  std::vector<Link<VirtualCamera>> _virtualCameras;
  float _blendDuration = 1;
  Ease _blendEase = Ease::InOutSine;

  Weak<VirtualCamera> _live;
  glm::vec3 _fromPosition{0};
  glm::quat _fromRotation{1, 0, 0, 0};
  float _blendLeft = 0;
  Subscriptions _priorities;
};

}  // namespace Tidewell
