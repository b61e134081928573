#include "engine/draw/Font.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include <ft2build.h>
#include <hb.h>

#include FT_FREETYPE_H
#include FT_MODULE_H

namespace Engine {
namespace {

constexpr Font::Glyph Unknown = 0xFFFF;
constexpr const char* MainFile = "Quicksand-Bold.ttf";
constexpr const char* PictographFile = "NotoColorEmoji.ttf";
// For alphabets and signs that the main family lacks, and in its place when it is missing.
constexpr const char* OtherFiles[] = {"Nunito-Bold.ttf", "DejaVuSans-Bold.ttf", "NotoSans-Bold.ttf",
                                      "LiberationSans-Bold.ttf", "FreeSansBold.ttf"};

// Signs that the family lacks, drawn with its own round pen. In ems, y up from the base line.
struct Stroke {
  glm::vec2 From, To;
};
struct Sign {
  char32_t Letter;
  float Advance;
  std::vector<Stroke> Strokes;
};
constexpr float Pen = 0.118f;

const std::vector<Sign>& Signs() {
  static const std::vector<Sign> signs = {
      {U'\u2190', 0.8f, {{{0.13f, 0.34f}, {0.67f, 0.34f}}, {{0.13f, 0.34f}, {0.34f, 0.54f}}, {{0.13f, 0.34f}, {0.34f, 0.14f}}}},
      {U'\u2191', 0.66f, {{{0.33f, 0.06f}, {0.33f, 0.64f}}, {{0.33f, 0.64f}, {0.12f, 0.42f}}, {{0.33f, 0.64f}, {0.54f, 0.42f}}}},
      {U'\u2192', 0.8f, {{{0.13f, 0.34f}, {0.67f, 0.34f}}, {{0.67f, 0.34f}, {0.46f, 0.54f}}, {{0.67f, 0.34f}, {0.46f, 0.14f}}}},
      {U'\u2193', 0.66f, {{{0.33f, 0.06f}, {0.33f, 0.64f}}, {{0.33f, 0.06f}, {0.12f, 0.28f}}, {{0.33f, 0.06f}, {0.54f, 0.28f}}}},
      {U'\u2713', 0.78f, {{{0.12f, 0.32f}, {0.31f, 0.12f}}, {{0.31f, 0.12f}, {0.66f, 0.56f}}}},
      {U'\u2715', 0.76f, {{{0.13f, 0.1f}, {0.63f, 0.6f}}, {{0.13f, 0.6f}, {0.63f, 0.1f}}}},
      // In place of every letter that no font has.
      {U'\uFFFD', 0.62f, {{{0.12f, 0.06f}, {0.5f, 0.06f}}, {{0.5f, 0.06f}, {0.5f, 0.64f}}, {{0.5f, 0.64f}, {0.12f, 0.64f}}, {{0.12f, 0.64f}, {0.12f, 0.06f}}}},
  };
  return signs;
}

char32_t SameSign(char32_t letter) {
  switch (letter) {
    case U'\u2714': return U'\u2713';
    case U'\u2716': return U'\u2715';
    case U'\u279C': return U'\u2192';
    default: return letter;
  }
}

bool IsPictograph(char32_t letter) {
  return letter >= 0x1F000 || (letter >= 0x2600 && letter <= 0x27BF) || (letter >= 0x2B00 && letter <= 0x2BFF);
}

bool IsThinSpace(char32_t letter) {
  return (letter >= 0x2000 && letter <= 0x200A) || letter == 0x202F || letter == 0x205F;
}

// Parts of a pictograph that say how to draw the one before; we draw that one plainly.
bool IsJoiner(char32_t letter) {
  return letter == 0x200D || letter == 0x20E3 || (letter >= 0xFE00 && letter <= 0xFE0F) ||
         (letter >= 0x1F3FB && letter <= 0x1F3FF) || (letter >= 0xE0000 && letter <= 0xE01EF);
}

std::vector<std::string> UsualFolders() {
  std::vector<std::string> folders{"assets/fonts"};
  if (const char* home = std::getenv("XDG_DATA_HOME")) folders.push_back(std::string(home) + "/fonts");
  if (const char* home = std::getenv("HOME")) {
    folders.push_back(std::string(home) + "/.local/share/fonts");
    folders.push_back(std::string(home) + "/.fonts");
  }
  for (const char* folder : {"/usr/share/fonts/truetype/quicksand", "/usr/share/fonts/truetype/noto",
                             "/usr/share/fonts/truetype/dejavu", "/usr/local/share/fonts", "/usr/share/fonts"})
    folders.push_back(folder);
  return folders;
}

std::string FindFile(const std::vector<std::string>& folders, const std::string& name) {
  namespace fs = std::filesystem;
  std::error_code error;
  for (const std::string& folder : folders)
    if (fs::path path = fs::path(folder) / name; fs::is_regular_file(path, error)) return path.string();
  for (const std::string& folder : folders) {
    fs::recursive_directory_iterator at(folder, fs::directory_options::skip_permission_denied, error);
    for (const fs::recursive_directory_iterator end; !error && at != end; at.increment(error))
      if (at->path().filename() == name) return at->path().string();
  }
  return {};
}

float DistanceToStroke(glm::vec2 point, const Stroke& stroke) {
  const glm::vec2 along = stroke.To - stroke.From;
  const float share = glm::clamp(glm::dot(point - stroke.From, along) / glm::dot(along, along), 0.f, 1.f);
  return glm::distance(point, stroke.From + along * share);
}

}  // namespace

struct Font::Library {
  FT_Library Handle = nullptr;
  Library() {
    if (FT_Init_FreeType(&Handle) != 0) Handle = nullptr;
    int reach = Reach;
    if (Handle) FT_Property_Set(Handle, "sdf", "spread", &reach);
  }
  ~Library() {
    if (Handle) FT_Done_FreeType(Handle);
  }
};

struct Font::Face {
  FT_Face Handle = nullptr;
  hb_font_t* Shaper = nullptr;  // knows which letters move together
  bool Colored = false;

