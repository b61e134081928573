#pragma once
#include "engine/ui/Graphic.h"

namespace Engine {

// A circular progress indicator that fills clockwise.
class Ring : public Graphic {
 public:
  FIELDS(Ring) {
    f.Base<Graphic>();
    FIELD(_color);
    FIELD(_track).Tip("colour of the unfilled part");
    FIELD(_thickness).Tip("0 draws a full disc");
    FIELD(_amount).Range(0, 1);
  }

  void SetColor(Color color) { _color = color; }
  float FillAmount() const { return _amount; }
  void SetFillAmount(float amount) override { _amount = std::clamp(amount, 0.0f, 1.0f); }
  void Paint(Painter& painter, const Rect& place) override {
    painter.Ring(place.Center(), std::min(place.Width, place.Height) / 2,
                 {.Fill = _color, .Track = _track, .Thickness = _thickness, .Amount = _amount});
  }

 private:
  Color _color{0xFFB51E};
  Color _track{0xF2E4C6};
  float _thickness = 0;
  float _amount = 1;
};

}  // namespace Engine
