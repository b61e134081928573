#include "engine/ui/widgets/Button.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Box.h"

namespace Engine {

bool Button::CanBePressed() const {
  return _isInteractable && IsActiveAndEnabled() && CanvasGroup::IsInteractableAt(Owner());
}

void Button::SetInteractable(bool isInteractable) {
  if (_isInteractable == isInteractable) return;
  _isInteractable = isInteractable;
  ShowInteractable();
  if (!isInteractable) Show(false);
}

void Button::ShowInteractable() {
  Box* box = _disabledStyle.empty() ? nullptr : Owner().Get<Box>();
  if (!box || _isDimmed == !_isInteractable) return;
  _isDimmed = !_isInteractable;
  if (_isDimmed) _usualStyle = box->Style();
  box->SetStyle(_isDimmed ? _disabledStyle : _usualStyle);
}

void Button::Click() {
  if (!CanBePressed()) return;
  Ref<Button> keep(this);
  _clicked.Send();
}

void Button::Show(bool isPressed) {
  if (auto* rect = Owner().Get<RectTransform>()) rect->DrawOffset = {0, isPressed ? -_pressDepth : 0};
  if (auto* box = Owner().Get<Box>()) box->SetPressed(isPressed);
}

void Button::PointerDown(const PointerEvent&) {
  if (CanBePressed()) Show(true);
}
void Button::PointerUp(const PointerEvent&) { Show(false); }
void Button::PointerLeft(const PointerEvent&) { Show(false); }
void Button::PointerEntered(const PointerEvent&) {
  if (CanBePressed()) Show(true);
}
void Button::PointerClicked(const PointerEvent&) { Click(); }
void Button::Enabled() { ShowInteractable(); }
void Button::Disabled() { Show(false); }

}  // namespace Engine
