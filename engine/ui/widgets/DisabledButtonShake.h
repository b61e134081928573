#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/world/Component.h"

namespace Engine {

// Shakes the Button on the same object when it is tapped while it is not interactable.
class DisabledButtonShake : public Component, public IPressHandler, public IClickHandler {
 public:
  void PointerDown(const PointerEvent& event) override;
  void PointerUp(const PointerEvent&) override {}
  void PointerClicked(const PointerEvent& event) override;

 private:
  bool IsButtonDisabled() const;

  bool _wasDisabledWhenPressed = false;  // a click that buys something may disable the button
};

}  // namespace Engine
