#pragma once
#include "engine/draw/Font.h"
#include "engine/draw/Rect.h"
#include "engine/draw/RichText.h"

#include <limits>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct TextStyle {
  enum class Across { Left, Center, Right };
  enum class Down { Top, Middle, Bottom };

  float Size = 48;
  float SmallestSize = 0;  // a text that does not fit shrinks down to this; 0 lets it keep its size
  Across AlignX = Across::Left;
  Down AlignY = Down::Top;
  float LineSpacing = 1;
  float LetterSpacing = 0;  // in ems
  bool Wrap = true;
  bool Ellipsis = true;  // truncates with "…" what does not fit at the smallest size
  bool Tags = true;
  bool operator==(const TextStyle&) const = default;
};

// A text broken into lines, with the position of every glyph. Needs no graphics device, so headless runs measure the
// same. Positions are relative to the upper left corner of `room`, the available area.
class TextLayout {
 public:
  // An unbounded extent of `room`: on that axis the text is aligned to the point it is drawn at.
  static constexpr float Endless = std::numeric_limits<float>::infinity();

  struct Letter {
    Font::Glyph Glyph = 0;
    uint16_t Run = 0;
    float Size = 0;
    glm::vec2 Position{};  // on the base line
  };
  struct Icon {
    std::string Name;
    Rect Place;
    uint16_t Run = 0;
  };
  // One line's segment of an underline, strikethrough or link.
  struct Stretch {
    Rect Place;
    uint16_t Run = 0;
  };

  TextLayout() = default;
  explicit TextLayout(std::string_view text, const TextStyle& style = {}, glm::vec2 room = {Endless, Endless},
                      Font& font = Font::Shared());

  Rect Bounds() const { return _bounds; }  // of the lines, as high as their line height
  float Size() const { return _size; }     // of the letters, after shrinking
  int Lines() const { return _lines; }
  bool IsCut() const { return _cut; }  // whether the text was truncated

  // The id of the link at `point`, or an empty string.
  std::string_view LinkAt(glm::vec2 point) const;

  const std::vector<Letter>& Letters() const { return _letters; }
  const std::vector<Icon>& Icons() const { return _icons; }
  const std::vector<Stretch>& Strokes() const { return _strokes; }
  const std::vector<RichText::Run>& Runs() const { return _runs; }

 private:
  std::vector<Letter> _letters;
  std::vector<Icon> _icons;
  std::vector<Stretch> _strokes, _links;
  std::vector<RichText::Run> _runs;
  Rect _bounds;
  float _size = 0;
  int _lines = 0;
  bool _cut = false;
};

}  // namespace Engine
