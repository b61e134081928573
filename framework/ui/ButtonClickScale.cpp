/*
 * Remembers the owner's scale at start, then tweens the linked transforms between it and a pressed
 * scale. With a start scale of 1 and the default 0.95, a press goes to 0.95.
 */
#include "framework/ui/ButtonClickScale.h"

namespace Zolt::Core {

void ButtonClickScale::Started() {
  _startScale = Owner().LocalScale();
  _targetScale = _startScale * _scalePercent;
}

void ButtonClickScale::PointerDown(const PointerEvent&) {
  if (!_interactableTarget || _interactableTarget->IsInteractable()) ScaleTo(_targetScale);
}

// Not gated on the button, so the scale also recovers if the button became non-interactable during
// the press.
void ButtonClickScale::PointerUp(const PointerEvent&) { ScaleTo(_startScale); }

void ButtonClickScale::Destroyed() {
  for (auto& tween : _running) tween.Kill();
}

void ButtonClickScale::ScaleTo(glm::vec3 scale) {
  // Old tweens are stopped first, or a quick release would leave two of them driving the same
  // scale.
  for (auto& tween : _running) tween.Kill();
  _running.clear();
  for (auto& part : _transformsToScale)
    if (part) _running.push_back(Tween::Scale(*part, scale, _scaleTime).SetUnscaled());
}

}  // namespace Zolt::Core
