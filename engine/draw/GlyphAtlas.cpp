/*
 * Caches glyph images on textures, drawing each through Font when it is first asked for. Add picks
 * the sheet, lets Place reserve a spot, uploads the pixels and records the texture coordinates. A
 * full sheet takes nothing more until BeginFrame empties both, as entries are cleared together.
 */
#include "engine/draw/GlyphAtlas.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr int Side = 1024;
constexpr int Gap = 4;               // pixels; keeps neighbours from bleeding in at the smaller mipmap levels
constexpr int PictographCopies = 3;  // mipmap levels; emoji are usually drawn scaled down

void Clear(unsigned texture, bool colored) {
  const std::vector<uint8_t> zeros(size_t(Side) * Side * (colored ? 4 : 1));
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, Side, Side, colored ? GL_RGBA : GL_RED, GL_UNSIGNED_BYTE, zeros.data());
}

// The emoji sheet gets three mipmap levels, the distance sheet one.
unsigned MakeTexture(bool colored) {
  unsigned texture = 0;
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexStorage2D(GL_TEXTURE_2D, colored ? PictographCopies : 1, colored ? GL_RGBA8 : GL_R8, Side, Side);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, colored ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  Clear(texture, colored);
  return texture;
}

}  // namespace

GlyphAtlas::GlyphAtlas(Font& font) : _font(font) { _distances.Texture = MakeTexture(false); }

GlyphAtlas::~GlyphAtlas() {
  glDeleteTextures(1, &_distances.Texture);
  if (_pictographs.Texture) glDeleteTextures(1, &_pictographs.Texture);
}

void GlyphAtlas::BeginFrame() {
  if (!_distances.Full && !_pictographs.Full) return;
  for (Sheet* sheet : {&_distances, &_pictographs}) {
    sheet->Next = {};
    sheet->RowHeight = 0;
    sheet->Full = false;
    if (sheet->Texture) Clear(sheet->Texture, sheet == &_pictographs);
  }
  _entries.clear();
}

// Starts a new row when the width doesn't fit. After a 100 by 40 glyph at (0, 0), Next.x is 104
// and the row 44 high.
bool GlyphAtlas::Sheet::Place(glm::ivec2 size, glm::ivec2& corner) {
  if (Next.x + size.x > Side) {
    Next = {0, Next.y + RowHeight};
    RowHeight = 0;
  }
  if (size.x > Side || Next.y + size.y > Side) {
    Full = true;
    return false;
  }
  corner = Next;
  Next.x += size.x + Gap;
  RowHeight = std::max(RowHeight, size.y + Gap);
  return true;
}

const GlyphAtlas::Entry& GlyphAtlas::Add(Font::Glyph glyph) {
  static const Entry nothing;
  // May move the entries, so a reference from Find holds only until the next Add.
  if (glyph >= _entries.size()) _entries.resize(size_t(glyph) + 32);
  Entry& entry = _entries[glyph];
  const Font::Image image = _font.Draw(glyph);
  if (image.Pixels.empty()) {
    // Glyphs without pixels, such as spaces, stay Empty but aren't drawn again.
    entry.Known = true;
    return entry;
  }
  Sheet& sheet = image.Colored ? _pictographs : _distances;
  // The shared entry isn't Known, so the glyph is tried again later.
  if (sheet.Full) return nothing;
  if (!sheet.Texture) sheet.Texture = MakeTexture(image.Colored);
  glm::ivec2 corner;
  if (!sheet.Place(image.Size, corner)) return nothing;
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, sheet.Texture);
  // Rows of single bytes are packed without padding to four.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, corner.x, corner.y, image.Size.x, image.Size.y, image.Colored ? GL_RGBA : GL_RED,
                  GL_UNSIGNED_BYTE, image.Pixels.data());
  glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
  if (image.Colored) glGenerateMipmap(GL_TEXTURE_2D);
  entry = {true, image.Colored, false, image.Offset, image.Extent};
  // Scales pixels to 16 bits and rounds: 512 becomes 32768.
  entry.Part = glm::u16vec4(glm::vec4(corner, corner + image.Size) * 65535.f / float(Side) + 0.5f);
  return entry;
}

}  // namespace Engine
