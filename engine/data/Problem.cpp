#include "engine/data/Problem.h"

namespace Engine {

std::string Problem::ToText() const {
  std::string text = file;
  if (line > 0) text += (text.empty() ? "line " : ":") + std::to_string(line);
  if (!where.empty()) text += (text.empty() ? "" : ": ") + where;
  return text + (text.empty() ? "" : ": ") + what;
}

}  // namespace Engine
