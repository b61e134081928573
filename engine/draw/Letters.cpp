/*
 * Turns UTF-8 bytes into code points and maps single code points between upper and lower case. The
 * decoder works on the front of a view, so calling it until the view is empty walks a string. Both
 * case functions answer ASCII first, then special letters, then search one shared table, and
 * return a letter they do not find unchanged.
 */
#include "engine/draw/Letters.h"

namespace Engine {
namespace {

// A range of code points whose upper and lower case are a fixed distance apart, or alternate.
struct CaseRange {
  char32_t First, Last;  // upper case letters
  int Distance;          // to the lower case letter; 1 means alternating, beginning with First
};
// The gaps keep signs such as 0xD7 unmapped. 0x178 lies above its lower case letter, 0xFF, hence
// the negative distance.
constexpr CaseRange CaseRanges[] = {
    {'A', 'Z', 32},     {0xC0, 0xD6, 32},   {0xD8, 0xDE, 32},     {0x100, 0x12E, 1},   {0x132, 0x136, 1},
    {0x139, 0x147, 1},  {0x14A, 0x176, 1},  {0x178, 0x178, -121}, {0x179, 0x17D, 1},   {0x1CD, 0x1DB, 1},
    {0x1DE, 0x1EE, 1},  {0x1F8, 0x21E, 1},  {0x222, 0x232, 1},    {0x386, 0x386, 38},  {0x388, 0x38A, 37},
    {0x38C, 0x38C, 64}, {0x38E, 0x38F, 63}, {0x391, 0x3A1, 32},   {0x3A3, 0x3AB, 32},  {0x400, 0x40F, 80},
    {0x410, 0x42F, 32}, {0x48A, 0x4BE, 1},  {0x4D0, 0x52E, 1},    {0x1E00, 0x1E94, 1}, {0x1EA0, 0x1EFE, 1},
};

}  // namespace

char32_t DecodeUtf8(std::string_view& text) {
  constexpr char32_t Broken = 0xFFFD;
  if (text.empty()) return 0;
  const auto first = static_cast<unsigned char>(text[0]);
  const int length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
  if (length == 0 || size_t(length) > text.size()) {
    text.remove_prefix(1);
    return Broken;
  }
  // The shift keeps the payload bits of the lead byte: E2 82 AC gives 0xE2 & 0x0F = 2, then 0x82,
  // then 0x20AC.
  char32_t letter = length == 1 ? first : first & (0x7F >> length);
  for (int i = 1; i < length; ++i) {
    const auto next = static_cast<unsigned char>(text[i]);
    if (next >> 6 != 2) {
      text.remove_prefix(1);
      return Broken;
    }
    letter = letter << 6 | (next & 63);
  }
  // The least value that needs each length; C0 80 decodes to 0, below 0x80, and is refused as
  // overlong.
  constexpr char32_t Smallest[] = {0, 0, 0x80, 0x800, 0x10000};
  const bool valid = letter >= Smallest[length] && letter <= 0x10FFFF && (letter < 0xD800 || letter > 0xDFFF);
  text.remove_prefix(valid ? length : 1);
  return valid ? letter : Broken;
}

char32_t ToUpper(char32_t letter) {
  if (letter < 0x80) return letter >= 'a' && letter <= 'z' ? letter - 32 : letter;
  if (letter == 0x131) return 'I';
  if (letter == 0x3C2) return 0x3A3;  // final sigma
  for (const CaseRange& range : CaseRanges) {
    // Lower case letters sit at odd offsets, up to Last + 1: 0x13A - 0x139 is 1, so the result is
    // 0x139.
    if (range.Distance == 1 && letter > range.First && letter <= range.Last + 1)
      return (letter - range.First) % 2 ? letter - 1 : letter;
    if (range.Distance != 1 && letter >= range.First + range.Distance && letter <= range.Last + range.Distance)
      return letter - range.Distance;
  }
  return letter;
}

char32_t ToLower(char32_t letter) {
  if (letter < 0x80) return letter >= 'A' && letter <= 'Z' ? letter + 32 : letter;
  if (letter == 0x130) return 'i';
  for (const CaseRange& range : CaseRanges) {
    if (letter < range.First || letter > range.Last) continue;
    if (range.Distance != 1) return letter + range.Distance;
    return (letter - range.First) % 2 ? letter : letter + 1;
  }
  return letter;
}

}  // namespace Engine
