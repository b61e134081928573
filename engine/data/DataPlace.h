#pragma once
#include <string>
#include <string_view>

namespace Engine {

// The path to a nested value, as a linked list on the stack. It is only formatted when an error needs it.
struct DataPlace {
  const DataPlace* Outer = nullptr;
  std::string_view Name;
  std::size_t Index = 0;
  bool IsIndex = false;

  // "_speed[1]._price"
  std::string ToText() const;
};

}  // namespace Engine
