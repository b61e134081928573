#include "engine/data/Problem.h"

namespace Engine {

std::string Problem::ToText() const {
  std::string text = File;
  if (Line > 0) text += (text.empty() ? "line " : ":") + std::to_string(Line);
  if (!Where.empty()) text += (text.empty() ? "" : ": ") + Where;
  return text + (text.empty() ? "" : ": ") + What;
}

}  // namespace Engine
