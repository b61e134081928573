/*
 * Loops a hint along a curve and hides it while input is off.
 */
#include "game/tutorials/screen/JoystickHintAnimation.h"

#include <numbers>

#include "engine/input/EventSystem.h"
#include "engine/ui/RectTransform.h"

namespace Tidewell {

void JoystickHintAnimation::Enabled() {
  const auto move = [this](float angle) {
    // With a reach of (110, 55), a quarter of the way gives (110, 0) and halfway the centre. The
    // end meets the start, so the loop doesn't jump.
    Owner().GetOrAdd<RectTransform>().SetAnchoredPosition(_reach * glm::vec2(std::sin(angle), std::sin(2 * angle)));
  };
  _motion =
      Tween::Value<float>(*this, 0, 2 * std::numbers::pi_v<float>, _seconds, move).SetEase(Ease::Linear).SetEndless();
}

void JoystickHintAnimation::Update() {
  const EventSystem* input = EventSystem::Current();
  _hint->SetAlpha(input && input->IsEnabled() ? 1 : 0);
}

}  // namespace Tidewell
