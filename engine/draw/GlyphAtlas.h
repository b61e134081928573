#pragma once
#include "engine/draw/Font.h"

#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// Glyph cache on two textures: signed distance fields and colour emoji. Glyphs are added on first use.
class GlyphAtlas {
 public:
  struct Entry {
    bool Known = false, Colored = false, Empty = true;
    glm::vec2 Offset{}, Extent{};  // as in Font::Image
    glm::u16vec4 Part{};           // left, top, right, bottom; 65535 is the whole texture
  };

  explicit GlyphAtlas(Font& font);
  ~GlyphAtlas();
  GlyphAtlas(const GlyphAtlas&) = delete;
  GlyphAtlas& operator=(const GlyphAtlas&) = delete;

  const Entry& Find(Font::Glyph glyph) {
    if (glyph < _entries.size() && _entries[glyph].Known) return _entries[glyph];
    return Add(glyph);
  }
  // Call between frames. Empties the cache if a texture has filled up.
  void BeginFrame();

  unsigned Distances() const { return _distances.Texture; }
  // Zero until the first emoji is drawn.
  unsigned Pictographs() const { return _pictographs.Texture; }

 private:
  // Filled in rows, from the top.
  struct Sheet {
    unsigned Texture = 0;
    glm::ivec2 Next{};
    int RowHeight = 0;
    bool Full = false;
    bool Place(glm::ivec2 size, glm::ivec2& corner);
  };
  const Entry& Add(Font::Glyph glyph);

  Font& _font;
  Sheet _distances, _pictographs;
  std::vector<Entry> _entries;
};

}  // namespace Engine
