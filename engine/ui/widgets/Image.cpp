#include "engine/ui/widgets/Image.h"

namespace Engine {

void Image::DescribeFields(FieldList<Image>& f) {
  f.Base<Graphic>();
  FIELD(_icon).Tip("name of a model");
  FIELD(_tint);
  FIELD(_grey).Range(0, 1);
  FIELD(_amount).Range(0, 1);
  FIELD(_from).Tip("the side or direction from which _amount fills the image");
  FIELD(_hasShadow);
}

void Image::Paint(Painter& painter, const Rect& place) {
  if (_icon.empty() || _amount <= 0) return;
  const Rect square = Rect::Around(place.Center(), glm::vec2(std::min(place.Width, place.Height)));
  PictureStyle style{.Tint = _tint, .Grey = _grey, .Amount = _amount, .From = _from};
  if (_hasShadow) style.Shadow = {0x5A3214, 0.28f};
  constexpr float Large = 310;  // width from which the normal icon resolution looks coarse
  painter.Picture(square, painter.Icon(square.Width < Large ? _icon : _icon + "@large"), style);
}

}  // namespace Engine
