#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// ASCII only, which is enough for identifiers and keys in data files.
bool EqualsIgnoringCase(std::string_view a, std::string_view b);
std::string ToLowerCase(std::string_view text);
std::string_view TrimText(std::string_view text);
// Keeps empty parts: "a,,b" gives three and "" gives one. The views point into `text`.
std::vector<std::string_view> SplitText(std::string_view text, char separator);

}  // namespace Engine
