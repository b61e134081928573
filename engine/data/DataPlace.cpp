/*
 * Formats the outer places first, then appends its own part: "_speed", "_speed[1]",
 * "_speed[1]._price".
 */
#include "engine/data/DataPlace.h"

namespace Engine {

std::string DataPlace::ToText() const {
  std::string text = Outer ? Outer->ToText() : "";
  if (IsIndex) return text + "[" + std::to_string(Index) + "]";
  if (!text.empty() && !Name.empty()) text += '.';
  return text.append(Name);
}

}  // namespace Engine
