/*
 * Paint works on its own copy of the named style, so color, press and fill amount never change the
 * style for other boxes.
 */
#include "engine/ui/Box.h"

namespace Engine {

void Box::DescribeFields(FieldList<Box>& f) {
  f.Base<Graphic>();
  FIELD(_style).Tip("a box of data/ui/styles.json");
  FIELD(_color).Tip("in place of the style's");
  FIELD(_amount).Range(0, 1);
  FIELD(_from).Tip("where it begins to fill");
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
  // An amount of 0 paints nothing, not even the edge or the shadow.
  if (_amount > 0) painter.Box(place, style);
}

}  // namespace Engine
