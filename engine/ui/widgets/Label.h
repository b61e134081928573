#pragma once
#include "engine/core/Format.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Styles.h"

namespace Engine {

// Draws rich text. To fit its rectangle the text wraps first, then shrinks.
class Label : public Graphic, public ILayoutContent {
 public:
  DECLARE_FIELDS(Label);

  const std::string& Text() const { return _text; }
  void SetText(std::string text);
  template <class First, class... Arguments>
  void SetText(std::string_view format, const First& first, const Arguments&... arguments) {
    SetText(Format(format, first, arguments...));
  }
  void SetStyle(std::string style);
  void SetColor(std::optional<Color> color) { _color = color; }
  void SetSize(std::optional<float> size);

  // The id of the <link> tag at that screen point; empty if there is none.
  std::string LinkAt(glm::vec2 screenPoint) const;

  float PreferredSize(int axis) override;
  void Paint(Painter& painter, const Rect& place) override;

 private:
  TextStyle Setting() const;
  const TextLayout& Lay(glm::vec2 room) const;
  glm::vec2 Room() const;
  void Forget();

  std::string _text;
  std::string _style;
  std::optional<float> _size;
  std::optional<Color> _color;
  std::optional<TextStyle::Across> _alignX;
  std::optional<TextStyle::Down> _alignY;
  std::optional<bool> _wrap;
  glm::vec4 _padding{0};

  // Cached layout, computed on first use so that hidden labels cost nothing.
  mutable std::unique_ptr<TextLayout> _layout;
  mutable glm::vec2 _layoutRoom{-1};
  float _naturalWidth = -1;
};

}  // namespace Engine
