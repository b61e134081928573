#include "engine/ui/widgets/Label.h"

namespace Engine {

void Label::DescribeFields(FieldList<Label>& f) {
  f.Base<Graphic>();
  FIELD(_text).Tip("may have tags: <b>, <color=#2FA84F>, <icon=\"Coin\">, <link=\"id\">");
  FIELD(_style).Tip("name of a text style in data/ui/styles.json");
  FIELD(_size).Tip("overrides the style's font size");
  FIELD(_color).Tip("overrides the style's colour");
  FIELD(_alignX);
  FIELD(_alignY);
  FIELD(_wrap);
  FIELD(_padding).Tip("left, bottom, right, top");
}

void Label::SetText(std::string text) {
  if (text == _text) return;
  _text = std::move(text);
  Forget();
}

void Label::SetStyle(std::string style) {
  if (style == _style) return;
  _style = std::move(style);
  Forget();
}

void Label::SetSize(std::optional<float> size) {
  if (size == _size) return;
  _size = size;
  Forget();
}

void Label::Forget() {
  _layout.reset();
  _naturalWidth = -1;
  GetRect().ContentChanged();
}

TextStyle Label::Setting() const {
  TextStyle style = Styles::Text(_style);
  if (_size) style.Size = *_size;
  if (_alignX) style.AlignX = *_alignX;
  if (_alignY) style.AlignY = *_alignY;
  if (_wrap) style.Wrap = *_wrap;
  return style;
}

glm::vec2 Label::Room() const {
  return glm::max(GetRect().Size() - glm::vec2(_padding) - glm::vec2(_padding.z, _padding.w), glm::vec2(0));
}

const TextLayout& Label::Lay(glm::vec2 room) const {
  if (!_layout || room != _layoutRoom) {
    _layout = std::make_unique<TextLayout>(_text, Setting(), room);
    _layoutRoom = room;
  }
  return *_layout;
}

float Label::PreferredSize(int axis) {
  const float padding = _padding[axis] + _padding[axis + 2];
  if (axis == 0) {
    if (_naturalWidth < 0) _naturalWidth = std::ceil(TextLayout(_text, Setting()).Bounds().Width);
    return _naturalWidth + padding;
  }
  return std::ceil(Lay({Room().x, TextLayout::Endless}).Bounds().Height) + padding;
}

std::string Label::LinkAt(glm::vec2 screenPoint) const {
  const auto local = GetRect().ToLocal(screenPoint);
  if (!local) return {};
  const glm::vec2 corner{GetRect().LowerLeft().x + _padding.x, GetRect().UpperRight().y - _padding.w};
  return std::string(Lay(Room()).LinkAt({local->x - corner.x, corner.y - local->y}));
}

void Label::Paint(Painter& painter, const Rect& place) {
  if (_text.empty()) return;
  TextLook look = Styles::Text(_style);
  if (_color) look.Fill = *_color;
  painter.Text(Lay(Room()), {place.X + _padding.x, place.Y + _padding.w}, look);
}

}  // namespace Engine
