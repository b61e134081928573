/*
 * Builds rich text by wrapping a string in one tag pair per requested attribute. Build goes from
 * case through styles and colour to link and material, each enclosing the result so far, so case
 * ends up innermost and material outermost.
 */
#include "framework/ui/RichTextBuilder.h"

#include <cstdio>

namespace Zolt::Core {
namespace {

void Wrap(std::string& text, const std::string& tag, const std::string& value = {}) {
  text = "<" + tag + (value.empty() ? "" : "=" + value) + ">" + text + "</" + tag + ">";
}

std::string ToHex(Color color) {
  // Clamping keeps each channel to two hex digits: 0.5 gives 127.5, rounded to 128 and printed as
  // 80, while 1.5 is cut to 1 and printed as FF.
  const auto byte = [](float part) { return static_cast<int>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); };
  // Holds the hash sign, eight digits and the terminating null.
  char text[10];
  std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", byte(color.R), byte(color.G), byte(color.B), byte(color.A));
  return text;
}

}  // namespace

std::string RichTextBuilder::Build(const std::string& text, RichTextProps props, RichTextCase neededCase,
                                   std::optional<Color> color, const std::string& link, const std::string& material) {
  // Indexed by the value of RichTextCase, so the order must match that enum.
  static constexpr const char* CaseTags[] = {"", "lowercase", "uppercase", "smallcaps"};
  static constexpr std::pair<RichTextProps, const char*> StyleTags[] = {
      {RichTextProps::Bold, "b"},
      {RichTextProps::Italic, "i"},
      {RichTextProps::Underline, "u"},
      {RichTextProps::Strikethrough, "strikethrough"}};
  std::string result = text;
  if (neededCase != RichTextCase::Normal) Wrap(result, CaseTags[static_cast<int>(neededCase)]);
  for (auto& [style, tag] : StyleTags)
    if (HasFlagFast(props, style)) Wrap(result, tag);
  if (color) Wrap(result, "color", ToHex(*color));
  if (!link.empty()) Wrap(result, "link", '"' + link + '"');
  if (!material.empty()) Wrap(result, "material", '"' + material + '"');
  return result;
}

}  // namespace Zolt::Core
