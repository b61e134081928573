#include "engine/ui/widgets/Switch.h"

#include "engine/core/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Box.h"

namespace Engine {

void Switch::Created() { SetOn(_isOn); }

void Switch::SetOn(bool isOn) {
  _slide = isOn ? 1 : 0;
  _state.Set(isOn);
  Show();
}

void Switch::PointerClicked(const PointerEvent&) {
  if (CanvasGroup::IsInteractableAt(Owner())) _state.Set(!_state);
}

void Switch::Update() {
  const float goal = _state ? 1 : 0;
  if (_slide == goal) return;
  const float step = _slideSeconds > 0 ? Time::UnscaledDelta() / _slideSeconds : 1;
  _slide = goal > _slide ? std::min(goal, _slide + step) : std::max(goal, _slide - step);
  Show();
}

void Switch::Show() {
  if (auto* box = Owner().Get<Box>()) box->SetStyle(_slide >= 0.5f ? _onStyle : _offStyle);
  if (!_knob) return;
  const float at = glm::smoothstep(0.0f, 1.0f, _slide);
  _knob->SetPivot({at, 0.5f});
  _knob->SetAnchors({at, 0.5f}, {at, 0.5f});
  // Keep the same gap between knob and track at both ends.
  const float rim = _knob->ParentRect() ? (_knob->ParentRect()->Height() - _knob->Height()) / 2 : 0;
  _knob->SetAnchoredPosition({glm::mix(rim, -rim, at), 0});
}

}  // namespace Engine
