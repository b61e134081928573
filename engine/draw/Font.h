#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// The letters of the game: the rounded family it is set in, pictographs, a few signs of our own (arrows, tick, cross),
// and whatever else the machine has for the alphabets those lack. Measures without a graphics card.
// All lengths are in ems: multiply by the size of the text.
class Font {
 public:
  // Numbered from zero in the order in which letters are first asked for, so that a table can hold what belongs to
  // them.
  using Glyph = uint16_t;

  // What a letter looks like at PixelsPerEm: the distance to its edge (128 on the edge, higher inside, one pixel in or
  // out changes it by 128 / Reach), or a coloured picture with premultiplied opacity.
  struct Image {
    glm::ivec2 Size{};
    glm::vec2 Offset{};  // from the start of the letter on the base line to the upper left corner, in ems, y down
    glm::vec2 Extent{};  // in ems
    bool Colored = false;
    std::vector<uint8_t> Pixels;
  };
  static constexpr int PixelsPerEm = 64, Reach = 12;

  // Looks where fonts usually lie. `folders` replaces those places.
  explicit Font(std::vector<std::string> folders = {});
  ~Font();
  Font(const Font&) = delete;
  Font& operator=(const Font&) = delete;

  // The one that everybody uses; opened when first asked for.
  static Font& Shared();

  // Empty, or one line that says which font is missing, what is used in its place, and how to get it.
  const std::string& Problem() const { return _problem; }

  Glyph Find(char32_t letter);
  float Advance(Glyph glyph) const { return _glyphs[glyph].Advance; }
  // What is added to the distance between two letters; mostly negative.
  float Kerning(Glyph left, Glyph right);
  Image Draw(Glyph glyph) const;

  float Ascent() const { return _ascent; }
  float Descent() const { return _descent; }  // positive
  float CapitalHeight() const { return _capitalHeight; }

 private:
  struct Library;
  struct Face;
  struct Entry {
    const Face* Source = nullptr;  // null for signs of our own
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
  std::array<Glyph, 0x250> _usual;  // the Latin letters, found without hashing
  std::unordered_map<char32_t, Glyph> _unusual;
  std::unordered_map<uint32_t, float> _kerning;
  float _ascent = 1, _descent = 0.25f, _capitalHeight = 0.7f;
};

}  // namespace Engine
