#include "engine/draw/TextLayout.h"

namespace Engine {
namespace {

constexpr float IconSize = 1.25f;      // of a picture between letters, in ems
constexpr float BoldAdvance = 0.024f;  // extra advance of bold letters, in ems
constexpr float Slack = 0.01f;         // tolerance when comparing lengths

// A glyph or icon, measured at TextStyle::Size.
struct Piece {
  char32_t Code = 0;
  Font::Glyph Glyph = 0;
  uint16_t Run = 0, Icon = 0;
  float Scale = 1;   // its size, compared with the text's
  float Before = 0;  // kerning
  float Advance = 0;
};

struct Line {
  size_t First = 0, End = 0;
  float Width = 0;
  float Scale = 1;  // of its tallest piece
  bool Dots = false;
};

bool IsSpace(char32_t code) {
  return code == ' ' || code == 0x200B || (code >= 0x2000 && code <= 0x200A && code != 0x2007);
}

// Scripts without spaces may break between any two characters.
bool IsIdeograph(char32_t code) { return (code >= 0x2E80 && code < 0xA4D0) || (code >= 0xAC00 && code < 0xD7B0); }

bool MayBreakBetween(const Piece& piece, const Piece& next) {
  if (IsSpace(next.Code)) return false;
  if (IsSpace(piece.Code) || IsIdeograph(next.Code) || IsIdeograph(piece.Code)) return true;
  const bool number = next.Code >= '0' && next.Code <= '9';
  return (piece.Code == '-' || piece.Code == 0x2013 || piece.Code == 0x2014) && !number;
}

class Setting {
 public:
  Setting(const RichText& text, const TextStyle& style, Font& font) : _text(text), _style(style), _font(font) {
    Measure();
  }

  const std::vector<Piece>& Pieces() const { return _pieces; }
  float LineHeight() const { return (_font.Ascent() + _font.Descent()) * _style.Size * _style.LineSpacing; }

  // Breaks the text into lines at TextStyle::Size. `whole` is set to false if a word had to be split.
  std::vector<Line> Break(float width, bool& whole) const {
    whole = true;
    std::vector<Line> lines;
    size_t first = 0, gap = 0;  // the line's start, and its last break opportunity
    float x = 0;
    for (size_t i = 0; i < _pieces.size(); ++i) {
      const Piece& piece = _pieces[i];
      if (piece.Code == '\n') {
        lines.push_back(MakeLine(first, i));
        first = gap = i + 1;
        x = 0;
        continue;
      }
      if (i > first && MayBreakBetween(_pieces[i - 1], piece)) gap = i;
      x += (i > first ? piece.Before : 0) + piece.Advance;
      while (_style.Wrap && x > width + Slack && !IsSpace(piece.Code) && piece.Advance > 0 && i > first) {
        if (gap == first) {
          gap = i;
          whole = false;
        }
        lines.push_back(MakeLine(first, gap));
        first = gap;
        x = 0;
        for (size_t k = first; k <= i; ++k) x += (k > first ? _pieces[k].Before : 0) + _pieces[k].Advance;
      }
    }
    lines.push_back(MakeLine(first, _pieces.size()));
    return lines;
  }

  float Height(const std::vector<Line>& lines) const {
    float height = 0;
    for (const Line& line : lines) height += line.Scale * LineHeight();
    return height;
  }

  // The last line's descent may overflow `room`.
  bool Fits(const std::vector<Line>& lines, glm::vec2 room) const {
    for (const Line& line : lines)
      if (line.Width > room.x + Slack) return false;
    return Height(lines) - _font.Descent() * _style.Size <= room.y + Slack;
  }

  // Truncates what does not fit and adds an ellipsis. Returns true if anything was removed.
  bool Cut(std::vector<Line>& lines, glm::vec2 room) const {
    bool cut = false;
    float height = Height(lines) - _font.Descent() * _style.Size;
    while (lines.size() > 1 && height > room.y + Slack) {
      height -= lines.back().Scale * LineHeight();
      lines.pop_back();
      cut = true;
    }
    if (cut) AddDots(lines.back(), room.x);
    for (Line& line : lines) {
      if (line.Dots || line.Width <= room.x + Slack) continue;
      AddDots(line, room.x);
      cut = true;
    }
    return cut;
  }

 private:
  void Measure() {
    _pieces.reserve(_text.Letters.size());
    for (const RichText::Letter& letter : _text.Letters) {
      char32_t code = letter.Code == '\t' ? U' ' : letter.Code == 0x2028 || letter.Code == 0x2029 ? U'\n' : letter.Code;
      if ((code < ' ' && code != '\n') || code == 0x7F || code == 0xAD || code == 0xFEFF) continue;
      const RichText::Run& run = _text.Runs[letter.Run];
      Piece piece{code, 0, letter.Run, letter.Icon, run.Scale * letter.Scale};
      const float size = _style.Size * piece.Scale;
      if (code == RichText::PictureCode) {
        piece.Advance = IconSize * size;
      } else if (code != '\n') {
        piece.Glyph = _font.Find(code);
        piece.Advance = _font.Advance(piece.Glyph) * size;
        if (piece.Advance > 0) piece.Advance += ((run.Bold ? BoldAdvance : 0) + _style.LetterSpacing) * size;
        if (!_pieces.empty() && _pieces.back().Glyph != 0 && _pieces.back().Scale == piece.Scale)
          piece.Before = _font.Kerning(_pieces.back().Glyph, piece.Glyph) * size;
      }
      _pieces.push_back(piece);
    }
  }

