#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// The game's font with its fallbacks: emoji, built-in symbols (arrows, tick, cross) and system fonts for other
// alphabets. Needs no graphics device. All lengths are in ems: multiply by the text size.
class Font {
 public:
  // Dense index, assigned in order of first use, so that it can index a table.
  using Glyph = uint16_t;

  // A glyph at PixelsPerEm: a signed distance field (128 on the edge, higher inside, 128 / Reach per pixel), or
  // premultiplied RGBA if Colored.
  struct Image {
    glm::ivec2 Size{};
    glm::vec2 Offset{};  // from the glyph's origin on the baseline to the upper left corner, in ems, y down
    glm::vec2 Extent{};  // in ems
    bool Colored = false;
    std::vector<uint8_t> Pixels;
  };
  static constexpr int PixelsPerEm = 64, Reach = 12;

  // Searches `folders`, or the usual font folders if that is empty.
  explicit Font(std::vector<std::string> folders = {});
  ~Font();
  Font(const Font&) = delete;
  Font& operator=(const Font&) = delete;

  // The global instance, created on first use.
  static Font& Shared();

  // Empty, or a one-line message if the main font is missing.
  const std::string& Problem() const { return _problem; }

  Glyph Find(char32_t letter);
  float Advance(Glyph glyph) const { return _glyphs[glyph].Advance; }
  // Added to the advance between two glyphs; usually negative.
  float Kerning(Glyph left, Glyph right);
  Image Draw(Glyph glyph) const;

  float Ascent() const { return _ascent; }
  float Descent() const { return _descent; }  // positive
  float CapitalHeight() const { return _capitalHeight; }

 private:
  struct Library;
  struct Face;
  struct Entry {
    const Face* Source = nullptr;  // null for built-in glyphs
    uint32_t Index = 0;
    float Advance = 0;
    char32_t Letter = 0;
  };
  Entry Lookup(char32_t letter);
  const Face* Open(const std::string& fileName);

  std::vector<std::string> _folders;
  std::string _problem;
  std::unique_ptr<Library> _library;
  std::vector<std::unique_ptr<Face>> _faces;
  const Face *_main = nullptr, *_pictographs = nullptr;
  std::vector<const Face*> _others;
  bool _othersOpened = false;
  std::vector<Entry> _glyphs;
  std::array<Glyph, 0x250> _usual;  // direct lookup for Latin code points
  std::unordered_map<char32_t, Glyph> _unusual;
  std::unordered_map<uint32_t, float> _kerning;
  float _ascent = 1, _descent = 0.25f, _capitalHeight = 0.7f;
};

}  // namespace Engine
