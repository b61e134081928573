#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class Box;

// Can be pressed. While it is, everything on it lies lower, as if pushed into the ground.
class Button : public Component, public IPressHandler, public IClickHandler {
 public:
  FIELDS(Button);

  const Signal& Clicked() const { return _clicked; }
  // Its own switch; the groups above it have a say, too.
  bool IsInteractable() const { return _isInteractable; }
  void SetInteractable(bool isInteractable);
  bool CanBePressed() const;
  // As a finger would.
  void Click();

  void PointerDown(const PointerEvent& event) override;
  void PointerUp(const PointerEvent& event) override;
  void PointerLeft(const PointerEvent& event) override;
  void PointerEntered(const PointerEvent& event) override;
  void PointerClicked(const PointerEvent& event) override;
  void Enabled() override;
  void Disabled() override;

 private:
  void Show(bool isPressed);
  void ShowInteractable();

  bool _isInteractable = true;
  std::string _disabledStyle;
  float _pressDepth = 8;
  std::string _usualStyle;
  bool _isDimmed = false;
  Signal _clicked;
};

}  // namespace Engine
