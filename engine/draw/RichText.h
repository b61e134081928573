#pragma once
#include "engine/core/Color.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A text parsed into code points and style runs. Tags: b, i, u, s (or strikethrough), lowercase, uppercase, smallcaps,
// color=#RRGGBBAA, link="id", material="name", size=40 or size=120%, and icon="Model". Tags need not be closed in
// order. Unknown or malformed tags remain as literal text.
struct RichText {
  // The style shared by consecutive letters.
  struct Run {
    bool Bold = false, Italic = false, Underline = false, Strikethrough = false;
    float Scale = 1;  // relative to the text's size
    std::optional<Color> Tint;
    std::string Link, Material;
    bool operator==(const Run&) const = default;
  };
  struct Letter {
    char32_t Code = 0;  // PictureCode for a picture
    uint16_t Run = 0;
    uint16_t Icon = 0;  // index into Icons
    float Scale = 1;    // small capitals are capitals at a smaller size
  };
  static constexpr char32_t PictureCode = 0xFFFC;

  std::vector<Letter> Letters;
  std::vector<Run> Runs;
  std::vector<std::string> Icons;

  // `size` is the base size that absolute size tags are divided by. If `tags` is false, the text is taken literally.
  static RichText Parse(std::string_view text, float size, bool tags = true);
};

}  // namespace Engine
