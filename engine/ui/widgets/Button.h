#pragma once
#include "engine/input/PointerHandlers.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

// A push button. While pressed, it and its children are drawn _pressDepth units lower.
class Button : public Component, public IPressHandler, public IClickHandler {
 public:
  FIELDS(Button) {
    FIELD(_isInteractable);
    FIELD(_disabledStyle).Tip("box style used while not interactable");
    FIELD(_pressDepth).Range(0, 100);
  }

  const Signal& Clicked() const { return _clicked; }
  // The button's own flag. CanBePressed() also checks the CanvasGroups above it.
  bool IsInteractable() const { return _isInteractable; }
  void SetInteractable(bool isInteractable);
  bool CanBePressed() const;
  // Sends Clicked if CanBePressed().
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
