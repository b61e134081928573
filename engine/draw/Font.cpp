/*
 * Turns code points into glyph indices, metrics and images. Find resolves each code point once
 * through Lookup and appends an Entry to _glyphs; Advance, Kerning and Draw then work from that
 * index. Outlines and built-in signs both become line segments, from which MeasureDistances
 * computes a distance field, while coloured glyphs are copied as bitmaps. A FreeType face has a
 * single glyph slot that every load overwrites, so results must be read before the next load, and
 * even the const Draw changes this shared state.
 */
#include "engine/draw/Font.h"

#include <cstdlib>
#include <filesystem>

#include <ft2build.h>
#include <hb.h>

#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "engine/core/Log.h"

namespace Engine {
namespace {

// Marks free slots in _usual. As an Entry's Index it lies beyond the end of Signs(), which makes
// Draw return an empty image. Find stops adding glyphs before an index could reach this value.
constexpr Font::Glyph Unknown = 0xFFFF;
constexpr const char* MainFile = "Quicksand-Bold.ttf";
constexpr const char* PictographFile = "NotoColorEmoji.ttf";
// Fallbacks for glyphs that MainFile lacks, or for all if it is missing.
constexpr const char* OtherFiles[] = {"Nunito-Bold.ttf", "DejaVuSans-Bold.ttf", "NotoSans-Bold.ttf",
                                      "LiberationSans-Bold.ttf", "FreeSansBold.ttf"};

// Built-in glyphs that MainFile lacks, as strokes of width Pen. In ems, y up from the baseline.
struct Stroke {
  glm::vec2 From, To;
};
struct Sign {
  char32_t Letter;
  float Advance;
  std::vector<Stroke> Strokes;
};
constexpr float Pen = 0.118f;

// Entries store positions in this list. The replacement glyph has to stay last, because the
// constructor takes it from the back.
const std::vector<Sign>& Signs() {
  static const std::vector<Sign> signs = {
      {U'\u2190',
       0.8f,
       {{{0.13f, 0.34f}, {0.67f, 0.34f}}, {{0.13f, 0.34f}, {0.34f, 0.54f}}, {{0.13f, 0.34f}, {0.34f, 0.14f}}}},
      {U'\u2191',
       0.66f,
       {{{0.33f, 0.06f}, {0.33f, 0.64f}}, {{0.33f, 0.64f}, {0.12f, 0.42f}}, {{0.33f, 0.64f}, {0.54f, 0.42f}}}},
      {U'\u2192',
       0.8f,
       {{{0.13f, 0.34f}, {0.67f, 0.34f}}, {{0.67f, 0.34f}, {0.46f, 0.54f}}, {{0.67f, 0.34f}, {0.46f, 0.14f}}}},
      {U'\u2193',
       0.66f,
       {{{0.33f, 0.06f}, {0.33f, 0.64f}}, {{0.33f, 0.06f}, {0.12f, 0.28f}}, {{0.33f, 0.06f}, {0.54f, 0.28f}}}},
      {U'\u2713', 0.78f, {{{0.12f, 0.32f}, {0.31f, 0.12f}}, {{0.31f, 0.12f}, {0.66f, 0.56f}}}},
      {U'\u2715', 0.76f, {{{0.13f, 0.1f}, {0.63f, 0.6f}}, {{0.13f, 0.6f}, {0.63f, 0.1f}}}},
      // The replacement glyph.
      {U'\uFFFD',
       0.62f,
       {{{0.12f, 0.06f}, {0.5f, 0.06f}},
        {{0.5f, 0.06f}, {0.5f, 0.64f}},
        {{0.5f, 0.64f}, {0.12f, 0.64f}},
        {{0.12f, 0.64f}, {0.12f, 0.06f}}}},
  };
  return signs;
}

// Heavy variants share the strokes of the plain sign, so U+2714 is drawn as U+2713.
char32_t SameSign(char32_t letter) {
  switch (letter) {
    case U'\u2714': return U'\u2713';
    case U'\u2716': return U'\u2715';
    case U'\u279C': return U'\u2192';
    default: return letter;
  }
}

// Decides only whether the emoji font is tried. Lookup asks after the main font and Signs(), so
// U+2713 gets its strokes although it lies in the second range.
bool IsPictograph(char32_t letter) {
  return letter >= 0x1F000 || (letter >= 0x2600 && letter <= 0x27BF) || (letter >= 0x2B00 && letter <= 0x2BFF);
}

bool IsThinSpace(char32_t letter) {
  return (letter >= 0x2000 && letter <= 0x200A) || letter == 0x202F || letter == 0x205F;
}

// Emoji joiners and modifiers. They are dropped, leaving the base emoji.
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

// Looks directly inside all folders before walking any tree, so a direct hit in a later folder
// wins over a nested one in an earlier folder. Missing folders only set the error code and are
// skipped. Returns an empty string if nothing is found.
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

float SquaredDistance(glm::vec2 point, const Stroke& stroke) {
  const glm::vec2 along = stroke.To - stroke.From, away = point - stroke.From;
  const float length = glm::dot(along, along);
  // Clamping to the ends gives strokes round caps, and a stroke of no length counts as a point.
  // For a stroke from (0, 0) to (10, 0) and the point (13, 4), 130 / 100 is clamped to 1, leaving
  // (3, 4) and a result of 25.
  const glm::vec2 rest = away - along * (length > 0 ? glm::clamp(glm::dot(away, along) / length, 0.f, 1.f) : 0);
  return glm::dot(rest, rest);
}

// Computes the signed distance field of an outline (pen == 0) or of strokes of width `pen`. In pixels, y up.
Font::Image MeasureDistances(const std::vector<Stroke>& strokes, float pen) {
  if (strokes.empty()) return {};
  glm::vec2 least = strokes[0].From, most = least;
  for (const Stroke& stroke : strokes) {
    least = glm::min(least, glm::min(stroke.From, stroke.To));
    most = glm::max(most, glm::max(stroke.From, stroke.To));
  }
  // Distances are measured from the centre line, so half the pen is added to keep the full margin
  // around the visible edge. For the built-in signs that is 12 + 7.55 / 2, about 15.8 pixels.
  const float reach = Font::Reach + pen / 2;
  const glm::ivec2 corner = glm::floor(least - reach), size = glm::ivec2(glm::ceil(most + reach)) - corner;
  std::vector<float> nearest(size_t(size.x) * size.y, reach * reach);
  std::vector<int> turns(nearest.size() + 1);  // changes of the winding number along each row
  for (const Stroke& stroke : strokes) {
    // Moves the origin so that whole numbers fall on pixel centres. With the corner at -12, x = 3
    // becomes 14.5, the border between pixels 14 and 15.
    const glm::vec2 from = stroke.From - glm::vec2(corner) - 0.5f, to = stroke.To - glm::vec2(corner) - 0.5f;
    // Pixels outside this box are farther away than the initial value of nearest, so they can be
    // skipped.
    const glm::ivec2 first = glm::max(glm::ivec2(glm::ceil(glm::min(from, to) - reach)), 0);
    const glm::ivec2 last = glm::min(glm::ivec2(glm::floor(glm::max(from, to) + reach)), size - 1);
    for (int y = first.y; y <= last.y; ++y) {
      float* row = &nearest[size_t(y) * size.x];
      for (int x = first.x; x <= last.x; ++x) row[x] = std::min(row[x], SquaredDistance({x, y}, {from, to}));
      // Comparing with <= on both ends counts a vertex lying exactly on the row consistently:
      // edges passing through it cross once, and at a tip they cross not at all or cancel out.
      // Horizontal edges never pass, which also keeps the division below from dividing by zero.
      if ((from.y <= float(y)) != (to.y <= float(y))) {
        const float x = from.x + (to.x - from.x) * (float(y) - from.y) / (to.y - from.y);
        // Stored at the first pixel centre at or after the crossing, so that a running sum from
        // the left yields the winding number.
        turns[size_t(y) * size.x + size_t(std::ceil(std::max(x, 0.f)))] += from.y < to.y ? 1 : -1;
      }
    }
  }
  Font::Image image;
  image.Size = size;
  image.Extent = glm::vec2(size) / float(Font::PixelsPerEm);
  // The top edge is corner.y + size.y in y-up pixels, negated for y down. A corner at -12 and a
  // height of 70 put the top 58 pixels above the baseline, or -58 / 64 ems.
  image.Offset = glm::vec2(corner.x, -(corner.y + size.y)) / float(Font::PixelsPerEm);
  image.Pixels.resize(nearest.size());
  for (int y = 0; y < size.y; ++y)
    for (int x = 0, around = 0; x < size.x; ++x) {
      const size_t pixel = size_t(y) * size.x + x;
      around += turns[pixel];
      // A stroke is inside up to half the pen from its centre line. An outline is inside wherever
      // the winding number isn't zero, so overlapping contours stay filled and holes running the
      // other way stay open.
      const float distance = std::sqrt(nearest[pixel]), inside = pen > 0  ? pen / 2 - distance
                                                                 : around ? distance
                                                                          : -distance;
      // Rows are flipped, since the field was computed upwards and images run downwards. Three
      // pixels inside the edge give 128 + 3 * 128 / 12 = 160; twelve would give 256 and are
      // clamped to 255.
      image.Pixels[size_t(size.y - 1 - y) * size.x + x] =
          uint8_t(glm::clamp(128 + inside * 128 / Font::Reach, 0.f, 255.f));
    }
  return image;
}

// Approximates the outline's curves with line segments.
std::vector<Stroke> Flatten(FT_Outline& outline) {
  struct Path {
    std::vector<Stroke> Lines;
    glm::vec2 At{};
    void To(glm::vec2 next) {
      Lines.push_back({At, next});
      At = next;
    }
  } path;
  constexpr int Steps = 6;
  // FreeType gives scaled outlines in 1/64 pixels, so 128 means 2 pixels.
  static constexpr auto Point = [](const FT_Vector* at) { return glm::vec2(at->x, at->y) / 64.f; };
  // These lambdas must not capture anything, because FreeType takes plain function pointers; the
  // path arrives through the user pointer instead. Returning anything but 0 would abort the walk.
  const FT_Outline_Funcs calls{
      [](const FT_Vector* to, void* path) {
        // Only sets the start. FreeType itself ends each contour with a line back to it.
        static_cast<Path*>(path)->At = Point(to);
        return 0;
      },
      [](const FT_Vector* to, void* path) {
        static_cast<Path*>(path)->To(Point(to));
        return 0;
      },
      [](const FT_Vector* control, const FT_Vector* to, void* path) {
        const glm::vec2 a = static_cast<Path*>(path)->At, b = Point(control), c = Point(to);
        for (int i = 1; i <= Steps; ++i) {
          const float t = float(i) / Steps;
          // Repeated mixing evaluates the curve. For a = (0, 0), b = (1, 2), c = (2, 0) and t =
          // 0.5, the halves (0.5, 1) and (1.5, 1) give (1, 1).
          static_cast<Path*>(path)->To(glm::mix(glm::mix(a, b, t), glm::mix(b, c, t), t));
        }
        return 0;
      },
      [](const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* path) {
        const glm::vec2 a = static_cast<Path*>(path)->At, b = Point(first), c = Point(second), d = Point(to);
        for (int i = 1; i <= Steps; ++i) {
          const float t = float(i) / Steps;
          const glm::vec2 ab = glm::mix(a, b, t), bc = glm::mix(b, c, t), cd = glm::mix(c, d, t);
          static_cast<Path*>(path)->To(glm::mix(glm::mix(ab, bc, t), glm::mix(bc, cd, t), t));
        }
        return 0;
      },
      0,
      0};
  FT_Outline_Decompose(&outline, &calls, &path);
  return std::move(path.Lines);
}

}  // namespace

// If FreeType can't start, Handle stays null and Open fails for every file, which leaves the
// built-in signs.
struct Font::Library {
  FT_Library Handle = nullptr;
  Library() {
    if (FT_Init_FreeType(&Handle) != 0) Handle = nullptr;
  }
  ~Library() {
    if (Handle) FT_Done_FreeType(Handle);
  }
};

struct Font::Face {
  FT_Face Handle = nullptr;
  hb_font_t* Shaper = nullptr;  // for kerning
  bool Colored = false;

