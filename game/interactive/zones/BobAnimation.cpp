#include "game/interactive/zones/BobAnimation.h"

namespace Tidewell {

void BobAnimation::Enabled() {
  _restPosition = Owner().LocalPosition();
  _restScale = Owner().LocalScale();
  // Derive the phase from the position, so that neighbours do not move in sync.
  const glm::vec3 place = Owner().Position();
  const float delay = glm::fract(place.x * 0.37f + place.z * 0.61f) * _seconds;
  _motion = Tween::Value<float>(*this, 0, 1, _seconds / 2, [this](float share) { Show(share); })
                .SetEase(Ease::InOutSine)
                .SetYoyo()
                .SetDelay(delay);
}

void BobAnimation::Disabled() {
  _motion.Kill();
  Show(0);
}

void BobAnimation::Show(float share) {
  Owner().SetLocalPosition(_restPosition + glm::vec3(0, _lift * share, 0));
  Owner().SetLocalScale(_restScale *
                        glm::vec3(1 - _stretch * share / 2, 1 + _stretch * share, 1 - _stretch * share / 2));
}

}  // namespace Tidewell
