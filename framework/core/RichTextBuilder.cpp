/*
 * Builds marked-up text from the inside out: each option that is set wraps the whole result so far
 * in one more pair of tags. The order of the steps in Build() is therefore the order of nesting,
 * with the case tag innermost and the material tag outermost.
 */
#include "framework/core/RichTextBuilder.h"

#include <cstdio>

namespace Zolt::Core {
namespace {

// An empty value leaves out the "=" part, so tag "b" gives <b>text</b>.
void Wrap(std::string& text, const std::string& tag, const std::string& value = {}) {
  text = "<" + tag + (value.empty() ? "" : "=" + value) + ">" + text + "</" + tag + ">";
}

std::string Hexadecimal(Color color) {
  // The clamp keeps each channel within two digits: 0.5 gives 127.5, rounded to 128, written as
  // 80.
  const auto byte = [](float channel) { return static_cast<unsigned>(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255)); };
  // Holds "#", eight digits and the terminating null, exactly 10 characters.
  char text[10];
  std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", byte(color.r), byte(color.g), byte(color.b), byte(color.a));
  return text;
}

}  // namespace

std::string RichTextBuilder::Build(const std::string& text, RichTextProps props, RichTextCase neededCase,
                                   std::optional<Color> color, const std::string& linkId, const std::string& material) {
  // Indexed by the value of RichTextCase, so both must keep the same order.
  constexpr const char* Cases[] = {"", "lowercase", "uppercase", "smallcaps"};
  constexpr std::pair<RichTextProps, const char*> Styles[] = {{RichTextProps::Bold, "b"},
                                                              {RichTextProps::Italic, "i"},
                                                              {RichTextProps::Underline, "u"},
                                                              {RichTextProps::Strikethrough, "strikethrough"}};
  std::string built = text;
  if (neededCase != RichTextCase::Normal) Wrap(built, Cases[static_cast<int>(neededCase)]);
  // Bold and Italic on "Hi" give <i><b>Hi</b></i>, as Bold comes first in the table.
  for (const auto& [flag, tag] : Styles)
    if (HasFlagFast(props, flag)) Wrap(built, tag);
  if (color) Wrap(built, "color", Hexadecimal(*color));
  if (!linkId.empty()) Wrap(built, "link", '"' + linkId + '"');
  if (!material.empty()) Wrap(built, "material", '"' + material + '"');
  return built;
}

}  // namespace Zolt::Core
