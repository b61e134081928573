#include "engine/ui/widgets/Slider.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace Engine {

void Slider::Show() {
  ProgressBar::Show();
  if (!_knob) return;
  _knob->SetAnchors({Share(), 0.5f}, {Share(), 0.5f});
  _knob->SetAnchoredPosition({0, 0});
}

void Slider::Follow(const PointerEvent& event) {
  auto* rect = Owner().Get<RectTransform>();
  if (!_isInteractable || !rect || rect->Width() <= 0 || !CanvasGroup::IsInteractableAt(Owner())) return;
  const auto local = rect->ToLocal(event.Position);
  if (!local) return;
  float value = Least() + (local->x - rect->LowerLeft().x) / rect->Width() * (Most() - Least());
  if (_wholeNumbers) value = std::round(value);
  SetValue(value);
}

}  // namespace Engine
