#include "engine/ui/widgets/Box.h"

namespace Engine {

void Box::Paint(Painter& painter, const Rect& place) {
  BoxStyle style = Styles::Box(_style);
  if (_color) {
    style.Fill = *_color;
    style.FillBelow.reset();
  }
  if (_isPressed) {
    style.EdgeHeight = 0;
    style.ShadowDrop = style.ShadowBlur = 0;
  }
  style.Amount = _amount;
  style.From = _from;
  if (_amount > 0) painter.Box(place, style);
}

}  // namespace Engine
