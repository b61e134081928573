#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

// On or off, with a knob that slides from one end to the other.
class Switch : public Component, public IClickHandler {
 public:
  FIELDS(Switch);

  const Property<bool>& IsOn() const { return _state; }
  // At once, as when a screen opens.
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
  float _slide = 0;  // 1 is on
};

}  // namespace Engine