  Line MakeLine(size_t first, size_t end) const {
    Line line{first, end};
    while (line.End > first && IsSpace(_pieces[line.End - 1].Code)) --line.End;
    if (line.End > first) line.Scale = 0;
    for (size_t i = first; i < line.End; ++i) {
      line.Width += (i > first ? _pieces[i].Before : 0) + _pieces[i].Advance;
      line.Scale = std::max(line.Scale, _pieces[i].Scale);
    }
    return line;
  }

  void AddDots(Line& line, float width) const {
    const float dots = _font.Advance(_font.Find(U'…')) * _style.Size;
    const auto last = [&]() -> const Piece& { return _pieces[line.End - 1]; };
    while (line.End > line.First && (line.Width + dots * last().Scale > width + Slack || IsSpace(last().Code))) {
      line.Width -= last().Advance + (line.End - 1 > line.First ? last().Before : 0);
      --line.End;
    }
    line.Width += dots * (line.End > line.First ? last().Scale : 1);
    line.Dots = true;
  }

  const RichText& _text;
  const TextStyle& _style;
  Font& _font;
  std::vector<Piece> _pieces;
};

float Aligned(float room, float length, int where) {
  const float free = std::isfinite(room) ? room - length : -length;
  return free * float(where) / 2;
}

}  // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& style, glm::vec2 room, Font& font) {
  const RichText rich = RichText::Parse(text, style.Size, style.Tags);
  const Setting setting(rich, style, font);
  const std::vector<Piece>& pieces = setting.Pieces();

  float scale = 1;
  bool whole = true;
  std::vector<Line> lines = setting.Break(room.x, whole);
  if (style.SmallestSize > 0 && style.SmallestSize < style.Size && !(whole && setting.Fits(lines, room))) {
    // Binary search for the size. Enlarging `room` instead of shrinking the letters avoids measuring again.
    float small = style.SmallestSize / style.Size, large = 1;
    for (int i = 0; i < 8; ++i) {
      const float middle = (small + large) / 2;
      const bool fits = setting.Fits(setting.Break(room.x / middle, whole), room / middle) && whole;
      (fits ? small : large) = middle;
    }
    scale = small;
    lines = setting.Break(room.x / scale, whole);
  }
  if (style.Ellipsis) _cut = setting.Cut(lines, room / scale);

  _size = style.Size * scale;
  _lines = int(lines.size());
  const float height = setting.Height(lines) * scale;
  float top = Aligned(room.y, height, int(style.AlignY));
  _bounds = {std::numeric_limits<float>::max(), top, 0, height};
  _letters.reserve(pieces.size());

  // Extends the last stretch if it has the same run and line, otherwise starts a new one.
  const auto stretch = [](std::vector<Stretch>& all, size_t begun, uint16_t run, Rect place) {
    if (all.size() > begun && all.back().Run == run && all.back().Place.Y == place.Y)
      all.back().Place.Width = place.Right() - all.back().Place.X;
    else
      all.push_back({place, run});
  };

  for (const Line& line : lines) {
    const float width = line.Width * scale, lineHeight = line.Scale * scale * setting.LineHeight();
    const float em = _size * line.Scale;
    const float base = top + (lineHeight - (font.Ascent() + font.Descent()) * em) / 2 + font.Ascent() * em;
    float x = Aligned(room.x, width, int(style.AlignX));
    _bounds.X = std::min(_bounds.X, x);
    _bounds.Width = std::max(_bounds.Width, width);
    const size_t strokes = _strokes.size(), links = _links.size();
    for (size_t i = line.First; i < line.End; ++i) {
      const Piece& piece = pieces[i];
      const RichText::Run& run = rich.Runs[piece.Run];
      const float size = _size * piece.Scale, runSize = _size * run.Scale, advance = piece.Advance * scale;
      if (i > line.First) x += piece.Before * scale;
      if (piece.Code == RichText::PictureCode) {
        const glm::vec2 center{x + advance / 2, base - font.CapitalHeight() / 2 * size};
        _icons.push_back({rich.Icons[piece.Icon], Rect::Around(center, glm::vec2(IconSize * size)), piece.Run});
      } else if (!IsSpace(piece.Code)) {
        _letters.push_back({piece.Glyph, piece.Run, size, {x, base}});
      }
      const float thick = 0.07f * runSize;
      if (run.Underline) stretch(_strokes, strokes, piece.Run, {x, base + 0.1f * runSize, advance, thick});
      if (run.Strikethrough) stretch(_strokes, strokes, piece.Run, {x, base - 0.29f * runSize, advance, thick});
      if (!run.Link.empty()) stretch(_links, links, piece.Run, {x, top, advance, lineHeight});
      x += advance;
    }
    if (line.Dots) {
      const uint16_t run = line.End > line.First ? pieces[line.End - 1].Run : 0;
      const float dots = line.End > line.First ? pieces[line.End - 1].Scale : 1;
      _letters.push_back({font.Find(U'…'), run, _size * dots, {x, base}});
    }
    top += lineHeight;
  }
  _runs = rich.Runs;
}

std::string_view TextLayout::LinkAt(glm::vec2 point) const {
  for (const Stretch& link : _links)
    if (link.Place.Contains(point)) return _runs[link.Run].Link;
  return {};
}

}  // namespace Engine
