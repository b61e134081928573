/*
 * Declares the options for wrapping text in rich-text tags: styles that combine as flags, one
 * letter case, and an optional color, link and material.
 */
#pragma once
#include <string>

#include "engine/core/Color.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Each style has its own bit, so styles combine: Bold | Italic is 2 | 4 = 6.
enum class RichTextProps { None = 0, Bold = 2, Italic = 4, Underline = 8, Strikethrough = 16 };
ENUM_FLAGS(RichTextProps, None, Bold, Italic, Underline, Strikethrough)
constexpr RichTextProps operator|(RichTextProps a, RichTextProps b) {
  return static_cast<RichTextProps>(static_cast<int>(a) | static_cast<int>(b));
}
// Alternatives, not flags: 3 is SmallCaps, not LowerCase with UpperCase.
enum class RichTextCase { Normal = 0, LowerCase = 1, UpperCase = 2, SmallCaps = 3 };
ENUM_NAMES(RichTextCase, Normal, LowerCase, UpperCase, SmallCaps)

// Wraps a text in Label's rich-text tags. The text itself is not escaped.
class RichTextBuilder {
 public:
  static std::string Build(const std::string& text, RichTextProps props = RichTextProps::None,
                           RichTextCase neededCase = RichTextCase::Normal, std::optional<Color> color = {},
                           const std::string& link = {}, const std::string& material = {});
  // True if the two share a bit: 6 & 2 is 2, so 6 contains Bold. None as the flag gives false.
  static constexpr bool HasFlagFast(RichTextProps value, RichTextProps flag) {
    return (static_cast<int>(value) & static_cast<int>(flag)) != 0;
  }
};

}  // namespace Zolt::Core
