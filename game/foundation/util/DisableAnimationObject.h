#pragma once
#include "game/Game.h"

namespace Tidewell {

// Animation event target that deactivates an object.
class DisableAnimationObject : public Component {
 public:
  FIELDS(DisableAnimationObject) { FIELD(_targetObject).Tip("defaults to this component's object"); }
  // Subscribes to the event "DisableObject" of the Animator on the same object.
  void Created() override;
  void DisableObject() { (_targetObject ? *_targetObject : Owner()).SetActive(false); }

 private:
  Link<SceneObject> _targetObject;
  Subscription _animationEvent;
};

}  // namespace Tidewell
