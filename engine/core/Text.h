#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Case only matters in the letters A to Z: names in files and in code use no others.
bool EqualsIgnoringCase(std::string_view a, std::string_view b);
std::string_view TrimText(std::string_view text);
// "a,,b" has three parts, and an empty text has one.
std::vector<std::string_view> SplitText(std::string_view text, char separator);

}  // namespace Engine
