#pragma once
#include "engine/core/Color.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A text with its tags taken out and remembered: b, i, u, s (or strikethrough), lowercase, uppercase, smallcaps,
// color=#RRGGBBAA, link="id", material="name", size=40 or size=120%, and the picture of a model, icon="Name".
// Tags need not be closed in order. What begins no known tag stays as it was written.
struct RichText {
  // What letters between the same tags have in common.
  struct Run {
    bool Bold = false, Italic = false, Underline = false, Strikethrough = false;
    float Scale = 1;  // to the size of the whole text
    std::optional<Color> Tint;
    std::string Link, Material;
    bool operator==(const Run&) const = default;
  };
  struct Letter {
    char32_t Code = 0;  // PictureCode for a picture
    uint16_t Run = 0;
    uint16_t Icon = 0;  // its place in Icons
    float Scale = 1;    // small capitals are capitals at a smaller size
  };
  static constexpr char32_t PictureCode = 0xFFFC;

  std::vector<Letter> Letters;
  std::vector<Run> Runs;
  std::vector<std::string> Icons;

  // `size` is what size=40 is compared with. Without `tags` the text is taken as it stands.
  static RichText Parse(std::string_view text, float size, bool tags = true);
};

}  // namespace Engine
