#pragma once
#include "game/Game.h"

namespace Tidewell {

// Animation event target that deactivates an object.
class DisableAnimationObject : public Component {
 public:
  FIELDS(DisableAnimationObject);
  void DisableObject() { (_targetObject ? *_targetObject : Owner()).SetActive(false); }

 private:
  Link<SceneObject> _targetObject;
};

}  // namespace Tidewell
