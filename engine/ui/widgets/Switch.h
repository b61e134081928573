#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

// An on/off switch with a sliding knob.
class Switch : public Component, public IClickHandler {
 public:
  FIELDS(Switch) {
    FIELD(_isOn);
    FIELD(_knob);
    FIELD(_onStyle).Tip("style of this object's Box while on");
    FIELD(_offStyle);
    FIELD(_slideSeconds).Range(0, 5);
  }

  const Property<bool>& IsOn() const { return _state; }
  // Sets the state without animating the knob.
  void SetOn(bool isOn);

  void PointerClicked(const PointerEvent& event) override;
  void Created() override;
  void Update();

 private:
  void Show();

  bool _isOn = false;
  Link<RectTransform> _knob;
  std::string _onStyle = "switch on", _offStyle = "switch off";
  float _slideSeconds = 0.15f;
  Property<bool> _state;
  float _slide = 0;  // knob position: 0 is off, 1 is on
};

}  // namespace Engine
