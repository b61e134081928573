#include "engine/draw/RichText.h"

#include "engine/draw/Letters.h"

#include <charconv>

namespace Engine {
namespace {

enum class Case { Lower, Upper, Small };

struct Tag {
  std::string_view Name, Value;
  bool Closing = false, HasValue = false;
  size_t Length = 0;  // of the whole tag in the text
};

std::optional<Tag> ReadTag(std::string_view text) {
  Tag tag;
  size_t at = 1;
  if (at < text.size() && text[at] == '/') tag.Closing = true, ++at;
  const size_t name = at;
  while (at < text.size() && text[at] >= 'a' && text[at] <= 'z') ++at;
  tag.Name = text.substr(name, at - name);
  if (at < text.size() && text[at] == '=' && !tag.Closing) {
    tag.HasValue = true;
    const bool quoted = ++at < text.size() && text[at] == '"';
    at += quoted;
    const size_t end = text.find(quoted ? '"' : '>', at);
    if (end == std::string_view::npos) return std::nullopt;
    tag.Value = text.substr(at, end - at);
    at = end + quoted;
  }
  if (at >= text.size() || text[at] != '>') return std::nullopt;
  tag.Length = at + 1;
  return tag;
}

std::optional<Color> ReadColor(std::string_view value) {
  if ((value.size() != 7 && value.size() != 9) || value[0] != '#') return std::nullopt;
  uint32_t number = 0;
  const char* end = value.data() + value.size();
  if (std::from_chars(value.data() + 1, end, number, 16).ptr != end) return std::nullopt;
  if (value.size() == 7) return Color(number);
  return Color(number >> 8, float(number & 255) / 255);
}

std::optional<float> ReadScale(std::string_view value, float size) {
  const bool percent = !value.empty() && value.back() == '%';
  if (percent) value.remove_suffix(1);
  float number = 0;
  const char* end = value.data() + value.size();
  if (value.empty() || std::from_chars(value.data(), end, number).ptr != end) return std::nullopt;
  number /= percent ? 100 : size;
  // Extreme sizes are taken for typing errors.
  if (!(number >= 0.05f && number <= 20)) return std::nullopt;
  return number;
}

// The tags that are open at the parser's position.
class OpenTags {
 public:
  explicit OpenTags(float size) : _size(size) {}

  // Returns false if the tag is unknown or its value invalid.
  bool Take(const Tag& tag) {
    if (int* count = Switch(tag.Name)) {
      if (tag.HasValue) return false;
      *count = std::max(0, *count + (tag.Closing ? -1 : 1));
      return true;
    }
    if (tag.Name == "lowercase") return Take(tag, !tag.HasValue, _cases, Case::Lower);
    if (tag.Name == "uppercase") return Take(tag, !tag.HasValue, _cases, Case::Upper);
    if (tag.Name == "smallcaps") return Take(tag, !tag.HasValue, _cases, Case::Small);
    if (tag.Name == "link") return Take(tag, tag.HasValue, _links, std::string(tag.Value));
    if (tag.Name == "material") return Take(tag, tag.HasValue, _materials, std::string(tag.Value));
    if (tag.Name == "color") {
      const auto color = ReadColor(tag.Value);
      return Take(tag, color.has_value(), _colors, color.value_or(Color()));
    }
    if (tag.Name == "size") {
      const auto scale = ReadScale(tag.Value, _size);
      return Take(tag, scale.has_value(), _scales, scale.value_or(1));
    }
    return false;
  }

  RichText::Run Run() const {
    RichText::Run run;
    run.Bold = _bold, run.Italic = _italic, run.Underline = _underline, run.Strikethrough = _strikethrough;
    if (!_scales.empty()) run.Scale = _scales.back();
    if (!_colors.empty()) run.Tint = _colors.back();
    if (!_links.empty()) run.Link = _links.back();
    if (!_materials.empty()) run.Material = _materials.back();
    return run;
  }
  std::optional<Case> LetterCase() const { return _cases.empty() ? std::nullopt : std::optional(_cases.back()); }

 private:
  int* Switch(std::string_view name) {
    if (name == "b") return &_bold;
    if (name == "i") return &_italic;
    if (name == "u") return &_underline;
    if (name == "s" || name == "strikethrough") return &_strikethrough;
    return nullptr;
  }

  template <class T>
  static bool Take(const Tag& tag, bool valid, std::vector<T>& open, T value) {
    if (tag.Closing) {
      if (!open.empty()) open.pop_back();
      return true;
    }
    if (valid) open.push_back(std::move(value));
    return valid;
  }

  float _size;
  int _bold = 0, _italic = 0, _underline = 0, _strikethrough = 0;
  std::vector<Case> _cases;
  std::vector<Color> _colors;
  std::vector<float> _scales;
  std::vector<std::string> _links, _materials;
};

}  // namespace

RichText RichText::Parse(std::string_view text, float size, bool tags) {
  constexpr size_t MostRuns = 0xFFFF;
  RichText result;
  result.Letters.reserve(text.size());
  result.Runs.emplace_back();
  OpenTags open(size);
  std::optional<Case> letterCase;
  const auto add = [&](char32_t code, float scale = 1) {
    result.Letters.push_back({code, uint16_t(result.Runs.size() - 1), 0, scale});
  };

  while (!text.empty()) {
    if (tags && text[0] == '<') {
      const std::optional<Tag> tag = ReadTag(text);
      if (tag && tag->Name == "icon" && tag->HasValue && result.Icons.size() < MostRuns) {
        add(PictureCode);
        result.Letters.back().Icon = uint16_t(result.Icons.size());
        result.Icons.emplace_back(tag->Value);
        text.remove_prefix(tag->Length);
        continue;
      }
      if (tag && open.Take(*tag)) {
        letterCase = open.LetterCase();
        Run run = open.Run();
        const bool unused = result.Letters.empty() || result.Letters.back().Run != result.Runs.size() - 1;
        if (unused)
          result.Runs.back() = std::move(run);
        else if (run != result.Runs.back() && result.Runs.size() < MostRuns)
          result.Runs.push_back(std::move(run));
        text.remove_prefix(tag->Length);
        continue;
      }
    }
    char32_t letter = DecodeUtf8(text);
    if (letter == PictureCode) letter = 0xFFFD;
    if (!letterCase) {
      add(letter);
    } else if (*letterCase == Case::Lower) {
      add(ToLower(letter));
    } else {
      const char32_t upper = ToUpper(letter);
      const float scale = *letterCase == Case::Small && (upper != letter || letter == U'ß') ? 0.8f : 1;
      if (letter == U'ß') add('S', scale);  // upper case is "SS"
      add(letter == U'ß' ? U'S' : upper, scale);
    }
  }
  return result;
}

}  // namespace Engine
