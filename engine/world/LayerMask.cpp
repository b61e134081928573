/*
 * Translates layer masks to text and back, so that what ToText writes, Parse reads into an equal
 * mask.
 */
#include "engine/world/LayerMask.h"

#include <charconv>

namespace Engine {

int LayerMask::Named(std::string_view name) {
  if (name == "Default") return 0;
  if (name == "UI") return 5;
  return -1;
}

bool LayerMask::Parse(std::string_view text, LayerMask& into) {
  if (text == "all" || text == "none") {
    into = text == "all" ? All() : None();
    return true;
  }
  LayerMask read = None();
  const char* at = text.data();
  const char* end = at + text.size();
  while (at != end) {
    if (*at == ' ') {
      ++at;
      continue;
    }
    int layer = 0;
    auto [next, error] = std::from_chars(at, end, layer);
    // Bit gives 0 outside 0 to 31, so "32" and "-1" fail here, as does "3,7" at its comma.
    if (error != std::errc() || !Bit(layer) || (next != end && *next != ' ')) return false;
    read._bits |= Bit(layer);
    at = next;
  }
  // Text without any number fails; an empty mask must be spelled "none". `into` changes only on
  // success.
  if (read == None()) return false;
  into = read;
  return true;
}

std::string LayerMask::ToText() const {
  if (*this == All()) return "all";
  if (*this == None()) return "none";
  std::string text;
  for (int layer = 0; layer < 32; ++layer)
    if (Has(layer)) text += (text.empty() ? "" : " ") + std::to_string(layer);
  return text;
}

}  // namespace Engine
