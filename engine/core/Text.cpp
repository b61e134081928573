/*
 * Compares, lowercases, trims and splits text byte by byte; only A to Z change case, and trimmed
 * or split results are views into the caller's characters.
 */
#include "engine/core/Text.h"

namespace Engine {

static char LowerCase(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
  if (a.size() != b.size()) return false;
  for (std::size_t i = 0; i < a.size(); ++i) {
    if (LowerCase(a[i]) != LowerCase(b[i])) return false;
  }
  return true;
}

std::string ToLowerCase(std::string_view text) {
  std::string lower(text);
  for (char& letter : lower) letter = LowerCase(letter);
  return lower;
}

std::string_view TrimText(std::string_view text) {
  constexpr std::string_view Blank = " \t\r\n";
  std::size_t first = text.find_first_not_of(Blank);
  if (first == std::string_view::npos) return {};
  // Some character is not blank here, so the search from the end cannot fail.
  return text.substr(first, text.find_last_not_of(Blank) - first + 1);
}

std::vector<std::string_view> SplitText(std::string_view text, char separator) {
  std::vector<std::string_view> parts;
  while (true) {
    std::size_t at = text.find(separator);
    // Without a separator this takes the whole rest, so "a,,b" gives "a", "" and "b", and empty
    // text gives one empty part.
    parts.push_back(text.substr(0, at));
    if (at == std::string_view::npos) return parts;
    text.remove_prefix(at + 1);
  }
}

}  // namespace Engine