  ~Face() {
    if (Shaper) hb_font_destroy(Shaper);
    if (Handle) FT_Done_Face(Handle);
  }
  float Em() const { return Colored ? float(Handle->available_sizes[0].y_ppem) : float(Handle->units_per_EM); }
};

Font::Font(std::vector<std::string> folders)
    : _folders(folders.empty() ? UsualFolders() : std::move(folders)), _library(std::make_unique<Library>()) {
  _usual.fill(Unknown);
  _main = Open(MainFile);
  if (!_main) {
    std::string replacement;
    for (const char* file : OtherFiles)
      if (!_main && (_main = Open(file))) replacement = file;
    _problem = std::string("font ") + MainFile + " is missing (package fonts-quicksand); texts are set in " +
               (_main ? replacement : "plain boxes") + " instead";
  }
  _glyphs.push_back({nullptr, uint32_t(Signs().size() - 1), Signs().back().Advance, 0xFFFD});
  if (!_main) return;
  const FT_Face face = _main->Handle;
  _ascent = float(face->ascender) / _main->Em();
  _descent = -float(face->descender) / _main->Em();
  if (FT_Load_Char(face, 'H', FT_LOAD_NO_SCALE) == 0)
    _capitalHeight = float(face->glyph->metrics.horiBearingY) / _main->Em();
}

Font::~Font() = default;

Font& Font::Shared() {
  static Font font;
  static const bool told = [] {
    if (!font.Problem().empty()) std::fprintf(stderr, "%s\n", font.Problem().c_str());
    return true;
  }();
  (void)told;
  return font;
}

const Font::Face* Font::Open(const std::string& fileName) {
  const std::string path = FindFile(_folders, fileName);
  auto face = std::make_unique<Face>();
  if (path.empty() || !_library->Handle || FT_New_Face(_library->Handle, path.c_str(), 0, &face->Handle) != 0)
    return nullptr;
  face->Colored = !FT_IS_SCALABLE(face->Handle);
  if (face->Colored && (face->Handle->num_fixed_sizes == 0 || FT_Select_Size(face->Handle, 0) != 0)) return nullptr;
  if (!face->Colored) {
    FT_Set_Pixel_Sizes(face->Handle, 0, PixelsPerEm);
    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* shape = hb_face_create(blob, 0);
    face->Shaper = hb_font_create(shape);
    hb_face_destroy(shape);
    hb_blob_destroy(blob);
  }
  return _faces.emplace_back(std::move(face)).get();
}

Font::Entry Font::Lookup(char32_t letter) {
  if (IsJoiner(letter) || letter == 0x200B) return {nullptr, Unknown, 0};
  const auto in = [letter](const Face* face) -> Entry {
    const uint32_t index = face ? FT_Get_Char_Index(face->Handle, letter) : 0;
    if (index == 0) return {};
    if (FT_Load_Glyph(face->Handle, index, face->Colored ? FT_LOAD_COLOR : FT_LOAD_NO_SCALE) != 0) return {};
    const FT_GlyphSlot slot = face->Handle->glyph;
    return {face, index, float(face->Colored ? slot->advance.x : slot->metrics.horiAdvance) / face->Em()};
  };
  if (Entry found = in(_main); found.Source) return found;
  if (IsThinSpace(letter)) return {nullptr, Unknown, 0.2f};
  for (size_t sign = 0; sign < Signs().size(); ++sign)
    if (Signs()[sign].Letter == SameSign(letter)) return {nullptr, uint32_t(sign), Signs()[sign].Advance};
  if (IsPictograph(letter)) {
    if (!_pictographs) _pictographs = Open(PictographFile);
    if (Entry found = in(_pictographs); found.Source) return found;
  }
  if (!_othersOpened) {
    _othersOpened = true;
    for (const char* file : OtherFiles)
      if (const Face* face = Open(file)) _others.push_back(face);
  }
  for (const Face* face : _others)
    if (Entry found = in(face); found.Source) return found;
  return _glyphs[0];
}

Font::Glyph Font::Find(char32_t letter) {
  const bool usual = letter < _usual.size();
  if (usual && _usual[letter] != Unknown) return _usual[letter];
  if (!usual)
    if (const auto found = _unusual.find(letter); found != _unusual.end()) return found->second;
  Glyph glyph = 0;
  if (_glyphs.size() < Unknown) {
    Entry entry = Lookup(letter);
    entry.Letter = letter;
    glyph = Glyph(_glyphs.size());
    _glyphs.push_back(entry);
  }
  return usual ? _usual[letter] = glyph : _unusual[letter] = glyph;
}

float Font::Kerning(Glyph left, Glyph right) {
  const Entry &a = _glyphs[left], &b = _glyphs[right];
  if (!a.Source || a.Source != b.Source || !a.Source->Shaper) return 0;
  const auto [found, added] = _kerning.try_emplace(uint32_t(left) << 16 | right, 0.f);
  if (!added) return found->second;
  // The pair is shaped like a word of two letters; what the first advances more than alone is the kerning.
  hb_buffer_t* word = hb_buffer_create();
  const char32_t letters[] = {a.Letter, b.Letter};
  hb_buffer_add_codepoints(word, reinterpret_cast<const hb_codepoint_t*>(letters), 2, 0, 2);
  hb_buffer_guess_segment_properties(word);
  const hb_feature_t separate{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
  hb_shape(a.Source->Shaper, word, &separate, 1);
  unsigned count = 0;
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(word, &count);
  if (count == 2)
    found->second =
        float(positions[0].x_advance - hb_font_get_glyph_h_advance(a.Source->Shaper, a.Index)) / a.Source->Em();
  hb_buffer_destroy(word);
  return found->second;
}

Font::Image Font::DrawSign(uint32_t number) {
  if (number >= Signs().size()) return {};
  const Sign& sign = Signs()[number];
  Image image;
  image.Size = {int(std::ceil(sign.Advance * PixelsPerEm)) + 2 * Reach, PixelsPerEm + 2 * Reach};
  image.Extent = glm::vec2(image.Size) / float(PixelsPerEm);
  image.Offset = {-float(Reach) / PixelsPerEm, -0.84f - float(Reach) / PixelsPerEm};
  image.Pixels.resize(size_t(image.Size.x) * image.Size.y);
  for (int y = 0; y < image.Size.y; ++y)
    for (int x = 0; x < image.Size.x; ++x) {
      glm::vec2 point = (glm::vec2(x, y) + 0.5f) / float(PixelsPerEm) + image.Offset;
      point.y = -point.y;
      float distance = 1;
      for (const Stroke& stroke : sign.Strokes) distance = std::min(distance, DistanceToStroke(point, stroke));
      const float inside = (Pen / 2 - distance) * PixelsPerEm;
      image.Pixels[size_t(y) * image.Size.x + x] = uint8_t(glm::clamp(128 + inside * 128 / Reach, 0.f, 255.f));
    }
  return image;
}

Font::Image Font::Draw(Glyph glyph) const {
  const Entry& entry = _glyphs[glyph];
  if (!entry.Source) return DrawSign(entry.Index);
  const FT_Face face = entry.Source->Handle;
  const bool colored = entry.Source->Colored;
  if (FT_Load_Glyph(face, entry.Index, colored ? FT_LOAD_COLOR : FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return {};
  const FT_GlyphSlot slot = face->glyph;
  if (!colored && (slot->outline.n_points == 0 || FT_Render_Glyph(slot, FT_RENDER_MODE_SDF) != 0)) return {};
  const FT_Bitmap& bitmap = slot->bitmap;
  if (bitmap.pixel_mode != (colored ? FT_PIXEL_MODE_BGRA : FT_PIXEL_MODE_GRAY)) return {};

  Image image;
  const float em = colored ? entry.Source->Em() / 64 : PixelsPerEm;
  image.Colored = colored;
  image.Size = {int(bitmap.width), int(bitmap.rows)};
  image.Offset = glm::vec2(slot->bitmap_left, -slot->bitmap_top) / em;
  image.Extent = glm::vec2(image.Size) / em;
  const size_t row = size_t(bitmap.width) * (colored ? 4 : 1);
  image.Pixels.resize(row * bitmap.rows);
  for (unsigned y = 0; y < bitmap.rows; ++y) std::copy_n(bitmap.buffer + ptrdiff_t(y) * bitmap.pitch, row, &image.Pixels[y * row]);
  if (colored)
    for (size_t i = 0; i < image.Pixels.size(); i += 4) std::swap(image.Pixels[i], image.Pixels[i + 2]);
  return image;
}

}  // namespace Engine
