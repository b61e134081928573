#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Styles.h"

namespace Engine {

// A rounded box in one of the named styles.
class Box : public Graphic {
 public:
  FIELDS(Box);

  const std::string& Style() const { return _style; }
  void SetStyle(std::string style) { _style = std::move(style); }
  void SetColor(std::optional<Color> color) { _color = color; }
  void SetFillAmount(float amount) override { _amount = std::clamp(amount, 0.0f, 1.0f); }
  // Down on what it stands on: without its edge.
  void SetPressed(bool isPressed) { _isPressed = isPressed; }
  void Paint(Painter& painter, const Rect& place) override;

 protected:
  bool TakesPointersByNature() const override { return true; }

 private:
  std::string _style;
  std::optional<Color> _color;
  float _amount = 1;
  FillFrom _from = FillFrom::Left;
  bool _isPressed = false;
};

}  // namespace Engine
