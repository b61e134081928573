#include "engine/ui/widgets/Toggle.h"

#include "engine/ui/CanvasGroup.h"

namespace Engine {

void Toggle::DescribeFields(FieldList<Toggle>& f) {
  FIELD(_isOn);
  FIELD(_isInteractable);
  FIELD(_mark).Tip("object that is active while the toggle is on");
  FIELD(_group);
}

void Toggle::Created() {
  if (_group) _group->_toggles.push_back(this);
  _state.Set(_isOn);
  if (_mark) _mark->SetActive(_isOn);
}

void Toggle::Destroyed() {
  if (_group) std::erase(_group->_toggles, this);
}

void Toggle::PointerClicked(const PointerEvent&) {
  if (!_isInteractable || !CanvasGroup::IsInteractableAt(Owner())) return;
  if (_state && _group && !_group->_allowsNone) return;
  SetOn(!_state);
}

void Toggle::SetOn(bool isOn) {
  if (_state == isOn) return;
  Ref<Toggle> keep(this);
  if (isOn && _group)
    if (Toggle* other = _group->Active()) other->Change(false);
  Change(isOn);
}

void Toggle::Change(bool isOn) {
  if (_mark) _mark->SetActive(isOn);
  _state.Set(isOn);
}

Toggle* ToggleGroup::Active() const {
  for (Toggle* toggle : _toggles)
    if (toggle->IsOn()) return toggle;
  return nullptr;
}

}  // namespace Engine
