#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Styles.h"

namespace Engine {

// Draws a rounded rectangle in a named style (see Styles). Takes pointers by default.
class Box : public Graphic {
 public:
  FIELDS(Box) {
    f.Base<Graphic>();
    FIELD(_style).Tip("name of a box style in data/ui/styles.json");
    FIELD(_color).Tip("overrides the style's fill colour");
    FIELD(_amount).Range(0, 1);
    FIELD(_from).Tip("the side from which _amount fills the box");
  }

  const std::string& Style() const { return _style; }
  void SetStyle(std::string style) { _style = std::move(style); }
  void SetColor(std::optional<Color> color) { _color = color; }
  void SetFillAmount(float amount) override { _amount = std::clamp(amount, 0.0f, 1.0f); }
  // A pressed box is drawn without its bottom edge and shadow.
  void SetPressed(bool isPressed) { _isPressed = isPressed; }
  void Paint(Painter& painter, const Rect& place) override;

 protected:
  bool TakesPointersByDefault() const override { return true; }

 private:
  std::string _style;
  std::optional<Color> _color;
  float _amount = 1;
  FillFrom _from = FillFrom::Left;
  bool _isPressed = false;
};

}  // namespace Engine