  ~Face() {
    if (Shaper) hb_font_destroy(Shaper);
    if (Handle) FT_Done_Face(Handle);
  }
  // The unit must match the metrics divided by it: font units for outlines, and 1/64 pixels for
  // bitmap fonts, where FreeType reports y_ppem that way. A value of 6976 stands for 109 pixels.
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
  // Must be the first entry: glyph 0 is what Lookup copies when no font has a letter, and what
  // Find returns once the table is full.
  _glyphs.push_back({nullptr, uint32_t(Signs().size() - 1), Signs().back().Advance, 0xFFFD});
  // Without a font, the default metrics from the header stay in use.
  if (!_main) return;
  const FT_Face face = _main->Handle;
  _ascent = float(face->ascender) / _main->Em();
  // FreeType's descender is normally negative, below the baseline.
  _descent = -float(face->descender) / _main->Em();
  if (FT_Load_Char(face, 'H', FT_LOAD_NO_SCALE) == 0)
    _capitalHeight = float(face->glyph->metrics.horiBearingY) / _main->Em();
}

// Defined here because unique_ptr needs the complete Library and Face. Members are destroyed in
// reverse order, so the faces go before the library they came from.
Font::~Font() = default;

Font& Font::Shared() {
  static Font font;
  // A static initializer runs once, so the problem is logged only on the first call.
  static const bool whole = font.Problem().empty() || (Log::Error(font.Problem()), false);
  (void)whole;
  return font;
}

// Returns null on failure. Entries keep the returned pointer, which stays valid as _faces grows
// because only the unique_ptrs move.
const Font::Face* Font::Open(const std::string& fileName) {
  const std::string path = FindFile(_folders, fileName);
  auto face = std::make_unique<Face>();
  if (path.empty() || !_library->Handle || FT_New_Face(_library->Handle, path.c_str(), 0, &face->Handle) != 0)
    return nullptr;
  face->Colored = !FT_IS_SCALABLE(face->Handle);
  if (face->Colored && (face->Handle->num_fixed_sizes == 0 || FT_Select_Size(face->Handle, 0) != 0)) return nullptr;
  if (!face->Colored) {
    // Sets the scale of the outlines that Draw loads; Lookup reads unscaled metrics.
    FT_Set_Pixel_Sizes(face->Handle, 0, PixelsPerEm);
    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* shape = hb_face_create(blob, 0);
    face->Shaper = hb_font_create(shape);
    // HarfBuzz counts references: the font keeps its face and the face its blob, so the local
    // references can be released.
    hb_face_destroy(shape);
    hb_blob_destroy(blob);
  }
  return _faces.emplace_back(std::move(face)).get();
}

Font::Entry Font::Lookup(char32_t letter) {
  // Joiners and the zero-width space get no width and no image, instead of the replacement glyph.
  if (IsJoiner(letter) || letter == 0x200B) return {nullptr, Unknown, 0};
  const auto in = [letter](const Face* face) -> Entry {
    // Index 0 is FreeType's answer for a letter that the font lacks.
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
    // Set before trying, so that the search through the folders isn't repeated even if no file is
    // found.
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
  // Once 65535 glyphs exist, new letters share glyph 0, and that result is remembered too.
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
  // Only two glyphs of the same outline font can be kerned; built-in signs and emoji have no
  // Shaper.
  if (!a.Source || a.Source != b.Source || !a.Source->Shaper) return 0;
  // The left glyph fills the upper 16 bits: 3 and 5 give 196613. The zero stored here also serves
  // as the cached result if shaping doesn't yield two glyphs.
  const auto [found, added] = _kerning.try_emplace(uint32_t(left) << 16 | right, 0.f);
  if (!added) return found->second;
  // Shape the pair; the kerning is the difference from the first glyph's own advance.
  hb_buffer_t* word = hb_buffer_create();
  const char32_t letters[] = {a.Letter, b.Letter};
  hb_buffer_add_codepoints(word, reinterpret_cast<const hb_codepoint_t*>(letters), 2, 0, 2);
  hb_buffer_guess_segment_properties(word);
  // With ligatures on, the pair could merge into one glyph and its kerning would be lost.
  const hb_feature_t separate{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
  hb_shape(a.Source->Shaper, word, &separate, 1);
  unsigned count = 0;
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(word, &count);
  // Both advances are in font units. With 1000 units per em, 560 after shaping against 600 alone
  // gives -0.04.
  if (count == 2)
    found->second =
        float(positions[0].x_advance - hb_font_get_glyph_h_advance(a.Source->Shaper, a.Index)) / a.Source->Em();
  hb_buffer_destroy(word);
  return found->second;
}

Font::Image Font::Draw(Glyph glyph) const {
  const Entry& entry = _glyphs[glyph];
  if (!entry.Source) {
    if (entry.Index >= Signs().size()) return {};
    std::vector<Stroke> strokes = Signs()[entry.Index].Strokes;
    // Converts ems to pixels, the unit in which MeasureDistances works.
    for (Stroke& stroke : strokes) stroke = {stroke.From * float(PixelsPerEm), stroke.To * float(PixelsPerEm)};
    return MeasureDistances(strokes, Pen * PixelsPerEm);
  }
  const FT_Face face = entry.Source->Handle;
  const FT_GlyphSlot slot = face->glyph;
  if (!entry.Source->Colored) {
    // Hinting would bend the outline to fit this one pixel size, but the field is drawn at other
    // sizes too.
    if (FT_Load_Glyph(face, entry.Index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return {};
    return slot->format == FT_GLYPH_FORMAT_OUTLINE ? MeasureDistances(Flatten(slot->outline), 0) : Image{};
  }

  // Refers to the face's own slot, so it shows the new bitmap after the load in the next line.
  const FT_Bitmap& bitmap = slot->bitmap;
  if (FT_Load_Glyph(face, entry.Index, FT_LOAD_COLOR) != 0 || bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) return {};
  Image image;
  const float em = entry.Source->Em() / 64;
  image.Colored = true;
  image.Size = {int(bitmap.width), int(bitmap.rows)};
  image.Offset = glm::vec2(slot->bitmap_left, -slot->bitmap_top) / em;
  image.Extent = glm::vec2(image.Size) / em;
  const size_t row = size_t(bitmap.width) * 4;
  image.Pixels.resize(row * bitmap.rows);
  // Copies row by row, since pitch may exceed the bytes used in a row.
  for (unsigned y = 0; y < bitmap.rows; ++y)
    std::copy_n(bitmap.buffer + ptrdiff_t(y) * bitmap.pitch, row, &image.Pixels[y * row]);
  // FreeType delivers blue first, while Image promises RGBA.
  for (size_t i = 0; i < image.Pixels.size(); i += 4) std::swap(image.Pixels[i], image.Pixels[i + 2]);
  return image;
}

}  // namespace Engine
