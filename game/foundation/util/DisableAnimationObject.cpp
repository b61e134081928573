/*
 * Connects an animation event to DisableObject(); without an Animator on the object nothing is
 * subscribed, and only direct calls deactivate the target.
 */
#include "game/foundation/util/DisableAnimationObject.h"
#include "engine/motion/Animator.h"

namespace Tidewell {

void DisableAnimationObject::Created() {
  if (auto* animator = Owner().Get<Animator>())
    _animationEvent = animator->OnEvent("DisableObject", [this] { DisableObject(); });
}

}  // namespace Tidewell
