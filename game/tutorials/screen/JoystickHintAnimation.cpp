#include "game/tutorials/screen/JoystickHintAnimation.h"

#include <numbers>

#include "engine/ui/RectTransform.h"

namespace Tidewell {

void JoystickHintAnimation::Enabled() {
  const auto move = [this](float angle) {
    Owner().GetOrAdd<RectTransform>().SetAnchoredPosition(_reach * glm::vec2(std::sin(angle), std::sin(2 * angle)));
  };
  _motion =
      Tween::Value<float>(*this, 0, 2 * std::numbers::pi_v<float>, _seconds, move).SetEase(Ease::Linear).SetEndless();
}

}  // namespace Tidewell
