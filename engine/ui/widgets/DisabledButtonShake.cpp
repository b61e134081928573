#include "engine/ui/widgets/DisabledButtonShake.h"

#include <numbers>

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"

namespace Engine {

bool DisabledButtonShake::IsButtonDisabled() const {
  const auto* button = Owner().Get<Button>();
  return button && !button->IsInteractable() && CanvasGroup::IsInteractableAt(Owner());
}

void DisabledButtonShake::PointerDown(const PointerEvent&) { _wasDisabledWhenPressed = IsButtonDisabled(); }

void DisabledButtonShake::PointerClicked(const PointerEvent&) {
  if (!_wasDisabledWhenPressed || !IsButtonDisabled()) return;
  constexpr float Reach = 12, Swings = 3, Seconds = 0.35f;
  Tween::Value(*this, 0.0f, 1.0f, Seconds, [this](float time) {
    const float swing = std::sin(time * Swings * 2 * std::numbers::pi_v<float>);
    if (auto* rect = Owner().Get<RectTransform>()) rect->DrawOffset.x = Reach * (1 - time) * swing;
  }).SetUnscaled();
}

}  // namespace Engine
