#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class ToggleGroup;

// A check box or, in a ToggleGroup, a radio button: at most one toggle of a group is on.
class Toggle : public Component, public IClickHandler {
 public:
  DECLARE_FIELDS(Toggle);

  const Property<bool>& IsOn() const { return _state; }
  void SetOn(bool isOn);
  void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }

  void PointerClicked(const PointerEvent& event) override;
  void Created() override;
  void Destroyed() override;

 private:
  friend class ToggleGroup;
  void Change(bool isOn);

  bool _isOn = false;
  bool _isInteractable = true;
  Link<SceneObject> _mark;
  Link<ToggleGroup> _group;
  Property<bool> _state;
};

class ToggleGroup : public Component {
 public:
  FIELDS(ToggleGroup) { FIELD(_allowsNone).Tip("clicking the toggle that is on turns it off"); }
  Toggle* Active() const;

 private:
  friend class Toggle;
  std::vector<Toggle*> _toggles;
  bool _allowsNone = false;
};

}  // namespace Engine
