/*
 * Declares the options for marking up label text and the one static call, Build(), that applies
 * them.
 */
#pragma once
#include "engine/core/Color.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Each value is a bit of its own, so styles combine: Bold | Underline is 2 | 8 = 10.
enum class RichTextProps { Bold = 2, Italic = 4, Underline = 8, Strikethrough = 16 };
ENUM_FLAGS(RichTextProps, Bold, Italic, Underline, Strikethrough)
constexpr RichTextProps operator|(RichTextProps a, RichTextProps b) {
  return static_cast<RichTextProps>(static_cast<int>(a) | static_cast<int>(b));
}
// Build() uses these values as indices into its table of tags.
enum class RichTextCase { Normal = 0, LowerCase = 1, UpperCase = 2, SmallCaps = 3 };
ENUM_NAMES(RichTextCase, Normal, LowerCase, UpperCase, SmallCaps)

// Puts the tags around a text that make a label show it in another way.
class RichTextBuilder {
 public:
  static std::string Build(const std::string& text, RichTextProps props = {}, RichTextCase neededCase = {},
                           std::optional<Color> color = {}, const std::string& linkId = {},
                           const std::string& material = {});
  // With several bits in flag, one shared bit is enough for true.
  static bool HasFlagFast(RichTextProps props, RichTextProps flag) {
    return (static_cast<int>(props) & static_cast<int>(flag)) != 0;
  }
};

}  // namespace Zolt::Core
