/*
 * Draws an icon in a square around the rectangle's center, sized by the shorter side, so that
 * other proportions don't stretch it.
 */
#include "engine/ui/Image.h"

namespace Engine {

void Image::Paint(Painter& painter, const Rect& place) {
  if (_icon.empty() || _amount <= 0) return;
  const Rect square = Rect::Around(place.Center(), glm::vec2(std::min(place.Width, place.Height)));
  PictureStyle style{.Tint = _tint, .Grey = _grey, .Amount = _amount, .From = _from};
  if (_hasShadow) style.Shadow = {0x5A3214, 0.28f};
  painter.Picture(square, painter.Icon(_icon), style);
}

}  // namespace Engine
