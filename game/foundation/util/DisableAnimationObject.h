#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lets an animation switch an object off at its end.
class DisableAnimationObject : public Component {
 public:
  FIELDS(DisableAnimationObject);
  void DisableObject() { (_targetObject ? *_targetObject : Owner()).SetActive(false); }

 private:
  Link<SceneObject> _targetObject;
};

}  // namespace Tidewell
