#pragma once
#include "engine/motion/Easing.h"
#include "engine/view/Camera.h"
#include "game/Game.h"
#include "game/foundation/cameras/VirtualCamera.h"

namespace Tidewell {

// Moves the world camera to the highest-priority VirtualCamera, blending when that changes. The blend starts
// synchronously with the priority change, so the caller can read ActiveBlendDuration() right away.
class CameraRigBrain : public Component {
 public:
  FIELDS(CameraRigBrain) {
    FIELD(_worldCamera).Required();
    FIELD(_virtualCameras).Required();
    FIELD(_blendDuration).Range(0, 60).Tip("seconds, for two virtual cameras that are near each other");
    FIELD(_blendEase);
  }
  void Created() override;
  void LateUpdate();

  bool IsBlending() const { return _blendLeft > 0; }
  // Total duration of the running blend in seconds (not the remainder); 0 if not blending.
  float ActiveBlendDuration() const { return IsBlending() ? _activeDuration : 0; }

 private:
  void Choose();

  Link<Camera> _worldCamera;
  std::vector<Link<VirtualCamera>> _virtualCameras;
  float _blendDuration = 1;
  Ease _blendEase = Ease::InOutSine;

  Weak<VirtualCamera> _live;
  glm::vec3 _fromPosition{0};
  glm::quat _fromRotation{1, 0, 0, 0};
  float _activeDuration = 0;
  float _blendLeft = 0;
  Subscriptions _priorities;
};

}  // namespace Tidewell
