#pragma once
#include <string>
#include <string_view>

namespace Engine {

// The way to a value inside others, link by link. Costs nothing until somebody needs it as a text.
struct DataPlace {
  const DataPlace* outer = nullptr;
  std::string_view name;
  std::size_t index = 0;
  bool isIndex = false;

  // "_speed[1]._price"
  std::string ToText() const;
};

}  // namespace Engine
