#include "engine/ui/widgets/Image.h"

namespace Engine {

void Image::Paint(Painter& painter, const Rect& place) {
  if (_icon.empty() || _amount <= 0) return;
  const Rect square = Rect::Around(place.Center(), glm::vec2(std::min(place.Width, place.Height)));
  PictureStyle style{.Tint = _tint, .Grey = _grey, .Amount = _amount, .From = _from};
  if (_hasShadow) style.Shadow = {0x5A3214, 0.28f};
  constexpr float Large = 310;  // width from which the normal icon resolution looks coarse
  painter.Picture(square, painter.Icon(square.Width < Large ? _icon : _icon + "@large"), style);
}

}  // namespace Engine
