#include "engine/data/DataPlace.h"

namespace Engine {

std::string DataPlace::ToText() const {
  std::string text = outer ? outer->ToText() : "";
  if (isIndex) return text + "[" + std::to_string(index) + "]";
  if (!text.empty() && !name.empty()) text += '.';
  return text.append(name);
}

}  // namespace Engine
