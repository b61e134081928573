#pragma once
#include <string>
#include <string_view>

namespace Engine {

// The way to a value inside others, link by link. Costs nothing until somebody needs it as a text.
struct DataPlace {
  const DataPlace* Outer = nullptr;
  std::string_view Name;
  std::size_t Index = 0;
  bool IsIndex = false;

  // "_speed[1]._price"
  std::string ToText() const;
};

}  // namespace Engine
