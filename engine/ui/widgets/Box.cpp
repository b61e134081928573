#include "engine/ui/widgets/Box.h"

namespace Engine {

void Box::DescribeFields(FieldList<Box>& f) {
  f.Base<Graphic>();
  FIELD(_style).Tip("name of a box style in data/ui/styles.json");
  FIELD(_color).Tip("overrides the style's fill colour");
  FIELD(_amount).Range(0, 1);
  FIELD(_from).Tip("the side from which _amount fills the box");
}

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
